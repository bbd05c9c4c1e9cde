namespace Vrex;

/// <summary>Provides weapon settings from the shop's catalogue, so that a battle uses the numbers that the shop shows.</summary>
public class CatalogueStorage : WeaponStorage
{
    protected override WeaponSettings? Find(string name) => ShooterServices.Catalogue?.FindWeapon(name) is { } weapon
        ? new(name) { Id = weapon.ID, weaponClass = weapon.WeaponClass, Settings = weapon.Settings, icon = name }
        : base.Find(name);
}
