namespace Vrex;

/// <summary>Saved state of a weapon: whether the player owns it, and whether it is in use.</summary>
public class DataWeapon : Data
{
    public DataWeapon(string id, IReference reference) : base(id, reference) { }

    public DataWeapon(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public bool Bought { get; set; }

    /// <summary>Whether the weapon is in use.</summary>
    [Saved] public bool Used { get; set; }
    public override ReferenceWeapon? Reference => base.Reference as ReferenceWeapon;

    public void SetUse(bool value)
    {
        Used = value;
        Send();
    }

    public void SetBought(bool value)
    {
        Bought = value;
        Send();
    }

    public bool Buy(IPayer payer) => BuySelf(payer);

    /// <summary>Buys the weapon. One without a price can't be bought.</summary>
    /// <returns>Whether the weapon was paid for.</returns>
    public bool BuySelf(IPayer payer)
    {
        var paid = Reference?.Price?.Pay(payer, null, 1) == true;
        OnPay(paid);
        return paid;
    }

    /// <summary>Marks the weapon as bought if the payment succeeded.</summary>
    public void OnPay(bool result)
    {
        if (result) SetBought(true);
    }
}

/// <summary>Saved states of the player's weapons. A new player owns them all.</summary>
public class DataWeapons : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Weapons;

    /// <summary>The first weapon in use; null if there is none.</summary>
    public IWeaponEntity? Current => Items.Find(item => item is DataWeapon { Used: true })?.Reference as IWeaponEntity;

    /// <summary>A random weapon of the list; null if the list is empty.</summary>
    public IWeaponEntity? Random => Items.RandomElement()?.Reference as IWeaponEntity;

    public override Data Create(IReference record) => new DataWeapon(FreeId, record) { Bought = true, Used = record is ReferenceWeapon { DefaultState: true } };
    public override Data Create(Dictionary<string, object?> dictionary) => new DataWeapon(dictionary);

    /// <summary>Prepares the list after loading. If the weapon in use no longer exists, the default weapon takes its place.</summary>
    public override void Init()
    {
        base.Init();
        if (Current == null) Items.OfType<DataWeapon>().FirstOrDefault(weapon => weapon.Reference is { DefaultState: true })?.Used = true;
    }
}
