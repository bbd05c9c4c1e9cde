namespace Vrex;

/// <summary>The usual collection: records of one class, in the order in which they were authored.</summary>
public abstract class ReferenceList<T> : ReferenceCollection where T : class, IReference
{
    public List<T> items = [];

    protected ReferenceList() { }

    protected ReferenceList(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override List<IReference> Items => [.. items];

    public override void Save(List<IReference> items)
    {
        this.items = items.ConvertAll(item => (T)item);
        base.Save(items);
    }

    /// <summary>What had the id of one of them goes.</summary>
    public void Add(List<T> records) => Save([.. items.Where(item => !records.Exists(record => record.Id == item.Id)), .. records]);

    /// <summary>A collection with several classes of records overrides this and lets the dictionary decide.</summary>
    public override IReference? CreateItem(Dictionary<string, object?> dictionary)
    {
        var item = Activator.CreateInstance<T>();
        item.Deserealize(dictionary);
        return item;
    }
}
