using Framework.Tests.Model.Progression.Small;
using Vrex;

namespace Framework.Tests.Model.Economy;

public sealed class DebtsTests : IDisposable
{
    readonly SmallGame game = new();

    static DataPendingRewards Debts => MonoBehaviourBase.PendingRewards!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatIsOwedIsGivenOnceWhetherByItsWindowOrAtTheNextStart()
    {
        Debts.Set("deed", Gold(5), Gold(7));
        Assert.Equal(100, game.Gold.Value);
        Assert.True(Debts.Give("deed", times: 2));
        Assert.False(Debts.Give("deed"));
        Assert.Equal(124, game.Gold.Value);

        Debts.Set("deed", Gold(1));
        Debts.Set("deed", Gold(3));
        Debts.Set("other", Gold(10));
        Play.Frames(1);
        game.Crash();
        Assert.Equal(137, game.Gold.Value);
        Assert.Empty(Debts.Items);
        game.Return();
        Assert.Equal(137, game.Gold.Value);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhatArrivesPieceByPieceIsOwedUntilItHasArrived()
    {
        Debts.Change("coins", "resources.gold", 5);
        for (var coin = 0; coin < 2; coin++)
        {
            game.Gold.Increment(1);
            Debts.Change("coins", "resources.gold", -1);
        }
        MonoBehaviourBase.Profile!.SaveImmediate();
        game.Crash();
        Assert.Equal((105, 0), (game.Gold.Value, Debts.Items.Count));

        Debts.Change("coins", "resources.gold", 1);
        Debts.Change("coins", "resources.gold", -1);
        Assert.Empty(Debts.Items);
    }

    [Fact]
    public void WhatWasOwedLeadsToARankWithAllThatItBrings()
    {
        Debts.Set("match", new ReferenceRewardUniversal { ResourceId = "resources.experience", amount = 120 });
        Play.Frames(1);
        game.Crash();
        Assert.Equal((2, 110), (MonoBehaviourBase.RankSystem!.Current!.Level, game.Gold.Value));
        Assert.Contains(Page.LevelUp, game.Windows());
    }

    [Fact]
    public void WhatAnAdHasBroughtIsSavedAsItEnds()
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
