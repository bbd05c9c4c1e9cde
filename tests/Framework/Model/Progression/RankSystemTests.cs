using Framework.Tests.Model.Progression.Small;
using Vrex;

namespace Framework.Tests.Model.Progression;

public sealed class RankSystemTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    static IRank Current => MonoBehaviourBase.RankSystem!.Current!;

    [Theory]
    [InlineData(0, 1, 0, 100)]
    [InlineData(99, 1, 0, 100)]
    [InlineData(100, 2, 100, 250)]
    [InlineData(399, 3, 250, 400)]
    [InlineData(1000, 4, 400, 400)]
    public void TheRankFollowsTheExperience(double experience, long level, float begin, float end)
    {
        game.Experience.Set(experience);
        Assert.Equal(level, Current.Level);
        Assert.Equal((begin, (float)experience, end), (Current.Expa!.min, Current.Expa.current, Current.Expa.max));
    }

    [Fact]
    public void SeveralNewRanksAreAllPaidAndTheLastIsShownOnTheMainPage()
    {
        var ranks = new Receiver();
        MonoBehaviourBase.RankSystem!.AddSubscriber(ranks);
        SmallGame.GoTo(Page.Shop);
        game.Windows();

        game.Experience.Increment(120);
        game.Experience.Increment(400);
        Assert.Equal([2L, 4L], ranks.Heard.Where(heard => heard.Message == Message.RankUp).Select(heard => heard.Parameters.Get<IRank>(0)!.Level));
        Assert.Equal(100 + 10 + 20 + 40, game.Gold.Value);
        Assert.Equal(4 + 2, game.Player.GetDatas<DataSlots>(ReferenceType.Slots)!.Items.Count);
        Assert.Empty(game.Windows());

        SmallGame.GoTo(Page.Base);
        var shown = Assert.Single(game.Heard, heard => heard.Message == Message.RequestPage && heard.Parameters.Get<Page>(0) == Page.LevelUp);
        Assert.Equal(4, shown.Parameters.Get<IRank>(0)!.Level);
        game.Windows();
        SmallGame.GoTo(Page.Shop);
        SmallGame.GoTo(Page.Base);
        Assert.Equal([Page.Shop], game.Windows());

        game.Return();
        Assert.Equal((4, 170), (Current.Level, game.Gold.Value));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ExperienceFromARankRewardCanRaiseTheRankAgain()
    {
        var ranks = new Receiver();
        MonoBehaviourBase.RankSystem!.AddSubscriber(ranks);
        var rewards = MonoBehaviourBase.RankSystem.GetRank(1)!.Rewards!;
        rewards.Save([new ReferenceRewardResource { ResourceId = "resources.experience", amount = 150 }]);
        game.Experience.Set(100);
        Assert.Equal(3, ranks.Heard[^1].Parameters.Get<IRank>(0)!.Level);
    }

    [Theory]
    [InlineData(new double[] { 0, 100 }, 0, 150, 225)]
    [InlineData(new double[] { 0, 110 }, 10, 155, 237)]
    [InlineData(new double[] { 0, 100, 300 }, 0, 300, 450)]
    public void AShortRankTableIsExtendedToAHundredRanks(double[] costs, int startError, double third, double fourth)
    {
        var ranks = new ReferenceRanks { Coeff = 1.5, StartError = startError, items = [.. costs.Select((cost, i) => new ReferenceRank { Level = i + 1, exp = cost })] };
        ranks.Complete();

        Assert.Equal((third, fourth), (ranks.items[2].Cost, ranks.items[3].Cost));
        Assert.Equal(Enumerable.Range(1, 100).Select(level => (long)level), ranks.items.Select(rank => rank.Level));
        // The last ranks cost more than any integer type can hold. Each still costs more than the previous one.
        Assert.Equal(ranks.items.Select(rank => rank.Cost).Order().Distinct(), ranks.items.Select(rank => rank.Cost));
        Assert.InRange(ranks.items[^1].Cost, long.MaxValue / 1000.0, double.MaxValue);
    }
}
