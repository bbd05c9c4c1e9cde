namespace Vrex;

/// <summary>Collection of records of one class, in the order of the content files.</summary>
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

    /// <summary>Adds records. They replace existing records with the same ids.</summary>
    public void Add(List<T> records) => Save([.. items.Where(item => !records.Exists(record => record.Id == item.Id)), .. records]);

    /// <summary>Creates a record from its dictionary form. Collections with several classes of records override this.</summary>
    public override IReference? CreateItem(Dictionary<string, object?> dictionary)
    {
        var item = Activator.CreateInstance<T>();
        item.Deserealize(dictionary);
        return item;
    }
}
