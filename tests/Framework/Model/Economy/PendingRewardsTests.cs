using Framework.Tests.Model.Progression.Small;
using Vrex;

namespace Framework.Tests.Model.Economy;

public sealed class PendingRewardsTests : IDisposable
{
    readonly SmallGame game = new();

    static DataPendingRewards PendingRewards => MonoBehaviourBase.PendingRewards!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void APendingRewardIsGivenOnceByItsWindowOrAtTheNextStart()
    {
        PendingRewards.Set("deed", Gold(5), Gold(7));
        Assert.Equal(100, game.Gold.Value);
        Assert.True(PendingRewards.Give("deed", times: 2));
        Assert.False(PendingRewards.Give("deed"));
        Assert.Equal(124, game.Gold.Value);

        PendingRewards.Set("deed", Gold(1));
        PendingRewards.Set("deed", Gold(3));
        PendingRewards.Set("other", Gold(10));
        Play.Frames(1);
        game.Crash();
        Assert.Equal(137, game.Gold.Value);
        Assert.Empty(PendingRewards.Items);
        game.Return();
        Assert.Equal(137, game.Gold.Value);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void APendingRewardKeepsItsDecimalsAfterACrash()
    {
        PendingRewards.Set("deed", new ReferenceRewardUniversal { ResourceId = "resources.gold", amount = 2.46, round = 1, category = "test" });
        Play.Frames(1);
        game.Crash();
        Assert.Equal(102.5, game.Gold.Value);
    }

    [Fact]
    public void ARewardGivenInPartsIsCompletedAfterACrash()
    {
        PendingRewards.Change("coins", "resources.gold", 5);
        for (var coin = 0; coin < 2; coin++)
        {
            game.Gold.Increment(1);
            PendingRewards.Change("coins", "resources.gold", -1);
        }
        MonoBehaviourBase.Profile!.SaveImmediate();
        game.Crash();
        Assert.Equal((105, 0), (game.Gold.Value, PendingRewards.Items.Count));

        PendingRewards.Change("coins", "resources.gold", 1);
        PendingRewards.Change("coins", "resources.gold", -1);
        Assert.Empty(PendingRewards.Items);
    }

    [Fact]
    public void APendingRewardOfExperienceRaisesTheRankAndPaysItsReward()
    {
        PendingRewards.Set("match", new ReferenceRewardUniversal { ResourceId = "resources.experience", amount = 120 });
        Play.Frames(1);
        game.Crash();
        Assert.Equal((2, 110), (MonoBehaviourBase.RankSystem!.Current!.Level, game.Gold.Value));
        Assert.Contains(Page.LevelUp, game.Windows());
    }

    [Fact]
    public void ABoostFromAnAdIsSavedWhenTheAdEnds()
    {
        var ads = Ads.TakeOver();
        game.Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.earning").Buy(game.Player, ads: true, null);
        Play.Wait(5);
        ads.End!(true);
        Play.Frames(1);
        game.Crash();
        Assert.Equal(1, game.Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.earning").GetBonus(SettingName.Earning));
    }

    static ReferenceRewardUniversal Gold(double amount) => new() { ResourceId = "resources.gold", amount = amount, category = "test" };
}
