namespace Vrex;

/// <summary>Records that are the levels of something: grades of a bonus or a quest, units that merge.</summary>
public abstract class ReferenceLevels<T> : ReferenceList<T> where T : class, IReference
{
    Dictionary<long, T>? itemsByLevel;

    protected ReferenceLevels() { }

    protected ReferenceLevels(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Of two records of one level the later counts.</summary>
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

    protected abstract long LevelOf(T item);

    protected override void ClearCache()
    {
        base.ClearCache();
        itemsByLevel = null;
    }
}
