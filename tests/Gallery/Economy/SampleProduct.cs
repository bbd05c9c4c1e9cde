using Vrex;

namespace Gallery;

/// <summary>Product of the sample shop, with any kinds of price and one reward.</summary>
public sealed class SampleProduct
{
    public string name = "";

    /// <summary>The prices, which are all paid together.</summary>
    public List<ReferencePrice> prices = [];
    public ReferenceRewardUniversal reward = new();
}
