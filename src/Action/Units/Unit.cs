namespace Vrex;

/// <summary>Catalogue entry of a unit: its models, settings, price and first weapon.</summary>
public class Unit : PrefabEntity, IUnitEntity, IResearchEntity
{
    public WeaponEntity? primaryWeapon;
    public Cost? Cost { get; set; }
    public ItemShopState State { get; set; }

    public IWeaponEntity? PrimaryWeapon { get => primaryWeapon; set => primaryWeapon = value as WeaponEntity; }
    public override string Subfolder => "Units";
}
