namespace Farm.Tests;

public class ShopTests : GardenTest
{
    /// <summary>Paths of the shop and of the window that asks for a confirmation.</summary>
    const string Panel = "Shop/Stage/Panel/", Confirm = "PurchaseConfirm/Stage/Panel/";

    /// <summary>Returns the path of an offer on a tab of the shop.</summary>
    static string Card(string tab, int number) => $"{Panel}{tab}/Cards/Item_{number}";

    /// <summary>Returns the titles of all offers on a tab.</summary>
    static string[] Titles(string tab) => [.. Thing($"{Panel}{tab}/Cards").GetAllBelow<ItemShop>().Select(card => card.title.Text)];

    /// <summary>Opens the shop on a tab.</summary>
    static void OpenTab(string tab)
    {
        Request(Page.Shop);
        Tap(Panel + "Tabs/" + tab);
    }

    [Fact]
    public void TheShopOffersTheFirstAutomationAndShowsItsTabsAfterThatPurchase()
    {
        game.Plant(0);
        game.GoToStep(9);
        Request(Page.Shop);
        var card = Part<ItemShop>(Card("Home", 0));
        Assert.Equal(("Automation", "400", false), (card.title.Text, card.price.Text, card.button.Interactable));
        Assert.StartsWith("Keen Carrot", card.text.Text);
        Assert.False(Shows(Panel + "Tabs"));
        var warp = Part<ItemShop>(Card("Home", 2));
        Assert.Equal(("Automate a plot first", false), (warp.textBloxker.Text, warp.button.Object.Active));

        game.Gold.Set(400);
        Tap(Card("Home", 0) + "/Buy");
        game.GoToStep(10);
        Assert.Equal((true, 0, true), (game.Plot(0).Automation, game.Gold.Value, Shows(Panel + "Tabs")));
        Assert.True(warp.button is { Object.Active: true, Interactable: true });
        Assert.NotEqual("Automation", card.title.Text);
        Return();
        Request(Page.Shop);
        Assert.True(Shows(Panel + "Tabs"));
    }

    [Fact]
    public void EveryTabShowsItsOffersWithTheirTextsAndOverlapsNoOtherTab()
    {
        FillGarden();
        (string Tab, int Cards)[] tabs = [("Money", 5), ("Gems", 6), ("Seeds", 10), ("Gold", 10), ("Home", 4)];
        foreach (var (tab, count) in tabs)
        {
            OpenTab(tab);
            var cards = Thing(Panel).GetAllBelow<ItemShop>();
            Assert.Equal(count, cards.Count);
            Assert.All(cards, card => Assert.DoesNotMatch(@"[{}]|\.(text|title)", card.title.Text + card.text.Text));
            var rects = tabs.Select(other => Thing(Panel + "Tabs/" + other.Tab).Transform).ToList();
            Assert.All(rects.Zip(rects.Skip(1)), pair => Assert.InRange(EdgeOf(pair.First, pair.First.Area.Min) - EdgeOf(pair.Second, pair.Second.Area.Max), 5, 20));
        }
        Assert.Empty(game.Complaints);

        static float EdgeOf(Transform tab, Vector2 corner) => tab.PointToWorld(new(corner, 0)).X;
    }

    [Fact]
    public void ARemovedProductDoesNotHideTheOthersInTheShop()
    {
        Graduate();
        game.ReturnWithLostRecord("purchases.gems.2");
        Resize(1920, 1080);
        OpenTab("Money");
        Assert.Equal(5, Thing(Panel).GetAllBelow<ItemShop>().Count);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void OnlyTheNextGradeOfABonusCanBeBoughtAndADoubleClickBuysOne()
    {
        Graduate();
        game.Gold.Set(1e30);
        OpenTab("Gold");
        var grades = Thing(Panel).GetAllBelow<ItemShop>().FindAll(card => card.title.Text == "Rich soil");
        Assert.Equal((true, false), (grades[0].button.Object.Active, grades[0].textBloxker.Object.Active));
        Assert.Equal((false, true), (grades[1].button.Object.Active, grades[1].textBloxker.Object.Active));

        Play.Tap(Root + Card("Gold", 0) + "/Buy");
        Play.Wait(0.1);
        Tap(Card("Gold", 0) + "/Buy");
        Assert.Equal(1, game.Resource("shopGold").Value);
    }

    [Fact]
    public void AnOfferForSeedsShowsTheIncomeLostBySpendingThem()
    {
        Graduate();
        game.Plant(0, seeds: 100, automated: true);
        game.Seeds.Set(490);
        var rest = game.Farm.Slots.EarningPerSecond;
        game.Seeds.Set(500);
        OpenTab("Seeds");
        var loss = (game.Farm.Slots.EarningPerSecond - rest).ToFormatNumberFarm(3);
        Assert.Equal(10, game.Farm.Bonuses.ShopList.First(offer => offer.ResourceID == "resources.seeds").Price.amount);
        Assert.Contains($"\n<color=#a3231f>Fewer seeds: −{loss}/s<", Part<ItemShop>(Card("Seeds", 0)).text.Text);

        game.Seeds.Set(9);
        OpenTab("Seeds");
        Assert.DoesNotContain("Fewer", Part<ItemShop>(Card("Seeds", 0)).text.Text);
    }

    [Fact]
    public void GemsAreSpentOnlyAfterAConfirmationAndOnTheOfferChosenLast()
    {
        Graduate();
        game.Plant(0, automated: true);
        game.Gems.Set(100);
        OpenTab("Gems");
        Assert.Equal(["Little nap", "Day off", "Holiday", "Quick seeds", "Golden thumb"], Titles("Gems"));
        Tap(Card("Gems", 0) + "/Buy");
        Tap(Confirm + "Close");
        Assert.Equal((Page.Shop, 100, true), (CurrentPage, game.Gems.Value, Shows(Panel + "Home")));

        OpenTab("Gems");
        Tap(Card("Gems", 1) + "/Buy");
        Tap(Confirm + "Buy");
        Assert.Equal((Page.Shop, 40), (CurrentPage, game.Gems.Value));
        Assert.InRange(game.Plot(0).IncomeReady, 86400 * game.Plot(0).IncomePerSecond, double.MaxValue);
    }

    [Fact]
    public void ChangingTheNumberOfOffersKeepsOneCardAndOneListenerForEach()
    {
        Graduate();
        OpenTab("Gold");
        var shop = Part<WindowShopFarm>("Shop");
        var offers = shop.BuildBonusesList("resources.gold");
        var listeners = game.Gold.OnChangedItem!.GetInvocationList().Length;
        foreach (var count in new[] { 7, 0, 12, 10 })
        {
            shop.UpdateItems(offers[..count]);
            Play.Frames(1);
            Assert.Equal(Enumerable.Range(0, Math.Min(count, 10)).Select(i => $"Item_{i}"), Thing(Panel + "Gold/Cards").Transform.Children.Select(card => card.Object.Name));
            Assert.Equal(count == 0, Shows(Panel + "SoldOut"));
        }
        Assert.Equal(listeners, game.Gold.OnChangedItem.GetInvocationList().Length);
    }

    [Fact]
    public void TappingTheGemsOpensTheStoreTabEvenInTheShopAndAPurchaseIsAnnounced()
    {
        Graduate();
        game.Farm.Experience.Set(100);
        Request(Page.Shop);
        Tap("ResourceBar/Gems");
        var card = Part<ItemShop>(Card("Money", 0));
        Assert.Equal((true, "100 gems", true, false), (card.Object.ActiveInScene, card.value.Text, card.button.Interactable, card.iconPrice.Object.Active));
        Assert.Contains("0.99", card.price.Text);

        var gems = game.Gems.Value;
        Tap(Card("Money", 0) + "/Buy");
        Pay();
        Assert.Equal(gems + 100, game.Gems.Value);
        Assert.Equal("+100 gems", Thing("Popups").GetAllBelow<ItemPopup>().Single().text.Text);
    }

    [Fact]
    public void EveryTapOnTheCatIsCountedAndTheCatReturns()
    {
        const string Cat = Root + "Shop/Stage/Floor/Cat";
        Graduate();
        Request(Page.Shop);
        Play.Wait(2);
        var seat = Play.MiddleOf(Cat);
        Play.Tap(Cat);
        Play.Tap(Cat);
        Play.Wait(0.7);
        Assert.InRange(Play.MiddleOf(Cat).X, Display.Size.X, float.MaxValue);
        Play.Wait(2);
        Assert.Equal((seat, 2), (Play.MiddleOf(Cat), game.Resource("cat").Value));
    }

    [Theory]
    [InlineData(540, 1170)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void TheLastOfferCanBeReachedAtEveryWindowSize(int width, int height)
    {
        FillGarden();
        OpenTab("Gems");
        Resize(600, 1000);
        Resize(1920, 1080);
        Resize(width, height);
        Play.MoveTo(Play.MiddleOf(Root + Card("Gems", 0)));
        Play.Scroll(-100);
        Play.Wait(1.5);
        Assert.All([Card("Gems", 5) + "/Buy", Panel + "Tabs/Money", Panel + "Close"], path => Assert.True(Play.CanTap(Thing(path)), $"{path} at {Play.MiddleOf(Thing(path))}"));
    }

    [Fact]
    public void AllOffersCanBeReachedIfTheWindowTurnedUprightWhileTheShopWasClosed()
    {
        FillGarden();
        Resize(1280, 800);
        Request(Page.Shop);
        Request(Page.Base);
        Resize(960, 1080);
        Request(Page.Shop);
        Assert.All(Enumerable.Range(0, 4), number => Assert.True(Play.CanTap(Thing(Card("Home", number) + "/Buy"))));
    }

    [Fact]
    public void TheSeedsWindowRoundsHalvesToEven()
    {
        Graduate();
        game.Seeds.Set(1234.5);
        Tap("ResourceBar/Seeds");
        Assert.Equal(("2%", "2.46k%"), (TextOf("SeedsInfo/Stage/Panel/One/Value"), TextOf("SeedsInfo/Stage/Panel/All/Value")));
        Tap("SeedsInfo/Stage/Panel/Close");
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void TheShopThePlantCardsAndTheSiloAreTranslatedWhenTheLanguageChanges()
    {
        FillGarden();
        Assert.Empty(Languages.LabelsLeftBehind(() =>
        {
            foreach (var tab in new[] { "Money", "Gems", "Seeds", "Gold" }) OpenTab(tab);
            Tell(Message.RequestPage, Page.PickPlant, game.Plot(0));
            foreach (var page in new[] { Page.Silo, Page.SeedsInfo, Page.LootBoxesInfo }) Request(page);
        }));
    }
}
