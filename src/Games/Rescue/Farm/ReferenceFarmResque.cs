namespace Vrex.YARROWGATE;

/// <summary>Configuration of a farm: the price of a level, and the buildings.</summary>
public class ReferenceFarmResque : Reference
{
    /// <summary>Price of the next building. It grows with each one.</summary>
    [Saved] public ReferencePriceGeometryProgression Price { get; set; } = new();

    /// <summary>Buildings in the order in which they are bought. The first belongs to level 1.</summary>
    public FarmBuilding[] buildings = [];

    public ReferenceFarmResque() => type = ReferenceType.Farm;
}

/// <summary>Building of the farm, as the menu offers it.</summary>
public class FarmBuilding
{
    /// <summary>Key of the text with the building's name.</summary>
    public string name = "";
    public Picture? picture;
}

/// <summary>Configuration of all farms.</summary>
public class ReferenceFarmsResque : ReferenceList<ReferenceFarmResque>;
