namespace Vrex;

/// <summary>The catalogue of a game with weapons.</summary>
public interface IEntitiesContainer : IStatic
{
    /// <summary>All articles, also those that are not on offer.</summary>
    IShopEntity[] ShopEntities { get; }

    IWeaponEntity? GetWeaponByID(int id);
    IShopEntity? GetShopEntityByID(int id);

    /// <summary>The equipped article of that kind, or the one that stands for none.</summary>
    IShopEntity? GetSelectedWeapon(ItemShopType type);

    /// <summary>-1 is none.</summary>
    int GetDefaultWeaponInSlot(WeaponSlot slot);
}

/// <summary>An entry with a model for the menus and one for the battle.</summary>
public interface IPrefabEntity : IEntity
{
    string Subfolder { get; }
    string PrefabBase { get; }
    string PrefabBattle { get; }
}

/// <summary>What the entries of units, weapons and clothes have in common.</summary>
public abstract class PrefabEntity : IPrefabEntity
{
    /// <summary>The key of a text.</summary>
    public string title = "";
    public int ID { get; set; }
    public UIItemType type = UIItemType.None;
    public string Description { get; set; } = "";
    public string Icon { get; set; } = "";
    public string PrefabBase { get; set; } = "";
    public string PrefabBattle { get; set; } = "";
    public Settings? Settings { get; set; }

    public string Name { get => title; set => title = value; }
    public UIItemType ItemType { get => type; set => type = value; }
    public abstract string Subfolder { get; }
}

/// <summary>An entry with characteristics.</summary>
public interface IBattleEntity : IPrefabEntity
{
    Settings? Settings { get; }
}

public interface IWeaponEntity : IBattleEntity
{
    string Id { get; }
    WeaponClass WeaponClass { get; }
    WeaponSlot Slot { get; }
}

public interface IUnitEntity : IBattleEntity
{
    IWeaponEntity? PrimaryWeapon { get; set; }
}

/// <summary>An entry that has to be bought.</summary>
public interface IResearchEntity
{
    ItemShopState State { get; set; }
    Cost? Cost { get; }
}

/// <summary>Something that the shop offers. What it can't do in its present state, it leaves undone.</summary>
public interface IShopEntity : IEntity
{
    WeaponSlot Slot { get; set; }

    /// <summary>Whether it is offered at all.</summary>
    bool IsAvailable { get; }
    Cost Cost { get; set; }
    int Level { get; set; }
    string Title { get; }
    ItemShopState State { get; set; }
    ItemShopType ItemShopType { get; set; }
    bool IsOwned { get; }

    /// <summary>The credits that selling it brings; below 0 where it can't be sold.</summary>
    int SalePrice { get; }

    /// <summary>It has been unlocked since the start. Whoever tells the player takes the mark off.</summary>
    bool IsNew { get; set; }

    void Buy();
    void Sell();
    void Unlock();

    /// <summary>Puts it up for sale if the player has reached its rank.</summary>
    void SetEntityStatus();
    void Select();
    void Deselect();
    bool IsBuyAvailable();
}

/// <summary>How far an entry is the player's.</summary>
public enum ItemShopState { Locked = 0, Priced = 1, Selected = 2, Available = 3 }
