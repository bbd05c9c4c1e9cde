namespace Vrex;

/// <summary>A kind of cell.</summary>
public class ReferenceSlot : Reference
{
    public ReferenceSlot() => type = ReferenceType.Slots;
}

/// <summary>How large the board can become, and what it costs to multiply what it earned meanwhile.</summary>
public class ReferenceSlots : ReferenceList<ReferenceSlot>
{
    public const string Usual = "slots.usual";

    public long maxSlots = 15;

    /// <summary>The most units that can be on the lanes at once.</summary>
    public long maxSpawns = 10;

    /// <summary>For twice the gold earned while the game was closed.</summary>
    public ReferencePriceAds offLineEarningAdsPrice = new();

    /// <summary>For three times that gold.</summary>
    public ReferencePriceResource offLineEarningGemsPrice = new();
}
