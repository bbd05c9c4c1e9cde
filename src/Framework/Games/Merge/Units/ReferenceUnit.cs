namespace Vrex;

/// <summary>One level of the chain of merge units.</summary>
public class ReferenceUnit : Reference
{
    /// <summary>Counted from 1.</summary>
    public long level;

    /// <summary>The picture of a unit that the player has not had yet.</summary>
    public string iconHidden = "";

    /// <summary>Its speed on a lane, and the gold that it earns in a second at speed 1.</summary>
    public Settings settings = new();

    /// <summary>In gold, growing with the number bought.</summary>
    public ReferencePriceGeometryProgression price = new();
    public ReferencePriceAds priceAds = new();
    public ReferencePriceResource priceInGems = new();

    public RequirementUnitLevel requirementGoldPrice = new();
    public RequirementUnitLevelEqual requirementAdsPriceUnit = new();

    public ReferenceUnit() => type = ReferenceType.Units;

    /// <summary>What a unit costs now: an ad while that is on offer, gold once the player has come so far, gems before.</summary>
    public IPrice GetPrice(IPayer payer)
    {
        if (requirementAdsPriceUnit.Check(payer) && priceAds.Check(payer, 1)) return priceAds;
        return requirementGoldPrice.Check(payer) ? price : priceInGems;
    }
}
