using System.Globalization;

namespace Vrex;

/// <summary>A weapon as a catalogue lists it.</summary>
public class WeaponEntity : PrefabEntity, IWeaponEntity
{
    public WeaponClass weaponClass;
    public WeaponSlot slot;

    public string Id => id.ToString(CultureInfo.InvariantCulture);
    public WeaponClass WeaponClass { get => weaponClass; set => weaponClass = value; }
    public WeaponSlot Slot { get => slot; set => slot = value; }
    public override string Subfolder => slot.ToString();
}
