namespace Vrex;

/// <summary>Whether the player has a skin or an effect, and has been told so.</summary>
public class DataObjectCrowd : DataSelectableObject
{
    public DataObjectCrowd(string id, IReference reference) : base(id, reference) { }

    public DataObjectCrowd(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>It is marked as new, until it is looked at or the program ends.</summary>
    public bool FirstTimeAvailable { get; set; }

    /// <summary>Its unlocking has been announced.</summary>
    [Saved] public bool Show { get; set; }
    [Saved] public bool Bought { get; set; }

    public override ReferenceObjectCrowd? Reference => base.Reference as ReferenceObjectCrowd;

    public DataPurchase? DataPurchase =>
        field ??= Reference is { PurchaseId: not "" and var product } ? ExtensionsBase.GetData<DataPurchase>(ReferenceType.Purchases, product) : null;

    public virtual bool Available(IPayer payer)
    {
        if (Bought || DataPurchase is { Count: > 0 }) return true;
        if (Reference is not { } record) return false;
        return record.Requirement.IsNull ? !record.CanBuy && DataPurchase == null : record.Requirement.Check(payer);
    }

    /// <summary>What is bought is worn at once. Nothing is paid for twice.</summary>
    public bool Buy(IPayer payer) => !Bought && Reference?.Price is { } price && price.Pay(payer, null, 1) && Reward(price, payer, 1);

    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        Bought = true;
        (DataCollection as DataObjectsCrowd)?.SetCurrent(this);
        Send();
        return true;
    }

    public void SetShow(bool value)
    {
        Show = value;
        Send();
    }
}

/// <summary>Skins or effects, of which one in each group is the chosen one.</summary>
public class DataObjectsCrowd : DataSelectableObjects
{
    public override Data Create(IReference record) => new DataObjectCrowd(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataObjectCrowd(dictionary);

    public override void Init()
    {
        base.Init();
        foreach (var group in Items.OfType<DataObjectCrowd>().GroupBy(item => item.Reference?.ObjectGroup)) ChooseDefault(group);
    }

    public DataObjectCrowd? GetCurrent(ObjectGroup group) => Of(group).FirstOrDefault(item => item.IsCurrent);
    public DataObjectCrowd? GetRandom(ObjectGroup group) => GetItems(group).RandomElement();

    /// <summary>The last one first.</summary>
    public List<DataObjectCrowd> GetItems(ObjectGroup group) => [.. Of(group).Reverse()];

    /// <summary>Whoever is told finds exactly one of its group chosen.</summary>
    public void SetCurrent(DataObjectCrowd value)
    {
        if (value.Reference is not { } record) return;
        DataObjectCrowd[] changed = [.. Of(record.ObjectGroup).Where(item => item.IsCurrent != (item == value))];
        foreach (var item in changed) item.IsCurrent = item == value;
        foreach (var item in changed) item.Send();
        Send();
    }

    IEnumerable<DataObjectCrowd> Of(ObjectGroup group) => Items.OfType<DataObjectCrowd>().Where(item => item.Reference?.ObjectGroup == group);
}
