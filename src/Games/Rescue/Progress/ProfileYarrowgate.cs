namespace Vrex.YARROWGATE;

/// <summary>Saved data of the rescue game: finished levels and the farm.</summary>
public class ProfileYarrowgate : ProfileBase
{
    readonly DataLevels levels = new();
    readonly DataFarmsResque farms = new();

    protected override Dictionary<string, DataCollection> GetCollections() => new(base.GetCollections()) { ["levels"] = levels, ["farms"] = farms };

    protected override void Loaded()
    {
        DrawPlayerId();
        base.Loaded();
        SaveEachChangeOf(levels, farms);
    }
}

/// <summary>Configuration of the rescue game.</summary>
public class ReferencesContainerYarrowgate : ReferencesContainerBase
{
    public ReferenceLevels levels = new();
    public ReferenceFarmsResque farms = new();
    public ReferenceActionsADS advertisements = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.Farm => farms,
        ReferenceType.Scenes => levels,
        ReferenceType.Actions => advertisements,
        _ => base.Find(type),
    };
}
