namespace Vrex.YARROWGATE;

/// <summary>Configuration of a farm: the price of a level, and the buildings.</summary>
public class ReferenceFarmResque : Reference
{
    [Saved] public ReferencePriceGeometryProgression Price { get; set; } = new();

    /// <summary>Buildings in the order in which they are bought. The first belongs to level 1.</summary>
    public FarmBuilding[] buildings = [];

    public ReferenceFarmResque() => type = ReferenceType.Farm;
}

/// <summary>Name and picture of a building in the menu. The name is the key of a text.</summary>
public class FarmBuilding
{
    public string name = "";
    public Picture? picture;
}

/// <summary>Configuration of all farms.</summary>
public class ReferenceFarmsResque : ReferenceList<ReferenceFarmResque>;
