namespace Vrex;

/// <summary>The player's saved data: finished levels and skins.</summary>
public class ProfileSplat : ProfileBase
{
    readonly DataLevelsSplat levels = new();
    readonly DataUnitsSplat units = new();

    protected override Dictionary<string, DataCollection> GetCollections() => new(base.GetCollections()) { ["levels"] = levels, ["units"] = units };

    protected override void Loaded()
    {
        levels.SelectNextLevel();
        base.Loaded();
        SaveEachChangeOf(levels, units);
    }
}

/// <summary>The player's levels. They can be played in any order.</summary>
public class DataLevelsSplat : DataLevels
{
    /// <summary>Selects the next unfinished level. After the last one, the search continues from the first. Does nothing if all are finished.</summary>
    public void SelectNextLevel()
    {
        var unfinished = Items.Cast<DataLevel>().Where(level => !level.Completed).Select(level => level.Reference!.Order).Order().ToList();
        if (unfinished.Count > 0) Current = unfinished.FirstOrDefault(order => order >= Current, unfinished[0]);
    }
}

/// <summary>The game's configuration, with all levels and skins.</summary>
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
