using Vrex.UI;
using static Shooter.Tests.WeaponStack;
using static Shooter.Tests.ShooterGame;
using static Vrex.ItemShopState;

namespace Shooter.Tests;

/// <summary>The shop in the lobby.</summary>
public sealed class ShopTests : IDisposable
{
    readonly ShooterGame game = InLobby();

    public ShopTests()
    {
        Tell(Message.ToShop);
        Play.Frames(3);
    }

    public void Dispose() => game.EndWithoutErrors();

    static List<ItemSelector> Tiles => Scene.FindComponents<WindowGuns>().Single().Tiles;
    static int[] OnTiles => [.. Tiles.Select(tile => tile.CurrentEntity!.ID)];
    static bool IsAsking => Scene.FindComponents<WindowApplyOperation>().Count > 0;
    string Stored
    {
        get
        {
            DataFolder.Current.Flush();
            return File.ReadAllText(Path.Combine(game.Folder, "preferences.json"));
        }
    }

    static ItemShop Card(int id) => Scene.FindComponents<ItemShop>().Single(card => card.ID == id);

    static void TapTile(int slot) => TapMiddle(Tiles[slot].Object);
    static void TapShop(string path) => TapMiddle(Find("Shop/" + path));
    static void Confirm(int id, ItemOperationType operation) => Tell(Message.ItemShopOperation, true, Article(id), operation, true);

    static void Buy(int id)
    {
        TapMiddle(Card(id).buttonBuy!.Object);
        TapShop("Question/Panel/Yes");
    }

    static void AssertStack(params int[] ids)
    {
        Assert.Equal(ids, Slots);
        Assert.Equal(ids, OnTiles);
        Assert.Equal(ids.Where(id => id != Empty).Order(), Scene.FindComponents<ItemShop>().Where(card => card.iconSelected!.Active).Select(card => card.ID).Order());
    }

    [Theory]
    [InlineData(null, new[] { Gumballer, Corker, Pencil })]
    [InlineData(0, new[] { Pencil, Corker, Empty })]
    [InlineData(1, new[] { Gumballer, Pencil, Empty })]
    public void ABoughtWeaponGoesToTheSelectedSlotOrElseToAFreeOne(int? tile, int[] stack)
    {
        if (tile is { } slot)
        {
            TapTile(2);
            TapTile(slot);
        }

        Buy(Pencil);

        AssertStack(stack);
        Assert.DoesNotContain(Tiles, tile => tile.IsWaiting);
        game.Crash();
        Assert.Equal((500, Selected), (Account.Credits, Article(Pencil).State));
        Assert.Equal(stack, Slots);
    }

    [Theory]
    [InlineData(Pencil, ItemOperationType.Buy)]
    [InlineData(Corker, ItemOperationType.Sell)]
    [InlineData(Gumballer, ItemOperationType.Sell)]
    public void BuyingAndSellingAreSavedInOneStep(int id, ItemOperationType operation)
    {
        TapTile(2);
        var (before, meanwhile) = (Stored, new List<string>());
        ExtensionsBase.AddSubscriber(StaticType.UI, new Receiver(then: () => meanwhile.Add(Stored)));

        ((ItemShopController)ShooterServices.Shop!).ItemOperation(Article(id), operation);

        Assert.Equal([before], meanwhile.Distinct());
        Assert.NotEqual(before, Stored);
    }

    [Fact]
    public void EscapeClosesTheQuestionAndThenTheShopAndShowsTheSoldierAgain()
    {
        var soldier = ((IUnitsLoader)ExtensionsBase.Instance(StaticType.UnitsLoader)!).CurrentUnit!;
        TapMiddle(Card(Pencil).buttonBuy!.Object);
        Assert.Equal(("Buy it for 2,500 credits?", false), (TextOf("Shop/Question/Panel/Text"), soldier.Active));

        Play.Strike(Key.Escape);
        Assert.Equal((false, Page.Shop, 3000, Priced), (IsAsking, CurrentPage, Account.Credits, Article(Pencil).State));

        Play.Strike(Key.Escape);
        Play.Frames(2);
        Assert.Equal((Page.Base, true), (CurrentPage, soldier.Active));
    }

    [Fact]
    public void SellingOrPuttingAwayAWeaponMovesTheNextOnesUp()
    {
        TapMiddle(Card(Gumballer).Object);
        TapShop("Articles/Details/Sell");
        TapShop("Question/Panel/Yes");

        AssertStack(Corker, Empty, Empty);
        Assert.Equal((4600, "2,000 "), (Account.Credits, Card(Gumballer).price!.Text));
        Assert.Equal([false, false, true], Tiles.Select(tile => tile.lockElement!.Active));

        Buy(Pencil);
        TapMiddle(Card(Corker).Object);
        TapShop("Articles/Details/PutAway");
        AssertStack(Pencil, Empty, Empty);
        TapMiddle(Card(Corker).iconBought!);

        AssertStack(Pencil, Corker, Empty);
        game.Crash();
        Assert.Equal([Pencil, Corker, Empty], Slots);
    }

    [Theory]
    [InlineData(Lobber, "Opens at rank 3, Corporal")]
    [InlineData(Pencil, "100 credits to go")]
    [InlineData(Corker, null)]
    public void TheDetailsSayWhyAWeaponCannotBeBought(int id, string? reason)
    {
        Account.Credits = 2400;

        TapMiddle(Card(id).Object);

        var label = Scene.FindComponent<PanelWeaponDetails>()!.reasonNotForSale!;
        Assert.Equal(reason, label.Object.ActiveInScene ? label.Text : null);
    }

    [Fact]
    public void TheShopCardsFormTwoRowsInAPortraitWindowAndOneInAWideWindow()
    {
        var wide = Play.MiddleOf(Card(Rocket).Object);
        Display.Size = new(720, 1280);
        Play.Frames(3);
        var places = Scene.FindComponents<ItemShop>().ConvertAll(card => Play.MiddleOf(card.Object));

        Assert.Equal(2, places.DistinctBy(place => MathF.Round(place.Y)).Count());
        Assert.All(places, place => Assert.InRange(place.X, 80, 640));
        Display.Size = new(1280, 720);
        Play.Frames(3);
        Assert.Equal(wide, Play.MiddleOf(Card(Rocket).Object));
    }

    [Fact]
    public void RebuildingTheWeaponSlotsAnnouncesThemAndKeepsTheirWeapons()
    {
        var heard = Listen();

        Scene.FindComponents<WindowGuns>().Single().FillContainerDictionary();
        Play.Frames(2);

        var announced = heard.Of(Message.WeaponChase).Where(told => told.ContainsType<ItemShopType>());
        Assert.Equal([(Gumballer, 0), (Corker, 1), (Empty, 2)], announced.Select(told => (told.Int(), told.Get<int>(1))));
        AssertStack(Gumballer, Corker, Empty);
    }

    [Fact]
    public void AWeaponCanBePutAwayWhileTheEmptyArticleIsSelectedElsewhere()
    {
        Assert.Equal(Selected, Catalogue.GetSelectedWeapon(ItemShopType.ItemHelmet)!.State);
        TapTile(1);

        TapShop("Articles/Details/PutAway");

        AssertStack(Gumballer, Empty, Empty);
        Assert.Equal(Available, Article(Corker).State);
    }

    [Fact]
    public void ABoughtWeaponReplacesTheFirstOneOfAFullStack()
    {
        (Account.Credits, Account.Expa) = (9000, 100);
        Confirm(Horn, ItemOperationType.Unlock);
        Buy(Pencil);

        Buy(Horn);

        AssertStack(Horn, Corker, Pencil);
        Assert.Equal((2000, "Select"), (Account.Credits, Card(Gumballer).price!.Text));
    }

    [Fact]
    public void AWeaponThatIsNotOwnedCannotBeEquipped()
    {
        Account.Credits = 2499;
        TapTile(2);

        Confirm(Pencil, ItemOperationType.Buy);
        Tell(Message.AddToStackNew);
        Confirm(Pencil, ItemOperationType.Set);
        TapMiddle(Card(Pencil).buttonBuy!.Object);

        AssertStack(Gumballer, Corker, Empty);
        Assert.Equal((2499, false, true), (Account.Credits, IsAsking, Card(Pencil).iconNonMoney!.Active));
        Assert.Equal((true, "3"), (Card(Lobber).iconLocked!.Active, Card(Lobber).level!.Text));
    }

    [Fact]
    public void AnEquipRequestSelectsOnlyWeaponsInTheStack()
    {
        Article(Pencil).State = Article(Corker).State = Available;

        Confirm(Pencil, ItemOperationType.Set);

        Assert.Equal((Available, Selected), (Article(Pencil).State, Article(Corker).State));
    }

    [Fact]
    public void ANewRankIsAnnouncedOnceAndItsWeaponIsMarkedAsNewUntilClicked()
    {
        var heard = Listen();
        Tell(Message.EntitiesInited, new List<IUnitEntity>());
        Account.Expa = 100;
        Play.Frames(2);

        Tell(Message.RefreshShopItemStats, MessageType.Answer);
        Assert.Empty(heard.Of(Message.Warning));
        Tell(Message.RefreshShopItemStats);
        Tell(Message.RefreshShopItemStats);
        Assert.Single(heard.Of(Message.Warning));

        Play.Strike(Key.Escape);
        TapMiddle(Card(Pencil).Object);
        Assert.True(Card(Horn).iconNewOpen!.Active);
        TapMiddle(Card(Horn).Object);
        Assert.False(Card(Horn).iconNewOpen!.Active);
    }

    [Fact]
    public void AnEmptyListOfArticlesDoesNotReplaceTheOffer()
    {
        var offered = ShooterServices.Shop!.ShopEntities;

        ShooterServices.Shop.Reaction(Message.EntitiesInited, [new List<IShopEntity>()]);

        Assert.Same(offered, ShooterServices.Shop.ShopEntities);
    }

    [Theory]
    [InlineData(0.3, true)]
    [InlineData(0.6, false)]
    public void OnlyAFastDoubleClickAsksToBuy(double between, bool asks)
    {
        TapMiddle(Card(Pencil).Object, between);
        TapMiddle(Card(Pencil).Object);

        Assert.Equal(asks, IsAsking);
    }

    [Fact]
    public void TheButtonOnTheSoldiersWeaponSelectsTheFirstSlotInTheShop()
    {
        Tell(Message.RequestPage, Page.Base);
        Play.Wait(0.5);

        Tap("Hand/Weapon/Disc");

        Assert.Equal(Page.Shop, CurrentPage);
        Assert.Equal([true, false, false], Tiles.Select(tile => tile.IsWaiting));
    }

    [Fact]
    public void TheDetailsShowTheBattleSettingsWithDecimals()
    {
        TapMiddle(Card(Lobber).Object);

        var rows = Scene.FindComponents<ItemSetting>().ToDictionary(row => row.key!.Text, row => row.value!.Text);
        var record = ((IWeaponStorage)StaticContainer.Get(StaticType.WeaponStorage)!).GetSettings("lobber")!.Settings!;
        Assert.Equal(["Ammunition", "Damage", "Magazine", "Radius", "Reload", "Shots a minute"], rows.Keys.Order());
        Assert.Equal(FormattableString.Invariant($"{record.List.Find(setting => setting.SettingName == SettingName.Cooldown)!.Value.max}"), rows["Reload"]);
    }
}
