namespace Merge.Tests;

/// <summary>Tests the windows that sell the speed boost, time warps, upgrades, VIP and the removal of ads.</summary>
public sealed class BoostsTests : IDisposable
{
    const string Speed = "SpeedBoost/Panel", Warp = "BoostShop/Panel/Cards/ItemShopBoost", Upgrade = "TycoonBooster/Panel/Cards/ItemShopTycoon";

    readonly MainPageScene mainPage = new();

    MergeGame Game => mainPage.Game;
    IEnumerable<ReferenceRewardUniversal?> BonusMessages => mainPage.Heard(Message.RequestPage)
        .Where(request => request.Get<Page>(0) == Page.BonusInfo).Select(request => request.Get<ReferenceRewardUniversal>(0));

    public void Dispose() => mainPage.Dispose();

    /// <summary>
    /// Each purchase adds a quarter of an hour, up to four hours. Further purchases are refused and cost nothing. However many there were,
    /// the message about them is shown once.
    /// </summary>
    [Fact]
    public void TheSpeedBoostIsBoughtForGemsOrAnAdUpToItsLimit()
    {
        Game.Gems.Set(3 * 16.0);
        Tap("Harbour/Buttons/Column/Boost");
        Assert.Equal("00:00", TextOf($"{Speed}/Time/Label"));
        Tap($"{Speed}/Ad");
        MainPageScene.Watch(toItsEnd: false);
        Assert.Equal("00:00", TextOf($"{Speed}/Time/Label"));
        Tap($"{Speed}/Ad");
        MainPageScene.Watch(toItsEnd: true);
        Assert.Equal("15:00", TextOf($"{Speed}/Time/Label"));
        for (var i = 0; i < 20; i++) Tap($"{Speed}/Buy");
        Tap($"{Speed}/Ad");
        Assert.StartsWith("03:59:5", TextOf($"{Speed}/Time/Label"));
        Assert.Equal((Page.SpeedBoost, 3), (CurrentPage, Game.Gems.Value));
        Assert.Equal(6, mainPage.Heard(Message.ShowWarning).Count(warning => warning.Get<string>(0) == "obstacle_time"));

        Tap($"{Speed}/Close");
        Play.Wait(0.2);
        Assert.Single(BonusMessages);
        Assert.StartsWith("Twice as fast, 03:59:5", TextOf("BonusInfo/Panel/Text"));
        Clock.SetNow(Clock.Now.AddHours(1));
        MainPageScene.Open(Page.SpeedBoost);
        Tap($"{Speed}/Buy");
        Tap($"{Speed}/Buy");
        Assert.Equal((Page.GemShop, 0), (CurrentPage, Game.Gems.Value));
    }

    [Fact]
    public void ATimeWarpIsBoughtForGemsAndPaysItsIncomeOnce()
    {
        Game.Gems.Set(10.0);
        Game.Gold.Set(0.0);
        MainPageScene.Open(Page.BoostShop);
        Tap($"{Warp}/Buy");
        Assert.Equal((10, "obstacle_earning"), (Game.Gems.Value, mainPage.Heard(Message.ShowWarning).Single()[0]));

        Game.Place(3);
        var buy = Play.MiddleOf(Find($"{Warp}/Buy"));
        Play.Tap(buy);
        Play.Tap(buy);
        Play.Wait(0.2);
        Assert.Equal((0, 3600 * Game.Board.EarningPerSecond), (Game.Gems.Value, Game.Gold.Value));
        Assert.Equal(Game.Gold.Value.ToFormatNumber(), TextOf("Congratulation/Panel/Text"));
        Tap("Congratulation/Panel/Exit");
        Assert.Equal(Page.BoostShop, CurrentPage);

        MainPageScene.Open(Page.BoostShop);
        Tap($"{Warp}/Buy");
        Assert.Equal(Page.GemShop, CurrentPage);
        Tap("GemShop/Panel/Header/ItemHeader/Close");
        Assert.Equal(Page.BoostShop, CurrentPage);
    }

    /// <summary>
    /// The income on the card halves when the golden minutes end. If they end just before the purchase, the player still gets what the card
    /// shows.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(2, 1)]
    public void ATimeWarpPaysWhatItsCardShows(double secondsAfterTheBoost, int times)
    {
        Game.Place(7);
        Game.Gems.Set(10.0);
        var hour = 3600 * Game.Board.EarningPerSecond;
        Game.Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.earningboost").Activate();
        MainPageScene.Open(Page.BoostShop);
        Clock.SetNow(Clock.Now.AddMinutes(5));
        Play.Wait(secondsAfterTheBoost);
        Game.Gold.Set(0.0);
        var shown = Scene.FindComponents<ItemPriceView>().First(view => view.ItemType == UIItemType.ItemPriceViewGetBoost).textRight!.Text;
        Tap($"{Warp}/Buy");
        Play.Wait(0.2);
        Assert.Equal((times * hour, shown), (Game.Gold.Value, Game.Gold.Value.ToFormatNumber()));
        Assert.Equal(shown, TextOf("Congratulation/Panel/Text"));
    }

    /// <summary>The first grade costs two ships of level 5. After the last grade there is nothing left to buy.</summary>
    [Fact]
    public void AnUpgradeTakesItsPriceInShipsFromTheBoard()
    {
        Game.Place(5, 5, 3);
        MainPageScene.Open(Page.TycoonBooster);
        Assert.Equal(("0%", "5%", "2/2"), (TextOf($"{Upgrade}/Values/From"), TextOf($"{Upgrade}/Values/To"), TextOf($"{Upgrade}/Price/Count")));
        Tap($"{Upgrade}/Buy");
        Assert.Equal([0, 0, 3, 0], Game.Cells);
        Assert.Equal(("5%", "10%", "0/2"), (TextOf($"{Upgrade}/Values/From"), TextOf($"{Upgrade}/Values/To"), TextOf($"{Upgrade}/Price/Count")));
        Assert.False(Find($"{Upgrade}/Buy").Get<Button>()!.Interactable);

        var bonus = Game.Get<DataPermanentBonus>(ReferenceType.PermatentBonuses, "permanentBonuses.offlineEarning");
        bonus.Reward(new ReferenceRewardUniversal { amount = 100 }, Game.Player, 1);
        Assert.Equal(("50%", "Complete"), (TextOf($"{Upgrade}/Values/From"), TextOf($"{Upgrade}/Buy/Label")));
        Assert.False(Shows($"{Upgrade}/Price"));
    }

    /// <summary>The removal of ads is cheaper the first time it is offered.</summary>
    [Theory]
    [InlineData(Page.VIP, "VIP", "vip", "4.99 USD", "4.99 USD")]
    [InlineData(Page.RemoveAds, "RemoveAds", "adsremove", "0.99 USD", "2.99 USD")]
    public void VipAndTheRemovalOfAdsAreBoughtInTheStore(Page page, string window, string product, string firstPrice, string price)
    {
        MainPageScene.Open(page);
        Assert.Equal(firstPrice, TextOf($"{window}/Panel/Buy/Label"));
        Tap($"{window}/Panel/Close");
        MainPageScene.Open(page);
        Assert.Equal(price, TextOf($"{window}/Panel/Buy/Label"));
        Tap($"{window}/Panel/Buy");
        Scene.FindComponents<StoreDialog>().Single().Close();
        Play.Wait(0.2);
        Assert.Equal(page, CurrentPage);

        Tap($"{window}/Panel/Buy");
        Pay();
        Play.Wait(0.2);
        Assert.Equal(1, Game.Get<DataPurchase>(ReferenceType.Purchases, $"quorvel.brindlemoor.purchases.{product}").Count);
        Assert.Equal(page == Page.VIP ? Page.Congratulation : Page.Base, CurrentPage);
    }
}
