namespace Farm.Tests;

/// <summary>Tests which offers the shop lists, and the effects of buying them.</summary>
public sealed class OfferDataTests : IDisposable
{
    readonly FarmGame game = new();

    /// <summary>All bonuses that the shop offers now.</summary>
    List<IShopItemData> Offers => game.Farm.Bonuses.ShopList;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("profits", 2, 5e16, SettingName.Earning, 3)]
    [InlineData("seeds", 3, 5e31, SettingName.Weight, 5)]
    [InlineData("slot.profits.0", 1, 2.5e5, SettingName.Earning, 2)]
    [InlineData("slot.profits.0", 2, 2.5e15, SettingName.Earning, 8)]
    [InlineData("seeds.percent", 2, 1000, SettingName.Weight, 4)]
    [InlineData("seeds.profits", 1, 10, SettingName.Count, 3)]
    [InlineData("seeds.profits", 5, 1e7, SettingName.Earning, 359)]
    [InlineData("seeds.profits", 6, 1e9, SettingName.Earning, 1079)]
    [InlineData("seeds.profits", 7, 1e10, SettingName.Earning, 4319)]
    [InlineData("seeds.profits", 10, 1e14, SettingName.Earning, 129599)]
    [InlineData("profits.permanent", 2, 550, SettingName.Earning, 5)]
    public void AGradeOfABonusHasTheSamePriceAndSettingsBeforeAndAfterItIsBought(string name, int grade, double price, SettingName setting, float value)
    {
        var bonus = game.Bonus(name);
        while (bonus.Grade < grade - 1) game.Grant(name);
        var offered = bonus.NextGrade!;
        game.Grant(name);
        Assert.All([offered, bonus.CurrentGrade!], record =>
        {
            Assert.Equal(1, record.price.amount / price, 9);
            Assert.Equal(value, record.settings.ValueOf(setting));
        });
    }

    [Fact]
    public void TheIncomeDoesNotOverflowWithEveryBonusBought()
    {
        game.Plant(8, seeds: 2000, automated: true);
        foreach (var name in (string[])["profits", "seeds", "seeds.percent", "seeds.profits", "slot.profits.8"])
            while (game.Bonus(name).NextGrade != null) game.Grant(name);
        foreach (var weather in (string[])["sun", "rain", "rainbow"]) game.Weather(weather).Activate();
        game.Seeds.Set(1e100);
        Assert.InRange(game.Farm.Slots.EarningPerSecond, 1e150, 1e250);
        Assert.DoesNotContain(Offers, offer => offer.Bonus == game.Bonus("seeds.profits"));
    }

    [Fact]
    public void TheShopListsRemainingOffersForPlantedPlotsByPriceStartingWithTheFirstAutomation()
    {
        Assert.DoesNotContain(Offers, offer => offer.Plant != null);
        for (var plot = 0; plot < 9; plot++) game.Plant(plot);
        var first = Offers.First(offer => offer.Resource == game.Gold);
        Assert.Equal((game.Bonus("automation.0"), 400, "UI/Plants/carrot_icon"), (first.Bonus, first.Price.amount, first.Icon));
        Assert.Equal(Offers.Select(offer => offer.Price.amount).Order(), Offers.Select(offer => offer.Price.amount));

        game.Grant("automation.0");
        for (var i = 0; i < 12; i++) game.Grant("profits");
        Assert.DoesNotContain(Offers, offer => offer.ID == first.ID);
        Assert.Equal(Enumerable.Range(13, 10), Offers.Where(offer => offer.Bonus == game.Bonus("profits")).Select(offer => (int)offer.Grade!.level));
    }

    [Fact]
    public void AnOfferIsAnnouncedEachTimeItBecomesAffordable()
    {
        game.Plant(0);
        var announced = ((double[])[399, 400, 401, 0, 400]).Select(gold =>
        {
            game.Heard.Clear();
            game.Gold.Set(gold);
            return game.Told(Message.ShopNotification).Count;
        });
        Assert.Equal([0, 1, 0, 0, 1], announced.ToList());
    }

    [Fact]
    public void OnlyASuccessfulPurchaseIsCountedAndADoubleClickBuysOnce()
    {
        var grades = Offers.FindAll(offer => offer.Bonus == game.Bonus("profits"));
        Assert.False(grades[0].Buy(game.Player, confirmed: false));
        game.Gold.Set(1e20);
        Assert.Equal([false, true, false], new[] { grades[1], grades[0], grades[0] }.Select(offer => offer.Buy(game.Player, confirmed: false)).ToList());
        Assert.Equal((1, 1), (game.Bonus("profits").Grade, game.Resource("shopGold").Value));
        Assert.Equal([PopupType.Purchase, "resources.gold"], game.Told(Message.NewPopup).Single());
    }

    [Fact]
    public void ADeliveryAddsItsSeedlingsWithoutFurtherCost()
    {
        var plot = game.Plant(0);
        game.Grant("slot.delivery.0");
        Assert.Equal((26, 1), (plot.SeedsCount, plot.IncomeInterval));
    }

    [Fact]
    public void ATimeWarpNeedsAnAutomatedPlotAndAConfirmationBeforeItCostsGems()
    {
        var warp = new ShopItemData(game.Get<DataTimeWarp>(ReferenceType.TimeWarps, "timeWarps.1hour"));
        game.Gems.Set(100);
        Assert.False(warp.Buy(game.Player, confirmed: true));
        game.Plant(1, automated: true);
        Assert.False(warp.Buy(game.Player, confirmed: false));
        Assert.Equal([Page.PurchaseConfirm, Page.Shop, warp], game.Told(Message.RequestPage).Single());
        Assert.Equal(100, game.Gems.Value);

        Assert.True(warp.Buy(game.Player, confirmed: true));
        Assert.Equal((90, 6 * 3600, 0), (game.Gems.Value, game.Plot(1).IncomeReady, game.Gold.Value));
    }

    [Fact]
    public void QuickSeedsGiveTheSeedsEarnedSoFarInTheSeasonRoundedDown()
    {
        var offer = game.Offer(DataBonusesFarm.QuickSeeds);
        game.Gems.Set(100);
        game.Farm.AddGold(1.9e6);
        Assert.False(offer.EnoughMoney || offer.Buy(game.Player, confirmed: true));
        game.Farm.AddGold(1.5e7);
        Assert.True(offer.Buy(game.Player, confirmed: true));
        Assert.Equal((2, 2, 10), (game.Seeds.Value, game.Farm.SeedsTotal.Value, game.Gems.Value));
    }

    [Fact]
    public void EveryOfferOfTheListCanBeHighlighted()
    {
        var drawn = Enumerable.Range(0, 100).Select(_ =>
        {
            game.Farm.UpdatePurchaseWithPriority();
            game.Farm.UpdateGemsPurchaseWithPriority();
            return (Money: game.Farm.PurchaseWithPriority, Gems: game.Farm.PurchaseGemsWithPriority);
        }).ToList();
        Assert.Equal([0, 1, 2, 3, 4], drawn.Select(draw => draw.Money).Distinct().Order());
        Assert.Equal([0, 1, 2, 3, 4], drawn.Select(draw => draw.Gems).Distinct().Order());
    }
}
