namespace Vrex;

/// <summary>Player's data for all merge units.</summary>
public class DataUnitsMerge : DataCollection
{
    Dictionary<long, DataUnitMerge>? itemsByLevel;

    /// <summary>Called when any unit was created by merging.</summary>
    public Action? OnMerge { get; set; }

    public override ReferenceType ReferenceType => ReferenceType.Units;

    /// <summary>Player's data for the units by their level.</summary>
    public Dictionary<long, DataUnitMerge> ItemsByLevel
    {
        get
        {
            if (itemsByLevel is not null) return itemsByLevel;
            itemsByLevel = [];
            foreach (var unit in Items.OfType<DataUnitMerge>())
                if (unit.Reference is { } record) itemsByLevel[record.Level] = unit;
            return itemsByLevel;
        }
    }

    /// <summary>
    /// Highest unit that the player has obtained. The search ends at the first unit that the player never had; null if that
    /// is the first one.
    /// </summary>
    public DataUnitMerge? CurrentUnit
    {
        get
        {
            DataUnitMerge? highest = null;
            foreach (var item in Items)
            {
                if (item is not DataUnitMerge { OwnNumber: > 0, Reference: { } record } unit) break;
                if (highest is null || record.Level > highest.Reference!.Level) highest = unit;
            }
            return highest;
        }
    }

    public override Data Create(IReference record) => new DataUnitMerge(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataUnitMerge(dictionary);

    public override void Add(Data item)
    {
        base.Add(item);
        itemsByLevel = null;
        ((DataUnitMerge)item).OnMerge += () => OnMerge.InvokeSafely();
    }
}
