namespace Vrex;

/// <summary>A weapon in a game's configuration. Its own fields are authored only: the dictionary form leaves them out.</summary>
public class ReferenceWeapon : Reference, IWeaponEntity
{
    public WeaponClass weaponClass = WeaponClass.AssaultRifle;
    public WeaponSlot weaponSlot = WeaponSlot.Primary;
    public Settings? settings;
    public ReferencePriceResource? price;

    /// <summary>Whether a new player has it in use.</summary>
    public bool defaultState;

    public ReferenceWeapon() => type = ReferenceType.Weapons;

    public ReferenceWeapon(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public WeaponClass WeaponClass => weaponClass;
    public WeaponSlot Slot => weaponSlot;
    public Settings? Settings => settings;
    public IPrice? Price => price;
    public bool DefaultState => defaultState;
    public string PrefabBase => prefab;
    public string PrefabBattle => prefab;

    public string Subfolder { get; set; } = "";
    public int ID { get; set; }
    public string Description { get; set; } = "";
    public UIItemType ItemType { get; set; }
}

/// <summary>All weapons of a game.</summary>
public class ReferenceWeapons : ReferenceList<ReferenceWeapon>;
