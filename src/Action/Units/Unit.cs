namespace Vrex;

/// <summary>The catalogue's entry of a unit.</summary>
public class Unit : PrefabEntity, IUnitEntity, IResearchEntity
{
    public WeaponEntity? primaryWeapon;
    public Cost? cost;
    public ItemShopState state;

    public IWeaponEntity? PrimaryWeapon { get => primaryWeapon; set => primaryWeapon = value as WeaponEntity; }
    public ItemShopState State { get => state; set => state = value; }
    public Cost? Cost => cost;
    public override string Subfolder => "Units";
}
