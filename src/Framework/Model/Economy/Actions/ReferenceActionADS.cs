/*
 * Narrows the price of an offer to an ad, so callers get ReferencePriceAds without a cast.
 */
namespace Vrex;

/// <summary>An offer for watching an ad.</summary>
public class ReferenceActionADS : ReferenceActionBase
{
    public ReferencePriceAds price = new();

    public ReferenceActionADS() { }

    public ReferenceActionADS(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferencePriceAds Price => price;
}
