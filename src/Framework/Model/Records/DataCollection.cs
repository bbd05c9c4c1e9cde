using System.Globalization;

namespace Vrex;

/// <summary>What the player has of all records of one kind.</summary>
public abstract class DataCollection : ISaved
{
    public Action? OnChangedCollection;

    readonly Dictionary<string, Data> byReference = [];
    readonly Dictionary<string, Data> byId = [];
    List<Data>? itemsSorted;
    ReferenceCollection? reference;

    protected DataCollection() { }

    protected DataCollection(ReferenceCollection reference) => this.reference = reference;

    public abstract ReferenceType ReferenceType { get; }

    /// <summary>Whether there is something that the file does not know yet.</summary>
    public bool Changed { get; set; }

    public virtual List<Data> Items { get; } = [];

    /// <summary>In the order of their records.</summary>
    public virtual List<Data> ItemsSorted => itemsSorted ??= [.. Items.OrderBy(item => item.Reference?.Order ?? long.MaxValue)];

    /// <summary>By the id of the record.</summary>
    public IReadOnlyDictionary<string, Data> Dictionary => byReference;

    /// <summary>By the item's own id.</summary>
    public IReadOnlyDictionary<string, Data> DictionaryId => byId;

    public virtual ReferenceCollection? Reference
    {
        get => reference ??= ExtensionsBase.GetRefs<ReferenceCollection>(ReferenceType);
        set => reference = value;
    }

    public virtual double EarningPerSecond => 0;

    /// <summary>The own id for the next new item: items may have gone, so the count alone could be taken.</summary>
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

    public T? GetItem<T>(string referenceId) where T : class
    {
        if (byReference.TryGetValue(referenceId, out var item)) return item as T;
        Log.Warning($"'{Reference?.Type ?? ReferenceType}' data '{referenceId}' was not found!");
        return null;
    }

    /// <summary>Builds an item of this collection's class; its own id is <see cref="FreeId"/>.</summary>
    public abstract Data? Create(IReference record);

    /// <summary>Builds an item of this collection's class from its saved form.</summary>
    public abstract Data? Create(Dictionary<string, object?> dictionary);

    public virtual Data? Create(string referenceId) =>
        Reference?.GetRef<IReference>(referenceId) is { } record ? Create(record) : null;

    public void Add(string referenceId)
    {
        if (Create(referenceId) is not { } item) return;
        Add(item);
        Send();
    }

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
    /// Takes a saved item: into the one that is already there, or as a new one. Without an id it is none, and without a
    /// record no longer one: an update that drops a thing costs the player that thing alone.
    /// </summary>
    public virtual void Add(Dictionary<string, object?> dictionary)
    {
        // Whatever the file says: what stands in it is of this kind, and looks for its record there.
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
        // Two records under one id: neither may read the other's progress.
        if (known is not null) item.Id = FreeId;
        Add(item);
    }

    /// <summary>Removes the last item, without a word.</summary>
    public void Remove()
    {
        if (Items is [.., var last]) Remove(last);
    }

    public void Remove(Data item)
    {
        Items.Remove(item);
        byId.Remove(item.Id);
        byReference.Remove(item.ReferenceId);
        if (Items.FindLast(other => other.ReferenceId == item.ReferenceId) is { } other) byReference[other.ReferenceId] = other;
        item.OnChangedItem -= Send;
        itemsSorted = null;
    }

    /// <summary>Gives the player an item for every record that has none yet.</summary>
    public virtual void Init()
    {
        if (Reference is not { FullInitialize: true } records) return;
        foreach (var record in records.Items)
            if (!Contains(record.Id) && Create(record) is { } item) Add(item);
    }

    /// <summary>Announces a change.</summary>
    public virtual void Send()
    {
        Changed = true;
        OnChangedCollection.InvokeSafely();
    }

    /// <summary>Reads the collection from its file.</summary>
    public virtual void Load() => Load(MonoBehaviourBase.Files?.GetFromFile(ReferenceType));

    /// <summary>Writes the file if there is something new. What could not be written stays new.</summary>
    public void Save()
    {
        if (Changed && MonoBehaviourBase.Files?.PutIntoFile(ReferenceType, Serialize()) == true) Changed = false;
    }

    /// <summary>A new player has no file yet, which is no error.</summary>
    public virtual void Load(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is not null) Extract(dictionary);
        Init();
        Changed = true;
    }

    /// <summary>Reads the collection from one key of a larger document.</summary>
    public virtual void Load(string key, Dictionary<string, object?>? document) =>
        Load(document.Extract<Dictionary<string, object?>>(key));

    /// <summary>Reads the saved items. One that cannot be read costs none of the others.</summary>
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
