namespace Vrex;

/// <summary>The records of one kind. Each subclass keeps them in a typed list of its own.</summary>
public abstract class ReferenceCollection : ISaved
{
    /// <summary>Whether the player has an item for every record from the start.</summary>
    public bool FullInitialize { get; set; } = true;

    /// <summary>The kind, as long as there are no records that know it.</summary>
    public ReferenceType type;

    List<IReference>? itemsSorted;
    Dictionary<string, IReference>? itemsDict;

    protected ReferenceCollection() { }

    protected ReferenceCollection(Dictionary<string, object?>? dictionary) => Deserealize(dictionary);

    /// <summary>A list of its own: changes to it reach the collection only through <see cref="Save"/>.</summary>
    public abstract List<IReference> Items { get; }

    public virtual List<IReference> ItemsSorted => itemsSorted ??= [.. Items.OrderBy(item => item.Order)];

    /// <summary>By id; of two records with the same one the later counts.</summary>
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

    public T? GetRef<T>(string id) where T : class
    {
        if (ItemsDict.TryGetValue(id, out var item)) return (T)item;
        Log.Error($"Can't find resource: '{id}'");
        return null;
    }

    /// <summary>Whether a saved id still stands for something. Without any record the configuration is broken, and not the player's progress.</summary>
    public bool IsKnown(string id)
    {
        if (ItemsDict.Count == 0 || ItemsDict.ContainsKey(id)) return true;
        Log.Warning($"There is no '{id}' any more among the {Type}");
        return false;
    }

    /// <summary>Replaces the records. Whoever overrides this calls the base, which forgets the old order and index.</summary>
    public virtual void Save(List<IReference> items) => ClearCache();

    /// <summary>The record of that dictionary form, or none if it is of no kind that can stand here.</summary>
    public abstract IReference? CreateItem(Dictionary<string, object?> dictionary);

    /// <summary>The form of a new record like the last one.</summary>
    public virtual Dictionary<string, object?>? NewItem() =>
        Items is [.., var last] ? CreateItem(last.Serialize())?.Serialize() : null;

    /// <summary>Fills the record with the same id, or adds one. Those without an id are all different.</summary>
    public void Update(Dictionary<string, object?> item)
    {
        if (item.Extract<string>("id") is { Length: > 0 } id && ItemsDict.TryGetValue(id, out var known)) known.Deserealize(item);
        else if (CreateItem(item) is { } created) Save([.. Items, created]);
        ClearCache();
    }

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

    /// <summary>Lets go of what was made from the records before they changed.</summary>
    protected virtual void ClearCache()
    {
        itemsSorted = null;
        itemsDict = null;
    }
}
