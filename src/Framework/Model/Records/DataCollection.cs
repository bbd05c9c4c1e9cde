using System.Globalization;

namespace Vrex;

/// <summary>Player's data for all configuration records of one type, saved in one file.</summary>
public abstract class DataCollection : ISaved
{
    /// <summary>Called after the collection or one of its items has changed. A destroyed component is removed automatically if the listener is its own method.</summary>
    public Action? OnChangedCollection { get => field = field.WithoutDestroyed(); set; }

    readonly Dictionary<string, Data> byReference = [];
    readonly Dictionary<string, Data> byId = [];
    List<Data>? itemsSorted;
    ReferenceCollection? reference;

    protected DataCollection() { }

    protected DataCollection(ReferenceCollection reference) => this.reference = reference;

    /// <summary>Type of the configuration records to which the items belong.</summary>
    public abstract ReferenceType ReferenceType { get; }

    /// <summary>Whether there are changes that are not in the file yet.</summary>
    public bool Changed { get; set; }

    public virtual List<Data> Items { get; } = [];

    /// <summary>Items in the order of their configuration records.</summary>
    public virtual List<Data> ItemsSorted => itemsSorted ??= [.. Items.OrderBy(item => item.Reference?.Order ?? long.MaxValue)];

    /// <summary>Items by the id of their configuration record.</summary>
    public IReadOnlyDictionary<string, Data> Dictionary => byReference;

    /// <summary>Items by their own id.</summary>
    public IReadOnlyDictionary<string, Data> DictionaryId => byId;

    /// <summary>Configuration records to which the items belong.</summary>
    public virtual ReferenceCollection? Reference
    {
        get => reference ??= ExtensionsBase.GetRefs<ReferenceCollection>(ReferenceType);
        set => reference = value;
    }

    /// <summary>What all items earn together per second; 0 if they earn nothing.</summary>
    public virtual double EarningPerSecond => 0;

    /// <summary>Id for the next new item. Not simply the number of items, because that id can be taken after an item was removed.</summary>
    protected string FreeId
    {
        get
        {
            var number = Items.Count;
            while (byId.ContainsKey(Text(number))) number++;
            return Text(number);
        }
    }

    public bool Contains(string referenceId) => byReference.ContainsKey(referenceId);

    /// <summary>Returns the item for a configuration record. Null with a log entry if there is none.</summary>
    public T? GetItem<T>(string referenceId) where T : class
    {
        if (byReference.TryGetValue(referenceId, out var item)) return item as T;
        Log.Warning($"'{Reference?.Type ?? ReferenceType}' data '{referenceId}' was not found!");
        return null;
    }

    /// <summary>Creates an item for a configuration record, without adding it.</summary>
    public abstract Data? Create(IReference record);

    /// <summary>Creates an item from its saved dictionary, without adding it.</summary>
    public abstract Data? Create(Dictionary<string, object?> dictionary);

    /// <summary>Creates an item for the configuration record with the given id, without adding it. Null if there is no such record.</summary>
    public virtual Data? Create(string referenceId) =>
        Reference?.GetRef<IReference>(referenceId) is { } record ? Create(record) : null;

    /// <summary>Creates and adds an item for the configuration record with the given id.</summary>
    public void Add(string referenceId)
    {
        if (Create(referenceId) is not { } item) return;
        Add(item);
        Send();
    }

    /// <summary>Adds an item. Does not notify listeners.</summary>
    public virtual void Add(Data item)
    {
        Items.Add(item);
        item.DataCollection = this;
        item.ReferenceCollection = Reference;
        byReference[item.ReferenceId] = item;
        byId[item.Id] = item;
        item.OnChangedItem += Send;
        itemsSorted = null;
    }

    /// <summary>
    /// Reads a saved item: updates the existing item with the same id, or adds a new one. Items without an id, or without a
    /// configuration record in the present version, are ignored.
    /// </summary>
    public virtual void Add(Dictionary<string, object?> dictionary)
    {
        // The saved type is ignored: every item in this file belongs to this collection.
        dictionary["type"] = (long)ReferenceType;
        if (dictionary.Extract<string>("id") is not { Length: > 0 } id) return;
        var record = Data.ReadReferenceId(dictionary);
        if (Reference?.IsKnown(record) == false) return;
        if (byId.TryGetValue(id, out var known) && known.ReferenceId == record)
        {
            known.Deserealize(dictionary);
            return;
        }
        if (Create(dictionary) is not { } item) return;
        // Two saved items have the same id but different records. Give the second a new id, so that neither reads the other's progress.
        if (known is not null) item.Id = FreeId;
        Add(item);
    }

    /// <summary>Removes the last item without notifying listeners.</summary>
    public void Remove()
    {
        if (Items is [.., var last]) Remove(last);
    }

    /// <summary>Removes an item without notifying listeners.</summary>
    public void Remove(Data item)
    {
        Items.Remove(item);
        byId.Remove(item.Id);
        byReference.Remove(item.ReferenceId);
        if (Items.FindLast(other => other.ReferenceId == item.ReferenceId) is { } other) byReference[other.ReferenceId] = other;
        item.OnChangedItem -= Send;
        itemsSorted = null;
    }

    /// <summary>Adds an item for every configuration record that has none yet, unless the configuration turns this off.</summary>
    public virtual void Init()
    {
        if (Reference is not { FullInitialize: true } records) return;
        foreach (var record in records.Items)
            if (!Contains(record.Id) && Create(record) is { } item) Add(item);
    }

    /// <summary>Marks the collection as changed and notifies listeners.</summary>
    public virtual void Send()
    {
        Changed = true;
        OnChangedCollection.InvokeSafely();
    }

    /// <summary>Loads the collection from its file.</summary>
    public virtual void Load() => ExtensionsBase.ReadFile(MonoBehaviourBase.Files?.GetFromFile(ReferenceType), Load);

    /// <summary>Writes the file if something has changed. After a failure, the next call tries again.</summary>
    public void Save()
    {
        if (Changed && MonoBehaviourBase.Files?.PutIntoFile(ReferenceType, Serialize()) == true) Changed = false;
    }

    /// <summary>Loads the collection from its dictionary form, and adds missing items.</summary>
    /// <param name="dictionary">Null for a new player, who has no file yet.</param>
    public virtual void Load(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is not null) Extract(dictionary);
        Init();
        Changed = true;
    }

    /// <summary>Loads the collection from one entry of a larger dictionary.</summary>
    public virtual void Load(string key, Dictionary<string, object?>? document) =>
        Load(document.Extract<Dictionary<string, object?>>(key));

    /// <summary>Reads the saved items and values. An item that can't be read is logged and left out.</summary>
    public virtual void Extract(Dictionary<string, object?>? dictionary)
    {
        foreach (var item in dictionary.Extract<List<object?>>("items")?.OfType<Dictionary<string, object?>>() ?? [])
            try { Add(item); }
            catch (Exception error) { Log.Error(error, this); }
        DictionarySerializer.Deserialize(this, dictionary);
    }

    void ISaved.Deserealize(Dictionary<string, object?>? dictionary) => Extract(dictionary);

    public virtual Dictionary<string, object?> Serialize()
    {
        var form = new Dictionary<string, object?> { ["items"] = Items.ConvertAll(object? (item) => item.Serialize()) };
        foreach (var (key, value) in DictionarySerializer.Serialize(this)) form[key] = value;
        return form;
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
