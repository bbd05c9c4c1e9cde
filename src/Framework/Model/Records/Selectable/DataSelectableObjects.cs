namespace Vrex;

/// <summary>Things of which one is the chosen one.</summary>
public class DataSelectableObjects : DataCollection
{
    public DataSelectableObjects() { }

    public DataSelectableObjects(ReferenceCollection reference) : base(reference) { }

    public override ReferenceType ReferenceType => ReferenceType.Selectable;
    public override Data Create(IReference record) => new DataSelectableObject(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataSelectableObject(dictionary);

    /// <summary>Setting it takes the choice from every other.</summary>
    public DataSelectableObject? Current
    {
        get => Objects.FirstOrDefault(item => item.IsCurrent);
        set
        {
            foreach (var item in Objects) item.SetCurrent(item == value);
            Send();
        }
    }

    public DataSelectableObject? Random => GetRandom([]);

    IEnumerable<DataSelectableObject> Objects => Items.OfType<DataSelectableObject>();

    /// <summary>One that is not excluded, each as likely as the others.</summary>
    public DataSelectableObject? GetRandom(List<DataSelectableObject> excluded)
    {
        DataSelectableObject[] left = [.. Objects.Except(excluded)];
        return left.Length > 0 ? left[System.Random.Shared.Next(left.Length)] : null;
    }
}
