namespace Vrex;

/// <summary>Things of which one is the chosen one.</summary>
public class DataSelectableObjects : DataCollection
{
    public DataSelectableObjects() { }

    public DataSelectableObjects(ReferenceCollection reference) : base(reference) { }

    public override ReferenceType ReferenceType => ReferenceType.Selectable;
    public override Data Create(IReference record) => new DataSelectableObject(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataSelectableObject(dictionary);

    /// <summary>Setting it takes the choice from every other; whoever is told finds exactly one chosen.</summary>
    public DataSelectableObject? Current
    {
        get => Objects.FirstOrDefault(item => item.IsCurrent);
        set
        {
            DataSelectableObject[] changed = [.. Objects.Where(item => item.IsCurrent != (item == value))];
            foreach (var item in changed) item.IsCurrent = !item.IsCurrent;
            foreach (var item in changed) item.Send();
            Send();
        }
    }

    public DataSelectableObject? Random => GetRandom([]);

    /// <summary>The default one steps in for a chosen one that is no more.</summary>
    public override void Init()
    {
        base.Init();
        ChooseDefault(Objects);
    }

    protected static void ChooseDefault(IEnumerable<DataSelectableObject> objects)
    {
        if (!objects.Any(item => item.IsCurrent)) objects.FirstOrDefault(item => item.Reference is ReferenceSelectableObject { isDefault: true })?.IsCurrent = true;
    }

    IEnumerable<DataSelectableObject> Objects => Items.OfType<DataSelectableObject>();

    /// <summary>One that is not excluded, each as likely as the others.</summary>
    public DataSelectableObject? GetRandom(List<DataSelectableObject> excluded)
    {
        DataSelectableObject[] left = [.. Objects.Except(excluded)];
        return left.Length > 0 ? left[GameRandom.Source.Next(left.Length)] : null;
    }
}
