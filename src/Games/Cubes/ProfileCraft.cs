namespace Vrex;

/// <summary>What the player has: the chosen kind of cube, but not what was built.</summary>
public class ProfileCraft : ProfileBase
{
    readonly DataCubes cubes = new();

    protected override Dictionary<string, DataCollection> GetCollections() => new(base.GetCollections()) { ["cubes"] = cubes };

    protected override void Loaded()
    {
        base.Loaded();
        SaveEachChangeOf(cubes);
    }
}

/// <summary>The configuration: the kinds of cube.</summary>
public class ReferencesContainerCraft : ReferencesContainerBase
{
    public ReferenceCubes cubes = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type == ReferenceType.Cubes ? cubes : base.Find(type);
}
