namespace Vrex;

/// <summary>Saved data of a tank game that does not exist yet. Contains only the common collections.</summary>
public class ProfilePanzers : ProfileBase;

/// <summary>Configuration of the tank game: its maps and ranks.</summary>
public class ReferencesContainerPanzers : ReferencesContainerBase
{
    public ReferenceScenes scenes = new();
    public ReferenceRanks ranks = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.Ranks => ranks,
        ReferenceType.Scenes => scenes,
        _ => base.Find(type),
    };
}
