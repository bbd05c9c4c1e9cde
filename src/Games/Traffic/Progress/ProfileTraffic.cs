namespace Vrex.TRAFFIC;

/// <summary>The player's saved data: finished levels and vehicles.</summary>
public class ProfileTraffic : ProfileBase
{
    readonly DataLevels levels = new();
    readonly DataUnitsTraffic units = new();

    protected override Dictionary<string, DataCollection> GetCollections() => new(base.GetCollections()) { ["levels"] = levels, ["units"] = units };

    protected override void Loaded()
    {
        base.Loaded();
        SaveEachChangeOf(levels, units);
    }
}

/// <summary>The game's configuration, with all levels, vehicles and advertisements.</summary>
public class ReferencesContainerTraffic : ReferencesContainerBase
{
    public ReferenceLevels levels = new();
    public ReferenceUnitsTraffic units = new();
    public ReferenceActionsADS actionsADS = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.Scenes => levels,
        ReferenceType.Units => units,
        ReferenceType.Actions => actionsADS,
        _ => base.Find(type),
    };
}
