using Vrex;

namespace Gallery;

/// <summary>Something for sale: any kind of price, and what is given for it.</summary>
public sealed class SampleProduct
{
    public string name = "";

    /// <summary>All are paid together.</summary>
    public List<ReferencePrice> prices = [];
    public ReferenceRewardUniversal reward = new();
}
