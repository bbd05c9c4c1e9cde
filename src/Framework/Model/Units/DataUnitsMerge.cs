namespace Vrex;

/// <summary>What the player has had of all merge units.</summary>
public class DataUnitsMerge : DataCollection
{
    Dictionary<long, DataUnitMerge>? itemsByLevel;

    /// <summary>Called when any unit comes from a merge.</summary>
    public Action? OnMerge { get; set; }

    public override ReferenceType ReferenceType => ReferenceType.Units;

    /// <summary>By the level of their records.</summary>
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

    /// <summary>The highest one up to the first that the player has never had. Without the first one there is none.</summary>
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
