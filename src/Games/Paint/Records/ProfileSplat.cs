namespace Vrex;

/// <summary>What the player has: the levels that are painted, and the skins.</summary>
public class ProfileSplat : ProfileBase
{
    readonly DataLevels levels = new();
    readonly DataUnitsSplat units = new();

    protected override Dictionary<string, DataCollection> GetCollections() => new(base.GetCollections()) { ["levels"] = levels, ["units"] = units };
}

/// <summary>The configuration: the levels and the skins that there are.</summary>
public class ReferencesContainerSplat : ReferencesContainerBase
{
    public ReferenceLevels levels = new();
    public ReferenceUnitsSplat units = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.Scenes => levels,
        ReferenceType.Units => units,
        _ => base.Find(type),
    };
}
