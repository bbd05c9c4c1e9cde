namespace Action.Tests;

/// <summary>Catalogue without shop articles. Each test says which weapons it contains.</summary>
abstract class StubCatalogue : StaticBehaviour, IEntitiesContainer
{
    public override StaticType StaticType => StaticType.Entities;
    public IShopEntity[] ShopEntities => [];

    public abstract IWeaponEntity? GetWeaponByID(int id);
    public IShopEntity? GetShopEntityByID(int id) => null;
    public IShopEntity? GetSelectedWeapon(ItemShopType type) => null;
    public int GetDefaultWeaponInSlot(WeaponSlot slot) => -1;
}

/// <summary>Player's profile with empty slots. Counts the payments.</summary>
class StubProfile : StaticBehaviour, IProfile
{
    public override StaticType StaticType => StaticType.Profile;
    public int Slots => 1;
    public int Expa { get; set; }
    public int Credits { get; set; }
    public string Login { get; set; } = "";
    public int Payments { get; private set; }

    public void AddExpa(int delta) => (Expa, Payments) = (Expa + delta, Payments + 1);
    public virtual int GetWeaponIdInSlot(WeaponSlot slot) => -1;
    public bool ItemUsed(int itemID) => false;
    public int GetItemIdInSlot(CustomizeType type) => -1;
    public void SetItemIdToSlot(CustomizeType type, int id) { }
}
