namespace Vrex;

/// <summary>The chain of merge units.</summary>
public class ReferenceUnits : ReferenceLevels<ReferenceUnit>
{
    /// <summary>The next level of the chain: like the last one, but for all that follows from the level.</summary>
    public override Dictionary<string, object?>? NewItem()
    {
        if (items.MaxBy(unit => unit.level)?.Serialize() is not { } last) return null;
        var level = last.Extract<long>("level") + 1;
        foreach (var key in new[] { "name", "icon", "iconSlot", "iconAction", "iconHidden", "iconButton", "iconBack" }) last[key] = "";
        (last["id"], last["level"], last["levelOnUpgrade"], last["settings"]) = (ReferenceUnit.IdOf(level), level, 0L, new Settings().Serialize());
        return CreateItem(last)!.Serialize();
    }

    protected override long LevelOf(ReferenceUnit item) => item.level;
}
