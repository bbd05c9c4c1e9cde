namespace Vrex;

/// <summary>A weapon in a game's configuration. The fields declared here come from content files only; the dictionary form leaves them out.</summary>
public class ReferenceWeapon : Reference, IWeaponEntity
{
    public WeaponClass WeaponClass { get; set; } = WeaponClass.AssaultRifle;
    public WeaponSlot weaponSlot = WeaponSlot.Primary;
    public Settings? Settings { get; set; }
    public ReferencePriceResource? price;

    /// <summary>Whether a new player has the weapon in use.</summary>
    public bool DefaultState { get; set; }

    public ReferenceWeapon() => type = ReferenceType.Weapons;

    public ReferenceWeapon(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public WeaponSlot Slot => weaponSlot;
    public IPrice? Price => price;
    public string PrefabBase => Prefab;
    public string PrefabBattle => Prefab;

    public string Subfolder { get; set; } = "";
    public int ID { get; set; }
    public string Description { get; set; } = "";
    public UIItemType ItemType { get; set; }
}

/// <summary>All weapons in a game's configuration.</summary>
public class ReferenceWeapons : ReferenceList<ReferenceWeapon>;
