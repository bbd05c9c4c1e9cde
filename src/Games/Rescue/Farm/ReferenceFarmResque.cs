namespace Vrex.YARROWGATE;

/// <summary>A farm, with the price of its next level.</summary>
public class ReferenceFarmResque : Reference
{
    [Saved] public ReferencePriceGeometryProgression Price { get; set; } = new();

    /// <summary>What can be bought, for the levels from 1 on.</summary>
    public FarmBuilding[] buildings = [];

    public ReferenceFarmResque() => type = ReferenceType.Farm;
}

/// <summary>A building as the menu offers it: the key of its name, and its picture.</summary>
public class FarmBuilding
{
    public string name = "";
    public Picture? picture;
}

/// <summary>All farms.</summary>
public class ReferenceFarmsResque : ReferenceList<ReferenceFarmResque>;
