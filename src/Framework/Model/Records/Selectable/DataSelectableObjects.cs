namespace Vrex;

/// <summary>Player's data for things to choose from, of which one is selected.</summary>
public class DataSelectableObjects : DataCollection
{
    public DataSelectableObjects() { }

    public DataSelectableObjects(ReferenceCollection reference) : base(reference) { }

    public override ReferenceType ReferenceType => ReferenceType.Selectable;
    public override Data Create(IReference record) => new DataSelectableObject(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataSelectableObject(dictionary);

    /// <summary>Selected item. Setting it deselects all other items before listeners are notified.</summary>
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

    /// <summary>Random item, or null if there are none.</summary>
    public DataSelectableObject? Random => GetRandom([]);

    /// <summary>Adds missing items. Selects the default one if none is selected, for instance because the selected one no longer exists.</summary>
    public override void Init()
    {
        base.Init();
        ChooseDefault(Objects);
    }

    /// <summary>Selects the default item if none is selected. Does not notify listeners.</summary>
    protected static void ChooseDefault(IEnumerable<DataSelectableObject> objects)
    {
        if (!objects.Any(item => item.IsCurrent)) objects.FirstOrDefault(item => item.Reference is ReferenceSelectableObject { isDefault: true })?.IsCurrent = true;
    }

    IEnumerable<DataSelectableObject> Objects => Items.OfType<DataSelectableObject>();

    /// <summary>Returns a random item that is not excluded, or null if none is left.</summary>
    public DataSelectableObject? GetRandom(List<DataSelectableObject> excluded)
    {
        DataSelectableObject[] left = [.. Objects.Except(excluded)];
        return left.Length > 0 ? left[GameRandom.Generator.Next(left.Length)] : null;
    }
}
