namespace Vrex;

/// <summary>What the player has: the levels that are painted, and the skins.</summary>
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

/// <summary>The mazes, which can be painted in any order.</summary>
public class DataLevelsSplat : DataLevels
{
    /// <summary>Passes over what is painted already, for as long as there is a white one, and begins anew after the last.</summary>
    public void SelectNextLevel()
    {
        var white = Items.Cast<DataLevel>().Where(level => !level.Completed).Select(level => level.Reference!.Order).Order().ToList();
        if (white.Count > 0) Current = white.FirstOrDefault(order => order >= Current, white[0]);
    }
}

/// <summary>The configuration: the levels and the skins that there are.</summary>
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
