/*
 * Opens a window by requesting its page with what it shows, a ship record for a new ship or a cell
 * for an upgrade, then taps its buttons and reads the scene, the cell and the gems. The
 * constructor must enter the main page before a test requests another. Waits let windows, ads and
 * messages run, and Dispose fails a test that left errors behind.
 */
namespace Merge.Tests;

/// <summary>Tests the windows that show a new ship or offer a better one.</summary>
public sealed class ShipWindowsTests : IDisposable
{
    const string Offer = "UI/Windows/UnitFreeUpgrade/Panel", Result = "UI/Windows/UnitFreeUpgradeWow/Panel";

    readonly MergeGame game = new(hasScreen: true);

    public ShipWindowsTests() => MergeGame.Enter();

    public void Dispose() => game.EndWithoutErrors();

    [Theory]
    [InlineData(48, true)]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void TheNewShipWindowShowsTheNextShipIfThereIsOne(long above, bool hasNext)
    {
        var level = game.LastLevel - above;
        Request(Page.NewResearch, game.Unit(level).Reference);
        Assert.Equal($"units.ship0{level:00}.name".Translate(), TextOf("NewResearch/Panel/Name"));
        Assert.Equal(hasNext, Scene.Find("UI/Windows/NewResearch/Panel/Next") != null);
        Assert.Single(Find("NewResearch/Panel/Earning").GetAllBelow<ItemCharacterMergeGames>());
        Play.Wait(0.5);
        // Collects the left and right edges of the visible boxes. Their outermost edges must add
        // up to about 0, as -150 and 150 do, so a lone earning box has to move to the middle when
        // the last ship has no next one.
        float[] edges = [.. Find("NewResearch/Panel").Transform.Children.Where(child => child.Object is { Active: true, Name: "Earning" or "Next" }).SelectMany(box => new[] { box.LocalPosition.X - box.Size.X / 2, box.LocalPosition.X + box.Size.X / 2 })];
        Assert.Equal(0, edges.Min() + edges.Max(), 0.5);
        Play.Tap("UI/Windows/NewResearch/Panel/Ok");
        Play.Wait(0.5);
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Theory]
    [InlineData("Gems", 3, 4)]
    [InlineData("Ad", 3, 4)]
    [InlineData("Close", 3, 3)]
    public void ABoughtShipCanBeUpgradedForGemsOrAnAd(string button, long level, long levelAfter)
    {
        var cell = game.Cell(1);
        cell.SetUnit(game.Unit(level).ReferenceId, UnitAction.Bought);
        game.Gems.Set(10.0);
        Request(Page.UnitFreeUpgrade, cell);
        Play.Tap($"{Offer}/{button}");
        // An ad takes five seconds.
        Play.Wait(6);
        Assert.Equal(levelAfter, cell.DataUnit!.Reference!.Level);
        // The gem button takes 3 of the 10 gems, while the ad and closing cost none.
        Assert.Equal(button == "Gems" ? 7 : 10, game.Gems.Value);
        Assert.Equal(levelAfter > level, Scene.Find(Result) != null);

        // The next offer comes after five minutes.
        var price = cell.DataUnit.Reference.AdsPriceLevelUp;
        // This is checked for each button, so the wait also applies after an offer that was closed
        // unused.
        Assert.False(price.requirement.Check(game.Player));
        Play.Wait(1);
        // The clock jumps ahead instead of playing five minutes of frames. One frame then lets the
        // game see the new time.
        Clock.SetNow(Clock.Now.AddSeconds(300));
        Play.Frames(1);
        Assert.True(price.requirement.Check(game.Player));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AMissingAdIsReportedButNotACancelledOne(bool available)
    {
        var cell = game.Cell(1);
        cell.SetUnit(game.Unit(3).ReferenceId, UnitAction.Bought);
        var ads = new SceneObject("Ads").Add<Ads>(ads => ads.Available = available);
        Request(Page.UnitFreeUpgrade, cell);
        Play.Tap($"{Offer}/Ad");
        Play.Wait(0.3);
        // Ends the ad as cancelled, with false for not watched. Without an available ad there may
        // be no End to call.
        ads.End?.Invoke(false);
        Play.Wait(0.3);
        Assert.Equal(!available, Scene.FindComponents<Label>().Any(label => label.Object.ActiveInScene && label.Text == "c_ads_no_video".Translate()));
        // Only a missing ad leaves the button usable here. After a cancelled one it stays
        // disabled.
        Assert.Equal(!available, Play.Find($"{Offer}/Ad").Get<Button>()!.Interactable);
        Assert.Equal((Page.UnitFreeUpgrade, 3), (CurrentPage, cell.DataUnit!.Reference!.Level));
    }

    [Fact]
    public void TheNewShipWindowShowsTheEarningWithoutBoosts()
    {
        game.Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.speedboost").Buy(game.Player, ads: false, null);
        Request(Page.NewResearch, game.Unit(5).Reference);
        // 84 is the speed of ship 5 times its earning, 1.5 × 56. The boost bought before must not
        // raise it.
        Assert.Equal("84/s", Scene.FindComponent<ItemCharacterMergeGames>()!.characterValueCaption!.Text);
    }
}
