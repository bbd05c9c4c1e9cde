namespace Vrex;

/// <summary>Whether the player owns a weapon, and whether it is the chosen one.</summary>
public class DataWeapon : Data
{
    public DataWeapon(string id, IReference reference) : base(id, reference) { }

    public DataWeapon(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public bool Bought { get; set; }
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

    /// <summary>What has no price is not for sale.</summary>
    public bool BuySelf(IPayer payer)
    {
        var paid = Reference?.Price?.Pay(payer, null, 1) == true;
        OnPay(paid);
        return paid;
    }

    public void OnPay(bool result)
    {
        if (result) SetBought(true);
    }
}

/// <summary>The player's weapons. A new player owns them all.</summary>
public class DataWeapons : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Weapons;

    /// <summary>The first that is in use.</summary>
    public IWeaponEntity? Current => Items.Find(item => item is DataWeapon { Used: true })?.Reference as IWeaponEntity;
    public IWeaponEntity? Random => Items.RandomElement()?.Reference as IWeaponEntity;

    public override Data Create(IReference record) => new DataWeapon(FreeId, record) { Bought = true, Used = record is ReferenceWeapon { DefaultState: true } };
    public override Data Create(Dictionary<string, object?> dictionary) => new DataWeapon(dictionary);

    /// <summary>The default one steps in for one in use that is no more.</summary>
    public override void Init()
    {
        base.Init();
        if (Current == null) Items.OfType<DataWeapon>().FirstOrDefault(weapon => weapon.Reference is { DefaultState: true })?.Used = true;
    }
}
