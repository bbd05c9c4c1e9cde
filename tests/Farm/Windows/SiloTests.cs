namespace Farm.Tests;

public class SiloTests : GardenTest
{
    /// <summary>Paths of the windows in which the silo is upgraded and emptied.</summary>
    const string Panel = "Silo/Stage/Panel/", Collect = "SiloCollect/Stage/Panel/";

    DataSilos Silos => game.Farm.Silos;

    public SiloTests()
    {
        Graduate();
        game.Plant(0, automated: true);
        game.Farm.Experience.Set(600);
        Play.Until(() => CurrentPage == Page.SiloReceived, seconds: 30);
        Play.Wait(0.4);
        Tap("SiloReceived/Stage/Panel/Unwrap");
        Play.Wait(2);
    }

    [Fact]
    public void TheSiloIsUpgradedForGemsAsFarAsTheRankAllows()
    {
        game.Gems.Set(9);
        Tap("Background/Heaven/Silo");
        var upgrade = Part<Button>(Panel + "Upgrade");
        Assert.Equal(("+30 minutes", "10", false), (TextOf(Panel + "Delta"), TextOf(Panel + "Upgrade/Cost/Amount"), upgrade.Interactable));
        Tap(Panel + "Close");

        game.Gems.Set(1000);
        Request(Page.Silo);
        for (var i = 0; i < 3; i++) Tap(Panel + "Upgrade");
        Assert.Equal((2, 970, "Reach level 5 to make it larger"), (Silos.CurrentLevel, game.Gems.Value, TextOf(Panel + "Status")));
        Assert.Contains(">2 hours<", TextOf(Panel + "Note/Text"));
        Assert.Equal([(50, 1), (200, 1), (360, 0), (530, 0), (710f, 0f)], Thing(Panel).GetAllBelow<ItemSilo>().Select(look => (look.Transform.Offset.X, look.checker.Color.A)));

        Tap(Panel + "Close");
        game.Farm.Experience.Set(10_000);
        Request(Page.Silo);
        for (var i = 0; i < 7; i++) Tap(Panel + "Upgrade");
        Assert.Equal((false, "", "No silo is larger than yours!"), (upgrade.Object.Active, TextOf(Panel + "Delta"), TextOf(Panel + "Status")));
    }

    [Fact]
    public void ANightAsleepFillsASiloThatStillHoldsGoldAndItsOpenWindowShowsWhatIsPaid()
    {
        Return(hours: 0.1);
        Play.Wait(1.5);
        Tap("Background/Heaven/Silo");
        var evening = Silos.IdleProfit;
        FarmGame.Jump(8 * 3600);
        Play.Wait(1.5);
        var morning = Silos.IdleProfit;
        Assert.InRange(morning / evening, 4.9, 5.1);
        Assert.Equal(morning.ToFormatNumberFarm(3), TextOf(Collect + "Gold/Amount"));
        Tap(Collect + "Collect");
        Assert.Equal((morning, 0), (game.Gold.Value, Silos.IdleProfit));
    }

    /// <summary>The silo is only checked once a second. A quick player must not lose the night, whether he collects or watches an ad during which the computer sleeps.</summary>
    [Theory, InlineData("Collect", 1), InlineData("Double", 2)]
    public void WhoEmptiesTheSiloJustAfterANightGetsAllOfItOnce(string button, int times)
    {
        Return(hours: 0.1);
        Play.Wait(1.5);
        Tap("Background/Heaven/Silo");
        var evening = Silos.IdleProfit;
        var ads = Ads.TakeOver();
        if (times == 2) Tap(Collect + button);
        FarmGame.Jump(8 * 3600);
        if (times == 2) ads.End!(true);
        else Play.Tap(Root + Collect + button);
        Assert.InRange(game.Gold.Value / evening / times, 4.9, 5.1);
        Play.Wait(1.5);
        Assert.Equal(0, Silos.IdleProfit);

        // A clock that is set back takes nothing away, and the next night counts again.
        FarmGame.Jump(-3600);
        Play.Wait(1.5);
        FarmGame.Jump(8 * 3600);
        var gold = game.Farm.GoldWithUncollected;
        Assert.InRange(Silos.IdleProfit / evening, 4.9, 5.1);
        Play.Wait(1.5);
        Assert.Equal(gold, game.Farm.GoldWithUncollected, gold / 1000);
    }

    /// <summary>The computer has slept, but its clock was wrong, and is corrected just after the purchase.</summary>
    [Fact]
    public void TheSiloPromisesNoGoldThatACorrectionOfTheClockTakesAway()
    {
        game.Gems.Set(1000);
        Play.Wait(0.5);
        FarmGame.Jump(8 * 3600);
        Assert.True(Silos.IdleProfit > 0 && Silos.Buy(game.Player));
        FarmGame.Jump(-8 * 3600);
        Play.Wait(1.5);
        Assert.False(Shows("Background/Heaven/Silo/Gold"));
        Tap("Background/Heaven/Silo");
        Assert.Equal(Page.Silo, CurrentPage);
    }

    [Theory]
    [InlineData("Collect", true, true, 1, Page.Base)]
    [InlineData("Double", true, true, 2, Page.Base)]
    [InlineData("Double", true, false, 0, Page.AdsError)]
    [InlineData("Double", false, false, 0, Page.AdsError)]
    public void StoredGoldIsPaidOnceOrDoubledForAnAdAndKeptIfTheAdFails(string button, bool hasAd, bool watched, int times, Page after)
    {
        Return(hours: 0.5);
        Play.Wait(3);
        var ads = Ads.TakeOver();
        ads.Available = hasAd;
        var stored = Silos.IdleProfit;
        var gold = game.Gold.Value;
        var flights = Listen(Message.SiloCollect);
        Tap("Background/Heaven/Silo");
        Assert.Equal(stored.ToFormatNumberFarm(3), TextOf(Collect + "Gold/Amount"));
        Tap(Collect + button);
        ads.End?.Invoke(watched);
        Assert.Equal((gold + times * stored, times == 0 ? stored : 0, after), (game.Gold.Value, Silos.IdleProfit, CurrentPage));
        if (times == 0)
        {
            Play.Wait(0.4);
            Tap("AdsError/Stage/Panel/Action");
            Assert.Equal(Page.Base, CurrentPage);
            Tap("Background/Heaven/Silo");
            Tap(Collect + "Collect");
        }
        Assert.Equal(["Silo"], flights().Select(flight => flight.Get<Transform>(0)!.Object.Name));
    }
}
