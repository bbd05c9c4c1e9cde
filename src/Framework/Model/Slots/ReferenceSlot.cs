namespace Vrex;

/// <summary>Type of cell on the merge board.</summary>
public class ReferenceSlot : Reference
{
    public ReferenceSlot() => type = ReferenceType.Slots;
}

/// <summary>Limits of the merge board, and prices for multiplying the gold that was earned while the game was closed.</summary>
public class ReferenceSlots : ReferenceList<ReferenceSlot>
{
    /// <summary>Id of the usual type of cell.</summary>
    public const string Usual = "slots.usual";

    /// <summary>Maximum number of cells on the board.</summary>
    public long maxSlots = 15;

    /// <summary>Maximum number of units on the lanes at once.</summary>
    public long maxSpawns = 10;

    /// <summary>Ad for getting twice the gold that was earned while the game was closed.</summary>
    public ReferencePriceAds offLineEarningAdsPrice = new();

    /// <summary>Price for getting three times the gold that was earned while the game was closed.</summary>
    public ReferencePriceResource offLineEarningGemsPrice = new();
}
