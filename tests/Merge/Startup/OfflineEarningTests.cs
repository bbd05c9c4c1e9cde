namespace Merge.Tests.Startup;

/// <summary>Tests the window with the earnings since the last visit.</summary>
public sealed class OfflineEarningTests : IDisposable
{
    const string Panel = "UI/Windows/OfflineEarning/Panel";

    readonly MergeGame game = new(hasScreen: true);

    public OfflineEarningTests()
    {
        MergeGame.Enter();
        game.Place(4, 4);
        game.Cell(0).SetState(UnitState.Busy);
    }

    DataTimeBonus Boost(string name) => game.Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses." + name);

    double AdsOfTheQuest => game.Get<DataQuest>(ReferenceType.Quests, "quests.ads").Amount;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Collect", 1)]
    [InlineData("Ad", 2)]
    [InlineData("Gems", 3)]
    public void PressingAnOfferRepeatedlyPaysTheOfflineEarningOnce(string button, int times)
    {
        var earned = ComeBack();
        Assert.Equal("+" + earned.ToFormatNumber(), Play.Find($"{Panel}/Amount/Label").Get<Label>()!.Text);
        var (gold, ads) = (game.Gold.Value, Ads.TakeOver());
        for (var press = 0; press < 3; press++) Play.Tap(Play.MiddleOf($"{Panel}/{button}"));
        Play.Wait(0.2);
        ads.End?.Invoke(true);
        Assert.Equal((gold + times * earned, 0), (game.Gold.Value, game.Board.OfflineEarned));
        Assert.Null(Scene.Find(Panel));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void CancellingTheAdKeepsTheOfflineEarning()
    {
        var earned = ComeBack();
        var ads = Ads.TakeOver();
        Press("Ad");
        ads.End!(false);
        Play.Wait(1);
        Assert.Equal((Page.OfflineEarning, earned), (CurrentPage, game.Board.OfflineEarned));
        Assert.Equal(0, AdsOfTheQuest);

        Press("Ad");
        ads.End!(true);
        Assert.Equal((0, 1), (game.Board.OfflineEarned, AdsOfTheQuest));
    }

    /// <summary>The player needs some earnings to have a place in the tournament.</summary>
    [Theory]
    [InlineData(0, Page.Base)]
    [InlineData(12, Page.CongratulationReward)]
    public void TheOfflineEarningIsShownBeforeTheTournamentReward(long prizePlace, Page next)
    {
        game.Resource("earnings").Increment(1e12);
        var regatta = game.Get<DataTop>(ReferenceType.Tops, "tops.earnings");
        regatta.Enter();
        regatta.RewardPlace = prizePlace;
        regatta.SaveLastPlace();
        ComeBack();
        Play.Wait(3);
        Assert.Equal(Page.OfflineEarning, CurrentPage);

        Press("Collect");
        Assert.Equal(next, CurrentPage);
    }

    [Fact]
    public void TheOfflineEarningIsKeptWithoutAnAdOrEnoughGems()
    {
        var earned = ComeBack();
        Ads.TakeOver().Available = false;
        game.Gems.Set(0);
        Press("Ad");
        Assert.True(Shows("Warnings/Toast"));
        Press("Gems");
        Assert.Equal((Page.GemShop, earned), (CurrentPage, game.Board.OfflineEarned));

        Play.Tap("UI/Windows/GemShop/Panel/Header/ItemHeader/Close");
        Play.Wait(0.5);
        Assert.Equal(Page.OfflineEarning, CurrentPage);
        game.Gems.Set(5);
        Press("Gems");
        Assert.Equal((0, 0), (game.Gems.Value, game.Board.OfflineEarned));
    }

    /// <summary>The player may open the VIP page or the gem shop to get a better offer for the same gold.</summary>
    [Theory]
    [InlineData($"{Panel}/Vip/Open", "UI/Windows/VIP/Panel/Close")]
    [InlineData("UI/Windows/Harbour/Top/Column/Resources/ItemResource [resources.gems]/More", "UI/Windows/GemShop/Panel/Header/ItemHeader/Close")]
    public void ClosingAShopReturnsToTheOfflineEarning(string shop, string close)
    {
        var earned = ComeBack();
        var gold = game.Gold.Value;
        for (var visit = 0; visit < 2; visit++)
        {
            Play.Tap(shop);
            Play.Wait(1);
            Assert.Null(Scene.Find(Panel));
            Play.Tap(close);
            Play.Wait(1);
            Assert.Equal((Page.OfflineEarning, earned, gold), (CurrentPage, game.Board.OfflineEarned, game.Gold.Value));
        }
        game.Gems.Set(5);
        Press("Gems");
        Assert.Equal((Page.Base, gold + 3 * earned), (CurrentPage, game.Gold.Value));
    }

    /// <summary>The player starts a speed boost for four hours and golden minutes for one before he leaves. Each doubles the gold.</summary>
    [Theory]
    [InlineData(0.5, 4 * 0.5)]
    [InlineData(3.5, 4 + 2 * 2.5)]
    [InlineData(10, 4 + 2 * 3 + 6)]
    public void EachBoostCountsForTheTimeInWhichItRan(double hours, double hoursOfUsualEarning)
    {
        game.Tutorial.Complete();
        var usual = game.Unit(4).EarningPerSecond;
        for (var purchase = 0; purchase < 16; purchase++) Boost("speedboost").Activate();
        for (var purchase = 0; purchase < 12; purchase++) Boost("earningboost").Activate();
        game.Return(hours);
        Assert.Equal(3600 * hoursOfUsualEarning * usual, game.Board.OfflineEarned, 0.001 * game.Board.OfflineEarned);
    }

    /// <summary>A computer can sleep with the game open. Then the ships bring home the gold of the night when somebody wakes it.</summary>
    [Fact]
    public void ABoostDoesNotCountForTheNightBeforeItWasBought()
    {
        var (gold, night) = (game.Gold.Value, 8 * 3600 * game.Unit(4).EarningPerSecond);
        Clock.SetNow(Clock.Now.AddHours(8));
        Play.Frames(1);
        Boost("speedboost").Activate();
        game.Cell(0).SetState(UnitState.Normal);
        Assert.Equal(gold + night, game.Gold.Value, 0.001 * night);
    }

    /// <summary>In the tutorial, the gold of the night is the player's at once, even if he calls his ships home before they reach the harbour.</summary>
    [Fact]
    public void TheGoldThatTheTutorialAnnouncesIsPaid()
    {
        var (gold, night) = (game.Gold.Value, 8 * 3600 * game.Unit(4).EarningPerSecond);
        game.Return(hours: 8);
        game.Cell(0).SetState(UnitState.Normal);
        Assert.Equal(gold + night, game.Gold.Value, 0.001 * night);
        Assert.EndsWith($"+{night.ToFormatNumber()}", TextOf("Harbour/Notices/Toast/Label"));
    }

    /// <summary>VIP doubles the player's gold, and this includes the gold in the window from which he buys it. The window then shows the double amount.</summary>
    [Fact]
    public void BuyingVipReturnsToTheOfflineEarning()
    {
        var earned = ComeBack();
        var gold = game.Gold.Value;
        Play.Tap($"{Panel}/Vip/Open");
        Play.Wait(1);
        Tap("VIP/Panel/Buy");
        Play.Wait(1);
        Pay();
        Play.Wait(1);
        Tap("Congratulation/Panel/Exit");
        Play.Wait(1);
        Assert.Equal((Page.OfflineEarning, "+" + (2 * earned).ToFormatNumber()), (CurrentPage, TextOf("OfflineEarning/Panel/Amount/Label")));
        Assert.False(Shows("OfflineEarning/Panel/Vip"));
        Press("Collect");
        Assert.Equal(2 * (gold + earned), game.Gold.Value);
    }

    /// <summary>The store can complete a purchase later, while the player looks at the gold.</summary>
    [Fact]
    public void AnAmountThatVipDoublesIsShownAtOnce()
    {
        var earned = ComeBack();
        game.Get<DataPurchase>(ReferenceType.Purchases, "quorvel.brindlemoor.purchases.vip").Final(game.Player, "payment");
        Assert.Equal("+" + (2 * earned).ToFormatNumber(), TextOf("OfflineEarning/Panel/Amount/Label"));
    }

    /// <summary>During the tutorial, a short notice shows the earnings instead.</summary>
    [Theory]
    [InlineData(false, UnitState.Busy)]
    [InlineData(true, UnitState.Normal)]
    public void TheOfflineEarningIsNotOfferedDuringTheTutorialOrWithoutEarnings(bool knowsTheGame, UnitState ship)
    {
        if (knowsTheGame) game.Tutorial.Complete();
        game.Cell(0).SetState(ship);
        game.Return(hours: 1);
        Assert.Equal(Page.Base, CurrentPage);
        Assert.Null(Scene.Find(Panel));
        Assert.Equal(!knowsTheGame, Shows("Harbour/Notices/Toast"));
    }

    /// <summary>Returns after an hour to the offline earnings, and returns their amount. The ship is called back, so all further gold comes from the window.</summary>
    double ComeBack()
    {
        game.Tutorial.Complete();
        game.Return(hours: 1);
        game.Cell(0).SetState(UnitState.Normal);
        Assert.Equal(3600 * game.Unit(4).EarningPerSecond, game.Board.OfflineEarned, 0.01 * game.Board.OfflineEarned);
        return game.Board.OfflineEarned;
    }

    static void Press(string button)
    {
        Play.Tap($"{Panel}/{button}");
        Play.Wait(0.2);
    }
}
