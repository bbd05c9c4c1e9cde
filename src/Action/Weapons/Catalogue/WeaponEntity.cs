using System.Globalization;

namespace Vrex;

/// <summary>A weapon as a catalogue lists it.</summary>
public class WeaponEntity : PrefabEntity, IWeaponEntity
{
    public WeaponClass WeaponClass { get; set; }
    public WeaponSlot Slot { get; set; }

    public string Id => ID.ToString(CultureInfo.InvariantCulture);
    public override string Subfolder => Slot.ToString();
}
