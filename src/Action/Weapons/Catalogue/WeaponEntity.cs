using System.Globalization;

namespace Vrex;

/// <summary>Catalogue entry of a weapon.</summary>
public class WeaponEntity : PrefabEntity, IWeaponEntity
{
    public WeaponClass WeaponClass { get; set; }
    public WeaponSlot Slot { get; set; }

    public string Id => ID.ToString(CultureInfo.InvariantCulture);
    public override string Subfolder => Slot.ToString();
}
