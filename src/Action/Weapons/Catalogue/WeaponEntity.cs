using System.Globalization;

namespace Vrex;

/// <summary>A weapon as a catalogue lists it.</summary>
public class WeaponEntity : IWeaponEntity
{
    public string title = "";
    public int id;
    public UIItemType type = UIItemType.None;
    public WeaponClass weaponClass;
    public WeaponSlot slot;
    public string description = "", icon = "", prefabBase = "", prefabBattle = "";
    public Settings? settings;

    public string Name { get => title; set => title = value; }
    public int ID { get => id; set => id = value; }
    public string Id => id.ToString(CultureInfo.InvariantCulture);
    public UIItemType ItemType { get => type; set => type = value; }
    public WeaponClass WeaponClass { get => weaponClass; set => weaponClass = value; }
    public WeaponSlot Slot { get => slot; set => slot = value; }
    public string Subfolder => slot.ToString();
    public string Description { get => description; set => description = value; }
    public string Icon { get => icon; set => icon = value; }
    public string PrefabBase { get => prefabBase; set => prefabBase = value; }
    public string PrefabBattle { get => prefabBattle; set => prefabBattle = value; }
    public Settings? Settings { get => settings; set => settings = value; }
}
