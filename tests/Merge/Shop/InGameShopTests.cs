namespace Merge.Tests.Shop;

public sealed class InGameShopTests : IDisposable
{
    readonly MergeGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void EachPurchaseRaisesThePriceOfTheShip()
    {
        game.Gold.Set(250);
        game.Buy(1);
        game.Buy(1, fastBuy: false);
        Assert.Equal([1, -1, 0, 0], game.Cells);
        Assert.Equal(250 - 100 - 107, game.Gold.Value);

        game.Buy(1);
        Assert.Equal([1, -1, 0, 0], game.Cells);
        Assert.Equal(43, game.Gold.Value);
        Assert.Equal(["Can't buy unit!"], game.Errors);
    }

    [Fact]
    public void BuyingOnAFullBoardCostsNothing()
    {
        game.Place(1, 2, 3, 4);
        game.Buy(1);
        Assert.Equal((100, 0), (game.Gold.Value, game.Unit(1).BuyNumber));
        Assert.Equal(["Can't get free slot!"], game.Errors);
    }

    /// <summary>A ship costs gems at first, one ad after the first ship two levels above it, and gold after the first ship three levels above it.</summary>
    [Theory]
    [InlineData("priceInGems", new[] { 1L, 2, 3 })]
    [InlineData("priceAds", new[] { 1L, 2, 3, 4 })]
    [InlineData("priceInGems", new[] { 1L, 2, 3, 4, 4 })]
    [InlineData("price", new[] { 1L, 2, 3, 4, 4, 5 })]
    public void TheCurrencyOfAShipChangesWithTheProgress(string price, long[] owned)
    {
        Ads.TakeOver();
        game.Board.IncrementSlots(11);
        game.Place(owned);
        Assert.Equal("units.ship002." + price, game.Unit(2).Reference!.GetPrice(game.Player).Id);
    }

    [Fact]
    public void AShipForAnAdIsDeliveredOnceTheAdIsOverAndACellIsFree()
    {
        var ads = Ads.TakeOver();
        game.Place(1, 3, 4);
        game.Buy(2);
        ads.End!(false);
        Assert.Equal([1, 3, 4, 0], game.Cells);

        game.Buy(2);
        Assert.Equal([1, 3, 4, 0], game.Cells);
        game.Cell(3).SetUnit(game.Unit(1).ReferenceId, UnitAction.Generated);
        ads.End!(true);
        Assert.Equal([1, 3, 4, -1], game.Cells);

        game.Return();
        game.Cell(1).SetUnit("", UnitAction.Removed);
        Assert.Equal([1, -2, 4, -1], game.Cells);
        game.Cell(0).SetUnit("", UnitAction.Removed);
        Assert.Equal([0, -2, 4, -1], game.Cells);
    }

    [Theory]
    [InlineData(7, false, true)]
    [InlineData(6, false, false)]
    [InlineData(7, true, false)]
    public void AnUpgradeIsOfferedOnlyForOneOfTheBestShipsFromTheShop(long level, bool fastBuy, bool offered)
    {
        Ads.TakeOver();
        game.Board.IncrementSlots(11);
        game.Place(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12);
        game.Gold.Set(1e12);
        for (var again = 0; again < 2; again++) game.Cell(12).SetUnit(game.Unit(9).ReferenceId, UnitAction.Merged);
        game.Cell(12).SetUnit("", UnitAction.Removed);
        game.Buy(level, fastBuy);
        Assert.Equal(offered, game.Heard.Exists(heard => heard.Message == Message.RequestPage && heard.Parameters.Get<Page>(0) == Page.UnitFreeUpgrade));
    }

    [Theory]
    [InlineData(true, 3, true)]
    [InlineData(true, 0, false)]
    [InlineData(false, 3, true)]
    [InlineData(false, 2, false)]
    public void AShipIsUpgradedForAnAdOrGems(bool ad, double gems, bool raised)
    {
        var ads = Ads.TakeOver();
        game.Place(4);
        game.Gems.Set(gems);
        var answers = new List<bool>();
        game.Unit(4).LevelUp(game.Player, game.Cell(0), ad, answers.Add);
        ads.End?.Invoke(raised);
        Assert.Equal(raised ? -5 : 4, game.Cells.First());
        Assert.Equal(ad ? [raised] : [], answers);
        Assert.Equal(ad || !raised ? gems : 0, game.Gems.Value);
    }

    [Fact]
    public void ALastingUpgradeIsBoughtOnlyIfItCanBePaid()
    {
        game.Resource("premium").Set(1);
        for (var time = 0; time < 2; time++) Tell(Message.ItemShopBuy, ReferenceType.PermatentBonuses, "permanentBonuses.trackEarning");
        Assert.Equal((0, 1), (game.Resource("premium").Value, game.Get<DataPermanentBonus>(ReferenceType.PermatentBonuses, "permanentBonuses.trackEarning").Grade));
        Assert.Equal(["Can't buy dataPermanentBonus: permanentBonuses.trackEarning"], game.Errors);
        Assert.Equal(1.05, game.Unit(5).EarningPerSecond / 84, 0.001);
    }
}
