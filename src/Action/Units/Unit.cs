namespace Vrex;

/// <summary>The catalogue's entry of a unit.</summary>
public class Unit : IUnitEntity, IResearchEntity
{
    /// <summary>The key of a text.</summary>
    public string title = "";
    public int id;
    public UIItemType type = UIItemType.None;
    public string description = "", icon = "";
    public string prefabBase = "", prefabBattle = "";
    public Settings? settings;
    public WeaponEntity? primaryWeapon;
    public Cost? cost;
    public ItemShopState state;

    public string Name { get => title; set => title = value; }
    public int ID { get => id; set => id = value; }
    public UIItemType ItemType { get => type; set => type = value; }
    public string Description { get => description; set => description = value; }
    public string Icon { get => icon; set => icon = value; }
    public string PrefabBase { get => prefabBase; set => prefabBase = value; }
    public string PrefabBattle { get => prefabBattle; set => prefabBattle = value; }
    public Settings? Settings { get => settings; set => settings = value; }
    public IWeaponEntity? PrimaryWeapon { get => primaryWeapon; set => primaryWeapon = value as WeaponEntity; }
    public ItemShopState State { get => state; set => state = value; }
    public Cost? Cost => cost;
    public string Subfolder => "Units";
}
