namespace Vrex;

/// <summary>Configuration records of one type. Subclasses store them in a typed list.</summary>
public abstract class ReferenceCollection : ISaved
{
    /// <summary>Whether every player gets data for all records at the start.</summary>
    public bool FullInitialize { get; set; } = true;

    /// <summary>Type of the records. Only used while the collection is empty.</summary>
    public ReferenceType type;

    List<IReference>? itemsSorted;
    Dictionary<string, IReference>? itemsDict;

    protected ReferenceCollection() { }

    protected ReferenceCollection(Dictionary<string, object?>? dictionary) => Deserealize(dictionary);

    /// <summary>Copy of the list of records. To change the collection, call <see cref="Save"/>.</summary>
    public abstract List<IReference> Items { get; }

    /// <summary>Records sorted by their order.</summary>
    public virtual List<IReference> ItemsSorted => itemsSorted ??= [.. Items.OrderBy(item => item.Order)];

    /// <summary>Records by id. If two records have the same id, the last one wins.</summary>
    public Dictionary<string, IReference> ItemsDict
    {
        get
        {
            if (itemsDict is not null) return itemsDict;
            itemsDict = [];
            foreach (var item in Items) itemsDict[item.Id] = item;
            return itemsDict;
        }
    }

    public virtual ReferenceType Type => Items is [var first, ..] ? first.Type : type;

    /// <summary>Returns the record with an id. Null with a log entry if there is none.</summary>
    public T? GetRef<T>(string id) where T : class
    {
        if (ItemsDict.TryGetValue(id, out var item)) return (T)item;
        if (Lacks(id)) Log.Error($"Can't find resource: '{id}'");
        return null;
    }

    /// <summary>Whether an id is wrong. False if there are no records because their file is broken, which has been logged.</summary>
    internal bool Lacks(string id) => !ItemsDict.ContainsKey(id) && (ItemsDict.Count > 0 || !Resources.HasBrokenJson);

    /// <summary>
    /// Returns whether the record of a saved item still exists. Also true if there are no records at all, so that broken
    /// configuration does not delete the player's progress.
    /// </summary>
    public bool IsKnown(string id)
    {
        if (ItemsDict.Count == 0 || ItemsDict.ContainsKey(id)) return true;
        Log.Warning($"There is no '{id}' any more among the {Type}");
        return false;
    }

    /// <summary>Replaces all records. Subclasses must call the base method, which clears the cached lists.</summary>
    public virtual void Save(List<IReference> items) => ClearCache();

    /// <summary>Creates a record from its dictionary form, without adding it. Null if the collection can't contain such a record.</summary>
    public abstract IReference? CreateItem(Dictionary<string, object?> dictionary);

    /// <summary>Returns the dictionary form for a new record, based on the last one. Null if the collection is empty.</summary>
    public virtual Dictionary<string, object?>? NewItem() =>
        Items is [.., var last] ? CreateItem(last.Serialize())?.Serialize() : null;

    /// <summary>Updates the record with the same id, or adds a new one. Records without an id are always added.</summary>
    public void Update(Dictionary<string, object?> item)
    {
        if (item.Extract<string>("id") is { Length: > 0 } id && ItemsDict.TryGetValue(id, out var known)) known.Deserealize(item);
        else if (CreateItem(item) is { } created) Save([.. Items, created]);
        ClearCache();
    }

    /// <summary>Removes the last record with this id.</summary>
    public void Remove(string id)
    {
        var items = Items;
        var last = items.FindLastIndex(item => item.Id == id);
        if (last >= 0) items.RemoveAt(last);
        Save(items);
        ClearCache();
    }

    public virtual Dictionary<string, object?> Serialize() => new()
    {
        ["items"] = Items.ConvertAll<object?>(item => item.Serialize()),
        ["type"] = (long)Type,
    };

    public virtual void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary.Extract<List<object?>>("items") is { } items)
            foreach (var item in items.OfType<Dictionary<string, object?>>()) Update(item);
        else Log.Error("itemsData == null");
        type = (ReferenceType)dictionary.Extract<long>("type");
    }

    /// <summary>Clears everything that was calculated from the records. Called after each change.</summary>
    protected virtual void ClearCache()
    {
        itemsSorted = null;
        itemsDict = null;
    }
}
