/*
 * Registers the game's three collections with its profile by string key and with its configuration
 * by reference type, each on top of what the base class supplies.
 */
namespace Vrex.PILVANE;

/// <summary>Saved data of the game: weapons, enemies and levels.</summary>
public class ProfilePilvane : ProfileBase
{
    readonly DataWeaponsPilvane weapons = new();
    readonly DataUnitsPilvane units = new();
    readonly DataLevelsPilvane scenes = new();

    /// <summary>
    /// Copies the base dictionary, then sets by indexer, so a key the base already uses is replaced
    /// instead of throwing.
    /// </summary>
    protected override Dictionary<string, DataCollection> GetCollections() =>
        new(base.GetCollections()) { ["weapons"] = weapons, ["units"] = units, ["scenes"] = scenes };
}

/// <summary>Configuration of the game: weapons, enemies and levels.</summary>
public class ReferencesContainerPilvane : ReferencesContainerBase
{
    public ReferenceWeaponsPilvane weapons = new();
    public ReferenceUnitsPilvane units = new();
    public ReferenceLevelsPilvane scenes = new();

    /// <summary>
    /// These three types are matched before the base is asked; the result can be null.
    /// </summary>
    protected override ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.Weapons => weapons,
        ReferenceType.Units => units,
        ReferenceType.Scenes => scenes,
        _ => base.Find(type),
    };
}
