using Vrex;

namespace Framework.Tests.Model.Economy;

public sealed class ActionsTests : IDisposable
{
    readonly Market market = new();

    public void Dispose() => market.Dispose();

    static ReferenceAction Offer(string id, ReferencePriceResource price, ReferenceType type, string goods, double amount)
    {
        price.category = "shop";
        price.id = id;
        return new() { id = id, price = price, reward = { id = id, category = "shop", resourceType = type, ResourceId = goods, amount = amount } };
    }

    static ReferenceAction[] Offers =>
    [
        Offer("gems", new() { ResourceId = "resources.gold", amount = 17 }, ReferenceType.Resources, "resources.gems", 3),
        Offer("gold", new() { ResourceId = "resources.gems", amount = 2.5, round = 1 }, ReferenceType.Resources, "resources.gold", 12),
        Offer("number", new ReferencePriceGeometryProgression { ResourceId = "resources.gold", amount = 1, q = 1.1, dependenceReferenceType = ReferenceType.Longs, dependenceReferenceId = "longs.bought" }, ReferenceType.Longs, "longs.bought", 1),
        Offer("nothing", new() { ResourceId = "resources.gold", amount = 1 }, ReferenceType.Resources, "resources.gone", 1),
        Offer("free", new() { ResourceId = "resources.gone", amount = 1 }, ReferenceType.Resources, "resources.gold", 1),
    ];

    [Fact]
    public void BuyingAnOfferTakesItsPriceAndGivesItsRewardOrDoesNothing()
    {
        var random = new Random(1);
        var bought = new HashSet<string>();
        var refused = 0;
        for (var time = 0; time < 1000; time++)
        {
            var offer = Offers[random.Next(Offers.Length)];
            var gold = market.Gold.Value;
            var gems = market.Gems.Value;
            var number = market.Bought.Value;
            var cost = offer.price.GetAmount(market.Player, 1);
            if (new DataAction("0", offer).Buy(market.Player))
            {
                bought.Add(offer.Id);
                (gold, gems, number) = offer.Id switch
                {
                    "gems" => (gold - cost, gems + 3, number),
                    "gold" => (gold + 12, gems - cost, number),
                    _ => (gold - cost, gems, number + 1),
                };
            }
            else
            {
                refused++;
            }

            Assert.Equal((gold, gems, number), (market.Gold.Value, market.Gems.Value, market.Bought.Value));
            Assert.InRange(gold, 0, double.MaxValue);
            Assert.InRange(gems, 0, double.MaxValue);
            if (time % 50 == 0) market.Restart();
            if (gold + gems < 20) market.Gold.Increment(50);
        }
        Assert.Equal(["gems", "gold", "number"], bought.Order());
        Assert.InRange(refused, 400, 900);
    }
}
