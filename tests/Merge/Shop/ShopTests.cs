namespace Merge.Tests;

/// <summary>Tests the shop for ships and upgrades.</summary>
public sealed class ShopTests : IDisposable
{
    const string Shop = "UI/Windows/Shop/Panel", Ships = Shop + "/Ships/Cards/Content", Upgrades = Shop + "/Upgrades/Cards/Content";
    const long LastStep = 40;

    readonly MergeGame game = new(hasScreen: true);

    public ShopTests()
    {
        MergeGame.Enter();
        GoTo(LastStep);
    }

    public void Dispose() => game.EndWithoutErrors();

    /// <summary>The highest ship that the player has had decides whether the third ship costs gold or gems.</summary>
    [Theory]
    [InlineData("for gold", 6, 5000, 0, 1400, 0, -3)]
    [InlineData("too little gold", 6, 3599, 9, 3599, 9, 0)]
    [InlineData("for gems", 4, 5000, 4, 5000, 1, -3)]
    [InlineData("still locked", 3, 5000, 9, 5000, 9, 0)]
    public void AShipIsBoughtForThePriceOnItsButton(string what, long highest, double gold, double gems, double goldLeft, double gemsLeft, long cell)
    {
        HaveHad(highest);
        game.Gold.Set(gold);
        game.Gems.Set(gems);
        Open();
        TapAnywhere(CardOf(3) + "/Buy");
        Assert.Equal((what, goldLeft, gemsLeft, cell), (what, game.Gold.Value, game.Gems.Value, game.Cells.First()));
    }

    [Fact]
    public void AShipForAnAdIsDeliveredAfterTheAd()
    {
        HaveHad(5);
        Open();
        TapAnywhere(CardOf(3) + "/Buy");
        Play.Tap("AdsHouse/Screen/Close");
        Play.Wait(0.5);
        Assert.Equal([0, 0, 0, 0], game.Cells);
        TapAnywhere(CardOf(3) + "/Buy");
        Play.Wait(5.5);
        Assert.Equal([-3, 0, 0, 0], game.Cells);
    }

    [Fact]
    public void UpgradingABoughtShipReturnsToTheShop()
    {
        HaveHad(8);
        game.Gold.Set(1e6);
        game.Gems.Set(3.0);
        Open();
        TapAnywhere(CardOf(5) + "/Buy");
        Assert.Equal(Page.UnitFreeUpgrade, CurrentPage);
        Tap("UnitFreeUpgrade/Panel/Gems");
        Tap("UnitFreeUpgradeWow/Panel/Ok");
        Assert.Equal((-6, Page.Shop), (game.Cells.First(), CurrentPage));
    }

    [Fact]
    public void BuyingWithoutEnoughGemsOpensTheGemShopWhichReturnsToTheShop()
    {
        HaveHad(4);
        game.Gems.Set(2.0);
        Open();
        TapAnywhere(CardOf(3) + "/Buy");
        Assert.Equal(Page.GemShop, CurrentPage);
        Tap("GemShop/Panel/Header/ItemHeader/Close");
        Assert.Equal(Page.Shop, CurrentPage);
        Play.Find(CardOf(3));
        TapAnywhere(Shop + "/Close");
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void BuyingOnAFullBoardCostsNothingAndKeepsTheShopOpen()
    {
        game.Place(1, 2, 3, 4);
        game.Gold.Set(1000.0);
        Open();
        TapAnywhere(CardOf(1) + "/Buy");
        Assert.Equal("4/4", TextOf("FullBoard/Toast/Count"));
        Play.Wait(2);
        Assert.False(Shows("FullBoard/Toast"));
        Play.Find(Shop);
        Assert.Equal(1000, game.Gold.Value);
    }

    [Fact]
    public void UpgradesAreSortedByWhenTheyCanBeBought()
    {
        game.Resource("premium").Set(1.0);
        Open();
        TapAnywhere(Shop + "/Others");
        Play.Wait(0.5);
        Assert.Equal(["trackEarning.1", "unitsDiscount.1", "trackEarning.2"], Listed().Take(3));

        TapAnywhere(Upgrades + "/ItemShopOthers[permanentBonuses.trackEarning.1]/Buy");
        Assert.Equal(0, game.Resource("premium").Value);
        Assert.Equal(["unitsDiscount.1", "trackEarning.2", "unitsDiscount.2"], Listed().Take(3));
        Assert.Equal("trackEarning.1", Listed().Last());
        Play.Find(Upgrades + "/ItemShopOthers[permanentBonuses.trackEarning.1]/Owned");
        Play.Find(Upgrades + "/ItemShopOthers[permanentBonuses.unitsDiscount.2]/Locked");
        Assert.False(Play.Find(Upgrades + "/ItemShopOthers[permanentBonuses.unitsDiscount.1]/Buy").Get<Button>()!.Interactable);

        static IEnumerable<string> Listed() =>
            Play.Find(Upgrades).Transform.Children.Select(card => card.Object.Name.Split("permanentBonuses.")[1].TrimEnd(']'));
    }

    [Fact]
    public void ADoubleClickDoesNotBuyTheUpgradeThatMovesUp()
    {
        game.Resource("premium").Set(2.0);
        Open();
        TapAnywhere(Shop + "/Others");
        Play.Wait(0.5);
        Play.Tap(Upgrades + "/ItemShopOthers[permanentBonuses.trackEarning.1]/Buy");
        Play.Until(() => game.Resource("premium").Value == 1);
        Play.Wait(0.1);
        Play.Click();
        Play.Wait(1);
        Assert.Equal(1, game.Resource("premium").Value);
        Play.Click();
        Play.Until(() => game.Resource("premium").Value == 0);
    }

    [Fact]
    public void TheShopOpensAtUsefulShipsAndCanScrollToAllOthers()
    {
        HaveHad(32);
        Open();
        Assert.True(Play.CanTap(Play.Find(CardOf(28) + "/Buy")));
        Assert.Null(Scene.Find(CardOf(26)));

        var bar = Play.MiddleOf(Shop + "/Ships/Bar");
        Play.Drag(bar, bar + new Vector2(0, 700));
        Play.Frames(2);
        Assert.True(Play.CanTap(Play.Find(CardOf(1) + "/Buy")));
    }

    [Fact]
    public void TheShopCanOpenOnItsUpgradesTab()
    {
        Tell(Message.RequestPage, Page.Shop, 1);
        Play.Wait(1.5);
        Play.Find(Upgrades + "/ItemShopOthers[permanentBonuses.trackEarning.1]/Buy");
        TapAnywhere(Shop + "/Units");
        Play.Tap(CardOf(1) + "/Buy");
        Play.Find(CardOf(5));
        Assert.Null(Scene.Find(CardOf(10)));
    }

    [Fact]
    public void OnlyVisibleCardsAreActiveAndUpdatingThemAllocatesNoMemory()
    {
        HaveHad(12);
        Open();
        var cards = Play.Find(Ships).GetAllBelow<ItemShopUnitMergeGames>(evenInactive: true);
        Assert.Equal(game.LastLevel, cards.Count);
        Assert.InRange(cards.Count(card => card.IsOn), 5, 8);
        Display.Size = new(1080, 2400);
        Play.Frames(3);
        Assert.InRange(cards.Count(card => card.IsOn), 8, 10);

        Play.Find(Shop + "/Ships/Cards").Get<ScrollView>()!.NormalizedPosition = Vector2.Zero;
        Play.Frames(3);
        Assert.Equal([false, true], [cards[0].IsOn, cards[^1].IsOn]);

        cards[^1].UpdateItem();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) cards[^1].UpdateItem();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    /// <summary>
    /// The remote settings say how often an ad comes. Closings in the first half minute and during the tutorial do not count. The quests count
    /// the ads, even one that the player skips.
    /// </summary>
    [Theory]
    [InlineData(3, "", true)]
    [InlineData(0, "", false)]
    [InlineData(3, "adsremove", false)]
    [InlineData(3, "adsfirstremove", false)]
    [InlineData(3, "vip", false)]
    public void EveryThirdClosingOfTheShopShowsAnAdUnlessAdsAreRemoved(long closesForAd, string owned, bool comes)
    {
        File.WriteAllText(Path.Combine(game.Folder, "remote.json"), $$"""{ "longs.ads.onclosesshop": {{closesForAd}} }""");
        if (owned != "") game.Get<DataPurchase>(ReferenceType.Purchases, "quorvel.brindlemoor.purchases." + owned).Count = 1;
        Visit();
        Assert.Equal(0, game.Resource("shopCloseCount").Value);
        Play.Wait(30);
        GoTo(LastStep - 5);
        Visit();
        Assert.Equal(0, game.Resource("shopCloseCount").Value);
        GoTo(LastStep);
        for (var visit = 1; visit <= 3; visit++)
        {
            Assert.Null(Scene.Find("AdsHouse/Screen"));
            Visit();
            Assert.Equal(visit, game.Resource("shopCloseCount").Value);
        }
        Assert.Equal(comes, Scene.Find("AdsHouse/Screen") != null);
        if (!comes) return;

        Play.Tap("AdsHouse/Screen/Close");
        Play.Wait(0.5);
        Assert.Equal(Page.RemoveAds, CurrentPage);
        TapAnywhere(Play.Find("RemoveAds").Path + "/Panel/Close");
        for (var visit = 1; visit <= 3; visit++) Visit();
        MainPageScene.Watch(toItsEnd: true);
        Assert.Equal((Page.Base, 2), (CurrentPage, game.Get<DataQuest>(ReferenceType.Quests, "quests.ads").Amount));

        static void Visit()
        {
            Open();
            TapAnywhere(Shop + "/Close");
        }
    }

    [Theory]
    [InlineData(30, false, true)]
    [InlineData(33, true, false)]
    [InlineData(35, true, true)]
    public void TheTutorialLocksTheUpgradesTabAndScrollingInTheShop(long step, bool hasUpgrades, bool scrolls)
    {
        GoTo(step);
        Open();
        Assert.Equal((hasUpgrades, scrolls), State());
        Tell(Message.TutorialStepComplete, 32L);
        Assert.Equal((hasUpgrades, false), State());
        Tell(Message.TutorialStepComplete, 33L);
        Assert.Equal((true, false), State());

        // A side tutorial counts its steps from 0.
        Tell(Message.TutorialStepComplete, 0L);
        Assert.Equal((true, true), State());

        static (bool, bool) State() => (Play.Find(Shop + "/Others").Get<Button>()!.Interactable, Play.Find(Shop + "/Ships/Cards").Get<ScrollView>()!.Vertical);
    }

    static string CardOf(long level) => $"{Ships}/ItemShopUnit[{ReferenceUnit.IdOf(level)}]";

    /// <summary>Opens the shop. Waits first, since the button may still be moving to make room for the quests.</summary>
    static void Open()
    {
        Play.Wait(0.1);
        Tap("Harbour/Buttons/Column/Shop");
        Play.Wait(1);
    }

    /// <summary>Marks ships up to a level as owned: two of each lower level, which a merge needs, and one of the highest.</summary>
    void HaveHad(long highest)
    {
        for (var level = 1; level <= highest; level++)
            for (var i = level < highest ? 2 : 1; i > 0; i--) game.Unit(level).IncrementOwnNumber(merged: false);
    }

    /// <summary>Sets the step of the main tutorial, even to one after its end.</summary>
    void GoTo(long step) => game.Tutorial.Deserealize(new(game.Tutorial.Serialize()) { ["step"] = step });
}
