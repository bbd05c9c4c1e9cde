namespace Vrex;

/// <summary>A box of which chance picks one reward. It is opened for a price, or for an ad once in a while.</summary>
public class ReferenceLootBox : Reference
{
    public ReferencePriceResource price = new();
    public ReferencePriceAds adsPrice = new();
    public ReferenceRewardsWeight rewards = new();

    /// <summary>Brings one opening for an ad each time it runs out.</summary>
    public RequirementTimeResource resourceTimer = new();

    /// <summary>As many openings for ads can wait.</summary>
    public double maxADS = 3;

    public ReferenceLootBox() => type = ReferenceType.LootBox;
}

/// <summary>All boxes of the game.</summary>
public class ReferenceLootBoxes : ReferenceList<ReferenceLootBox>;
