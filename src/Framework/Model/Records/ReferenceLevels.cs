namespace Vrex;

/// <summary>Collection of records with levels, such as the grades of a bonus or units that merge.</summary>
public abstract class ReferenceLevels<T> : ReferenceList<T> where T : class, IReference
{
    Dictionary<long, T>? itemsByLevel;

    protected ReferenceLevels() { }

    protected ReferenceLevels(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Records by level. If two records have the same level, the last one wins.</summary>
    public Dictionary<long, T> ItemsByLevel
    {
        get
        {
            if (itemsByLevel is not null) return itemsByLevel;
            itemsByLevel = [];
            foreach (var item in items) itemsByLevel[LevelOf(item)] = item;
            return itemsByLevel;
        }
    }

    /// <summary>Returns the level of a record.</summary>
    protected abstract long LevelOf(T item);

    protected override void ClearCache()
    {
        base.ClearCache();
        itemsByLevel = null;
    }
}
