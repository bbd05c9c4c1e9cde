namespace Vrex.PILVANE;

/// <summary>What the player has of the weapons, the enemies and the levels.</summary>
public class ProfilePilvane : ProfileBase
{
    readonly DataWeaponsPilvane weapons = new();
    readonly DataUnitsPilvane units = new();
    readonly DataLevelsPilvane scenes = new();

    protected override Dictionary<string, DataCollection> GetCollections() =>
        new(base.GetCollections()) { ["weapons"] = weapons, ["units"] = units, ["scenes"] = scenes };
}

/// <summary>The configuration: the weapons, the enemies and the levels.</summary>
public class ReferencesContainerPilvane : ReferencesContainerBase
{
    public ReferenceWeaponsPilvane weapons = new();
    public ReferenceUnitsPilvane units = new();
    public ReferenceLevelsPilvane scenes = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.Weapons => weapons,
        ReferenceType.Units => units,
        ReferenceType.Scenes => scenes,
        _ => base.Find(type),
    };
}
