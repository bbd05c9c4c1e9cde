namespace Vrex.CRESTMOLL;

/// <summary>Saved data of the duel: the weapons, of which one is in use.</summary>
public class ProfileCrestmoll : ProfileBase
{
    readonly DataWeapons weapons = new();

    protected override Dictionary<string, DataCollection> GetCollections() => new(base.GetCollections()) { ["weapons"] = weapons };

    protected override void Loaded()
    {
        base.Loaded();
        SaveEachChangeOf(weapons);
    }
}

/// <summary>Configuration of the duel: maps, weapons and ranks.</summary>
public class ReferencesContainerCrestmoll : ReferencesContainerBase
{
    public ReferenceScenes scenes = new();
    public ReferenceWeapons weapons = new();
    public ReferenceRanks ranks = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.Scenes => scenes,
        ReferenceType.Weapons => weapons,
        ReferenceType.Ranks => ranks,
        _ => base.Find(type),
    };
}
