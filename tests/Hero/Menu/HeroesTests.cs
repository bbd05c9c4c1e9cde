namespace Hero.Tests;

public class HeroesTests : MenuTest
{
    const string List = "Inventory/Upright/List/", Info = "Shop/Panel/Info/ItemLevelSkinInfo/", Strip = "Shop/Panel/Strip/View/Row";

    static bool CanRoll => Find(List + "Roll").Get<Button>()!.Interactable;

    /// <summary>Closes the popup for a new hero, and waits for the page from which it was opened.</summary>
    static void SeeGreeting(Page page)
    {
        Play.Until(() => CurrentPage == Page.Congratulation);
        Tap("Prize/Ok");
        Play.Until(() => CurrentPage == page);
        Play.Wait(0.5);
    }

    [Fact]
    public void TappingAHeroShowsHimAndSelectsHimOnlyIfHeIsOwned()
    {
        HeroNamed("owl").Bought = true;
        Tap("Menu/Heroes");
        Tap(List + "Tiles/units.frog");
        Assert.Equal(("Lily", "units.hare", false), (TextOf("Inventory/Upright/Card/Name"), Heroes.Current!.ReferenceId, Shows("Inventory/Upright/Card/Buy")));
        Tap(List + "Tiles/units.owl");
        TurnWide();
        Assert.Equal(("Professor", "units.owl"), (TextOf("Inventory/Wide/Card/Name"), Heroes.Current.ReferenceId));
    }

    [Fact]
    public void ARandomHeroNeedsEnoughGoldAndComesFromTheShownGroup()
    {
        game.Gold.Increment(199);
        Tap("Menu/Heroes");
        Tap(List + "Left");
        Assert.False(CanRoll);
        game.Gold.Increment(601);
        var reports = new SceneObject("Analytics").Add<Reports>();
        Tap(List + "Roll");
        Tap(List + "Roll");
        Tap(List + "Right");
        SeeGreeting(Page.Inventory);
        Assert.Equal((2, 600, SkinGroupHero.Additional, true), (Owned, game.Gold.Value, Heroes.Current!.Reference.group, CanRoll));
        Assert.Equal(200.0, Assert.Single(reports.Of("buy_randomSkin"))["price"]);
    }

    [Fact]
    public void LeavingDuringARandomDrawCostsNothingAndLocksNothing()
    {
        game.Gold.Increment(200);
        Tap("Menu/Heroes");
        Tap(List + "Roll");
        Escape();
        Play.Wait(3);
        Assert.True(Shows("Menu/Heroes/Badge"));
        Tap("Menu/Heroes");
        Assert.Equal((1, 200, true), (Owned, game.Gold.Value, CanRoll));
        Tap(List + "Shop");
        Assert.Equal(Page.Shop, CurrentPage);
    }

    [Fact]
    public void TheLastHeroOfAGroupIsDrawnAtOnceAndThenTheDrawIsHidden()
    {
        OwnAllBut("lamb", "cat");
        game.Gold.Increment(9000);
        Tap("Menu/Heroes");
        Tap(List + "Roll");
        SeeGreeting(Page.Inventory);
        Assert.Equal(("units.lamb", false, true), (Heroes.Current!.ReferenceId, Shows(List + "Roll"), Shows(List + "AllOwned")));
    }

    [Theory]
    [InlineData("hare", "cat", 9000, "Legends")]
    [InlineData("hare", "cat", 0, "The brave")]
    [InlineData("cat", "lamb", 9000, "The brave")]
    [InlineData("cat", "lamb", 0, "Legends")]
    [InlineData("cat", "badger lamb", 9000, "Legends")]
    [InlineData("cat", "", 9000, "Legends")]
    public void TheListOpensWhereAHeroCanBeDrawnAndElseOnTheSelectedOne(string selected, string missing, int gold, string group)
    {
        OwnAllBut(missing.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        foreach (var (hero, coins, shown) in new[] { ("hare", 0, "The brave"), (selected, gold, group) })
        {
            Heroes.Current = HeroNamed(hero);
            game.Gold.Set((double)coins);
            Tap("Menu/Heroes");
            Assert.Equal(shown, TextOf(List + "Group"));
            Escape();
        }
    }

    [Fact]
    public void AWatchedAdPaysGoldAndKeepsThePageOpen()
    {
        var ads = Ads.TakeOver();
        Tap("Menu/Heroes");
        Tap(List + "Ad");
        ads.End!(true);
        Assert.Equal((100, "+100", Page.Inventory), (game.Gold.Value, TextOf(List + "Ad/Gain/Amount"), CurrentPage));
    }

    [Fact]
    public void TheShopListsOwnedHeroesFirstAndSellsOnlyThoseWithAProduct()
    {
        HeroNamed("owl").Bought = true;
        Tap("Menu/Heroes");
        Tap(List + "Shop");
        Assert.Equal(["units.hare", "units.owl", "units.frog"], Find(Strip).Transform.Children.Take(3).Select(tile => tile.Object.Name));
        Tap(Strip + "/units.frog");
        Assert.Equal((false, true), (Shows(Info + "Buy"), Shows(Info + "Caption")));

        for (var step = 0; step < 12; step++) Tap("Shop/Panel/Strip/Right");
        Assert.True(Play.CanTap(Find(Strip + "/units.cat")));
        Tap(Info + "Buy");
        Pay();
        SeeGreeting(Page.Shop);
        Assert.Equal(("units.cat", true), (Heroes.Current!.ReferenceId, Shows(Info + "Chosen")));
        Escape();
        Assert.Equal(Page.Inventory, CurrentPage);

        game.Return();
        Assert.Equal(("units.cat", 3), (Heroes.Current.ReferenceId, Owned));
    }
}
