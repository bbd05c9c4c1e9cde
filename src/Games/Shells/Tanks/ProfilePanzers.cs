namespace Vrex;

/// <summary>The profile of a tank game that is yet to be made: only what every game keeps.</summary>
public class ProfilePanzers : ProfileBase;

/// <summary>The tank game's configuration: its maps and its ranks.</summary>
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
