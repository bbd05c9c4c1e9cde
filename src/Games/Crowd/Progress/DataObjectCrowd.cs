namespace Vrex;

/// <summary>Saved state of a skin or effect: whether the player owns it and was told about it.</summary>
public class DataObjectCrowd : DataSelectableObject
{
    public DataObjectCrowd(string id, IReference reference) : base(id, reference) { }

    public DataObjectCrowd(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Whether the item is marked as new in the shop, until the player selects it there. Not saved.</summary>
    public bool FirstTimeAvailable { get; set; }

    /// <summary>Whether the player has seen that the item is unlocked.</summary>
    [Saved] public bool Show { get; set; }

    /// <summary>Whether the player has seen that the item is unlocked, or will see it soon.</summary>
    public bool IsAnnounced => Show || FirstTimeAvailable;
    [Saved] public bool Bought { get; set; }

    public override ReferenceObjectCrowd? Reference => base.Reference as ReferenceObjectCrowd;

    public DataPurchase? DataPurchase =>
        field ??= Reference is { PurchaseId: not "" and var product } ? ExtensionsBase.GetData<DataPurchase>(ReferenceType.Purchases, product) : null;

    /// <summary>Whether the player can use the item: bought, free, or unlocked by a quest.</summary>
    public virtual bool Available(IPayer payer)
    {
        if (Bought || DataPurchase is { Count: > 0 }) return true;
        if (Reference is not { } record) return false;
        return record.Requirement.IsNull ? !record.CanBuy && DataPurchase == null : record.Requirement.Check(payer);
    }

    /// <summary>Buys the item for coins and selects it. Returns false if the player already owns it or can't pay.</summary>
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

/// <summary>Saved state of all skins or all effects. One item is selected in each group.</summary>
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

    /// <summary>Returns all items of a group, the last one first.</summary>
    public List<DataObjectCrowd> GetItems(ObjectGroup group) => [.. Of(group).Reverse()];

    /// <summary>Selects an item and deselects the others of its group. Notifies listeners only after both changes.</summary>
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
