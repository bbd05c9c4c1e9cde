namespace Vrex;

/// <summary>Saved data of the game: the chosen kind of cube. The built cubes are not saved.</summary>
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

/// <summary>Configuration of the game: the kinds of cubes.</summary>
public class ReferencesContainerCraft : ReferencesContainerBase
{
    public ReferenceCubes cubes = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type == ReferenceType.Cubes ? cubes : base.Find(type);
}
