namespace Vrex;

/// <summary>A boost that runs for a while.</summary>
public class ReferenceTimeBonus : Reference
{
    public ReferencePriceResource price = new();
    public ReferencePriceAds adsPrice = new();

    /// <summary>
    /// What it gives. The duration, in seconds, is how much one purchase adds; its upper bound is the most that can be
    /// left to run.
    /// </summary>
    public Settings settings = new();

    public ReferenceTimeBonus() => type = ReferenceType.TimeBonuses;
}
