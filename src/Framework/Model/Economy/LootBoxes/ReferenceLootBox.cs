namespace Vrex;

/// <summary>Loot box that gives one random reward. It opens for a price, or from time to time for an ad.</summary>
public class ReferenceLootBox : Reference
{
    public ReferencePriceResource price = new();
    public ReferencePriceAds adsPrice = new();
    public ReferenceRewardsWeight rewards = new();

    /// <summary>Time until another opening for an ad becomes available.</summary>
    public RequirementTimeResource resourceTimer = new();

    /// <summary>Maximum number of openings for ads that can accumulate.</summary>
    public double maxADS = 3;

    public ReferenceLootBox() => type = ReferenceType.LootBox;
}

/// <summary>All loot boxes of a game.</summary>
public class ReferenceLootBoxes : ReferenceList<ReferenceLootBox>;
