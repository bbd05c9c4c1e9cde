namespace Vrex;

/// <summary>Prices that are paid together, or rewards that are given together.</summary>
public class ReferencePrices : ReferenceList<ReferencePrice>
{
    public ReferencePrices() { }

    public ReferencePrices(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Pays all prices. Pays none of them, and returns false, if the player can't afford all.</summary>
    public bool Pay(IPayer payer)
    {
        if (!items.TrueForAll(price => price.Check(payer, 1)) || !PriceSums.All(priceSum => priceSum.Check(payer, 1))) return false;
        foreach (var price in items) price.Pay(payer, null, 1);
        return true;
    }

    public override IReference? CreateItem(Dictionary<string, object?> dictionary)
    {
        var type = dictionary.Extract<string>("priceType");
        ReferencePrice? price = type switch
        {
            "price.resource" => new ReferencePriceResource(dictionary),
            "price.ads" => new ReferencePriceAds(dictionary),
            "reward.slot" => new ReferenceRewardSlot(dictionary),
            "reward.spawn" => new ReferenceRewardSpawn(dictionary),
            "reward.resource" => new ReferenceRewardResource(dictionary),
            "reward.universal" => new ReferenceRewardUniversal(dictionary),
            _ => null,
        };
        if (price is null) Log.Error($"Try create price '{type}'! Result: ");
        return price;
    }

    /// <summary>Sum of the prices in each resource. The player may be able to afford every single price, but not their sum.</summary>
    IEnumerable<PriceSum> PriceSums =>
        items.OfType<ReferencePriceResource>().GroupBy(price => (price.resourceType, price.ResourceId)).Select(prices => new PriceSum([.. prices]));

    /// <summary>Sum of several prices in the same resource.</summary>
    sealed class PriceSum : ReferencePriceResource
    {
        readonly ReferencePriceResource[] prices;

        internal PriceSum(ReferencePriceResource[] prices)
        {
            this.prices = prices;
            resourceType = prices[0].resourceType;
            ResourceId = prices[0].ResourceId;
        }

        public override double GetAmount(IPayer payer, long count) => prices.Sum(price => price.GetAmount(payer, count));
    }
}
