using Vrex;

namespace Framework.Tests.Model.Economy;

public sealed class PricesTests : IDisposable
{
    readonly Market market = new();

    public void Dispose() => market.Dispose();

    static ReferencePriceResource Gold(double amount) => new() { id = "price", ResourceId = "resources.gold", amount = amount, category = "shop" };

    static T Growing<T>(T price) where T : ReferencePriceDependence
    {
        price.id = "price";
        price.ResourceId = "resources.gold";
        price.category = "shop";
        price.dependenceReferenceType = ReferenceType.Longs;
        price.dependenceReferenceId = "longs.bought";
        return price;
    }

    /// <summary>Prices, and what successive purchases cost a player with 100 gold. The last one is too expensive.</summary>
    public static TheoryData<string, Func<ReferencePrice>, double[]> Lives => new()
    {
        { "fixed", () => Gold(40), [40, 40, 40] },
        { "half to even", () => Gold(32.5), [32, 32, 32, 32] },
        { "discount", () => new ReferencePriceResource(Gold(50).Serialize()) { discountId = "bonuses.discount" }, [45, 45, 45] },
        { "table", () => Growing(new ReferencePriceTable { amounts = [20, 30] }), [20, 30, 30, 30] },
        { "growing", () => Growing(new ReferencePriceGeometryProgression { amount = 10, q = 2 }), [10, 20, 40, 80] },
    };

    [Theory]
    [MemberData(nameof(Lives), DisableDiscoveryEnumeration = true)]
    public void APriceIsPaidUntilThereIsNotEnoughGold(string kind, Func<ReferencePrice> make, double[] amounts)
    {
        var left = 100.0;
        foreach (var amount in amounts[..^1])
        {
            Assert.True(make().Pay(market.Player, null, 1), kind);
            Assert.Equal(left -= amount, market.Gold.Value);
            market.Bought.Increment(1);
            market.Restart();
        }

        Assert.Equal(amounts[^1], make().GetAmount(market.Player, 1));
        Assert.False(make().Pay(market.Player, null, 1));
        Assert.Equal(left, market.Gold.Value);
        Assert.Equal(amounts[..^1].Select(amount => ("soft_currency", amount)), market.Events);
        Assert.Empty(market.Errors);
    }

    [Fact]
    public void BuyingSeveralAtAGrowingPriceCostsTheSumOfTheSinglePrices()
    {
        market.Bought.Set(3);
        var price = Growing(new ReferencePriceGeometryProgression { amount = 2, q = 1.5 });
        Assert.Equal([0, 7, 17, 32, 55, 89, 140], Enumerable.Range(0, 7).Select(count => price.GetAmount(market.Player, count)));
        Assert.Equal(5, price.GetMaximumCount(market.Player));

        Assert.False(price.Pay(market.Player, null, 6));
        Assert.True(price.Pay(market.Player, null, 5));
        Assert.Equal(11, market.Gold.Value);
    }

    [Theory, InlineData(1.07, 2, 104), InlineData(1.01, 200, 31_580), InlineData(1, 200, 10_000)]
    public void TheSumOfAGrowingPriceIsRoundedOnce(double q, long count, double sum) =>
        Assert.Equal(sum, Growing(new ReferencePriceGeometryProgression { amount = 50, q = q }).GetAmount(market.Player, count));

    [Fact]
    public void AnAdCanBeWatchedAgainAfterAPause()
    {
        var outcomes = new List<bool>();
        bool Watch(string id = "resources.ads") =>
            new ReferencePriceAds { ResourceId = id, amount = -1, requirement = { timeResource = "resources.adTime" } }.Pay(market.Player, outcomes.Add, 1);

        Assert.True(Watch());
        Assert.Empty(outcomes);
        market.Ads.End!(true);
        Assert.False(Watch());
        market.Restart(after: 15);
        Assert.False(Watch());
        market.Restart(after: 0.1);
        market.Ads.Available = false;
        Assert.False(Watch());
        market.Ads.Available = true;
        Assert.True(Watch(id: ""));
        market.Ads.End!(false);

        Assert.Equal([true, false, false, false, false], outcomes);
        Assert.Equal(1, market.Resource("resources.ads").Value);
        Assert.Empty(market.Errors);
    }

    [Theory]
    [InlineData(60, 40, true)]
    [InlineData(60, 41, false)]
    [InlineData(101, 0, false)]
    public void AListOfPricesIsPaidCompletelyOrNotAtAll(double first, double second, bool paid)
    {
        var prices = new ReferencePrices { items = [Gold(first), new ReferencePriceResource { ResourceId = "resources.gems", amount = 4, category = "shop" }, Gold(second)] };
        Assert.Equal(paid, prices.Pay(market.Player));
        Assert.Equal(paid ? (0, 6) : (100, 10), (market.Gold.Value, market.Gems.Value));
    }

    [Fact]
    public void APriceInUnitsIsTakenFromTheBoard()
    {
        foreach (var slot in market.Board.Items.OfType<DataSlot>().Take(3)) slot.SetUnit("units.one", UnitAction.BoughtFast);
        var price = new ReferencePriceResource { resourceType = ReferenceType.Units, ResourceId = "units.one", amount = 2 };

        Assert.Equal("3/2", price.GetAmountString(market.Player));
        Assert.True(price.Pay(market.Player, null, 1));
        Assert.Equal("1/2", price.GetAmountString(market.Player));
        Assert.False(price.Pay(market.Player, null, 1));
        Assert.Equal(["", "", "units.one", ""], market.Board.Items.Select(slot => ((DataSlot)slot).UnitId));
    }

    [Fact]
    public void AListOfPricesIsReadBackFromItsDictionary()
    {
        var prices = new ReferencePrices
        {
            items =
            [
                Gold(5),
                new ReferencePriceAds { id = "ad", placementId = "shop", requirement = { seconds = 60 } },
                new ReferenceRewardSlot { id = "slot", amount = 1 },
                new ReferenceRewardSpawn { id = "spawn", amount = 1 },
                new ReferenceRewardResource { id = "gift", ResourceId = "resources.gold", amount = 3 },
                new ReferenceRewardUniversal { id = "double", ResourceId = "resources.gold", amount = 2, rewardType = RRUType.Multiplication },
                new ReferencePriceGeometryProgression { id = "growing" },
            ],
        };
        var text = JsonHelper.ToJSON(prices.Serialize());
        var copy = new ReferencePrices(JsonHelper.FromJSON(text));

        Assert.Equal(["Try create price 'price.resource.geometryProgression'! Result: "], market.Errors);
        prices.items.RemoveAt(6);
        Assert.Equal(JsonHelper.ToJSON(prices.Serialize()), JsonHelper.ToJSON(copy.Serialize()));
    }

    [Fact]
    public void CheckingAPriceAllocatesNoMemory()
    {
        ReferencePrice[] prices =
        [
            Gold(40),
            new ReferencePriceResource { ResourceId = "resources.gold", amount = 40, discountId = "bonuses.discount" },
            new ReferencePriceResource { resourceType = ReferenceType.Units, ResourceId = "units.one", amount = 2 },
            Growing(new ReferencePriceTable { amounts = [20, 30] }),
            Growing(new ReferencePriceGeometryProgression { amount = 10, q = 2 }),
            new ReferencePriceAds { requirement = { timeResource = "resources.adTime" } },
        ];
        void Ask()
        {
            foreach (var price in prices) price.Check(market.Player, 1);
        }

        Ask();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var time = 0; time < 100; time++) Ask();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
