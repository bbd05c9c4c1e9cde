using Vrex.UI;

namespace Crowd.Tests;

/// <summary>Previewing, buying and selecting skins and effects.</summary>
public sealed class ShopTests : ScreenTest
{
    const string Skins = "Skins/Shelf/List/Entries/units.", Informer = "Skins/Shelf/Informer/ItemSkinInformer/", ForCoins = "Skins/Shelf/Buy/Coins", FromStore = "Skins/Shelf/Buy/Store";

    /// <summary>Scrolls the list to a skin and clicks it.</summary>
    static void Pick(string skin)
    {
        var entry = Play.Find(Root + Skins + skin).Transform;
        var entries = entry.Parent!.Children.ToList();
        entry.Object.GetAbove<ScrollView>()!.NormalizedPosition = new(0, 1 - entries.IndexOf(entry) / (entries.Count - 1f));
        Play.Frames(1);
        Tap(Skins + skin);
    }

    [Theory]
    [InlineData(450, 800)]
    [InlineData(960, 1080)]
    [InlineData(1190, 1000)]
    public void TheShelfFillsTheLowerEdgeOfAnUprightWindowWithTwoEqualRows(int width, int height)
    {
        Resize(width, height);
        Tap("Hangar/Skins");

        var tiles = Shown<ItemObjectCrowd>();
        Assert.Equal([6, 6], tiles.CountBy(tile => MathF.Round(tile.Transform.Position.Y)).Select(row => row.Value));
        Assert.InRange(tiles[5].Transform.Position.X - tiles[0].Transform.Position.X, 0.75f * width, width);
    }

    [Theory]
    [InlineData("runner", Informer + "Wear")]
    [InlineData("chef", ForCoins)]
    [InlineData("pirate", Informer + "Quest")]
    [InlineData("astronaut", FromStore)]
    public void AClickedSkinIsPreviewedAndShowsTheOnlyWayToGetIt(string skin, string way)
    {
        Tap("Hangar/Skins");
        Pick(skin);

        Assert.Equal([way], new[] { Informer + "Wear", Informer + "Quest", ForCoins, FromStore }.Where(Shows));
        Assert.Same(game.Skin(skin), game.Manager.Preview.Skin);
        Tap("Skins/Close");
        Assert.Same(game.Skin("runner"), game.Manager.Preview.Skin);
    }

    [Theory]
    [InlineData(450, 800)]
    [InlineData(800, 1150)]
    [InlineData(960, 1080)]
    public void InAnUprightWindowTheLeaderStandsAboveTheButtons(int width, int height)
    {
        Resize(width, height);
        Tap("Hangar/Skins");
        Pick("chef");
        Play.Wait(2);

        var feet = MonoBehaviourBase.MainCamera!.Camera!.ToViewport(game.Manager.Preview.Leader!.Transform.Position).Y * height;
        Assert.True(feet > Find(Informer + "Rarity").Transform.Position.Y, $"The feet are at {feet} pixels.");
    }

    [Fact]
    public void InAWideWindowTheLeaderStandsBesideTheShelfFromTheFirstMoment()
    {
        Resize(1280, 800);
        Play.Wait(1);
        Play.Tap("UI/Windows/Hangar/Skins");
        Play.Until(() => Shows("Skins/Shelf"));

        var camera = MonoBehaviourBase.MainCamera!.Camera!;
        Assert.InRange(camera.ToViewport(game.Manager.Preview.Leader!.Transform.Position).X, 0.15f, 0.4f);
        Play.Wait(2);
        Assert.InRange(camera.ToViewport(game.Manager.Preview.Leader!.Transform.Position).X, 0.15f, 0.4f);
    }

    [Fact]
    public void ASkinIsBoughtOnceIfThePlayerHasEnoughCoinsAndSelectedAtOnce()
    {
        game.Coins.Set(699);
        Tap("Hangar/Skins");
        Tap(Skins + "builder");
        Assert.False(Find(ForCoins).Get<Button>()!.Interactable);
        Escape();
        Assert.True(Shows("Hangar/Skins/Affordable"));

        game.Coins.Set(1400);
        Tap("Hangar/Skins");
        Tap(Skins + "builder");
        Play.Tap("UI/Windows/" + ForCoins);
        Play.Click();
        Play.Frames(1);
        Tap("Unlocked/Panel/Ok");
        Assert.True(Shows(Skins + "builder/Tick") && !Shows(Skins + "runner/Tick") && !Shows(Skins + "builder/Lock"));
        Assert.Empty(Find(Skins + "builder/Price").Transform.Children);

        game.Crash();
        Assert.Empty(game.ClosePopups());
        Assert.Equal((700, "units.builder"), (game.Coins.Value, game.Manager.Preview.Skin!.ReferenceId));
    }

    [Fact]
    public void ASkinBoughtInTheStoreMovesToTheFrontAndCanBeSelected()
    {
        Tap("Hangar/Skins");
        Pick("astronaut");
        Tap(FromStore);
        BuyInStore();
        Tap("Unlocked/Panel/Ok");
        Tap(Informer + "Wear");

        Assert.Equal(["units.runner", "units.astronaut", "units.chef"], Shown<ItemObjectCrowd>().Take(3).Select(entry => entry.Object.Name));
        game.ClosePopups();
        Assert.Same(game.Skin("astronaut"), game.Manager.Preview.Skin);
    }

    [Fact]
    public void AnUnlockedEffectIsMarkedAsNewAndOpenedFirstUntilClickedAndReplacesOnlyTheSelectedOneOfItsGroup()
    {
        const string Fireworks = "EffectsKill/Shelf/List/Entries/effects.kill.fireworks";
        game.Long("kills").Set(5);
        ReopenHangar();
        game.ClosePopups();
        Assert.True(Shows("Hangar/Effects/New") && !Shows("Hangar/Skins/New"));

        Tap("Hangar/Effects");
        Assert.True(Shows(Fireworks + "/New"));
        Tap("EffectsKill/Shelf/Tabs/Permanent");
        Tap("EffectsPermanent/Shelf/Tabs/Kill");
        Tap(Fireworks);
        Tap("EffectsKill/Shelf/Informer/ItemSkinInformer/Wear");
        Escape();

        Assert.True(Shows("Hangar") && !Shows("Hangar/Effects/New"));
        Assert.Equal(["effects.recruit.puff", "effects.permanent.ring", "effects.kill.fireworks"], game.Effects.Items.OfType<DataObjectCrowd>().Where(item => item.IsCurrent).Select(item => item.ReferenceId));
        Tap("Hangar/Effects");
        Assert.True(Shows("EffectsRecruit"));
    }
}
