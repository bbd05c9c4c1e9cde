namespace Vrex;

/// <summary>Catalogue of a game's weapons and shop articles.</summary>
public interface IEntitiesContainer : IStatic
{
    /// <summary>All shop articles, including those that are not on offer.</summary>
    IShopEntity[] ShopEntities { get; }

    IWeaponEntity? GetWeaponByID(int id);
    IShopEntity? GetShopEntityByID(int id);

    /// <summary>Returns the equipped article of this type. If nothing is equipped, returns the article that stands for "none".</summary>
    IShopEntity? GetSelectedWeapon(ItemShopType type);

    /// <summary>Returns the id of the default weapon in this slot; -1 if there is none.</summary>
    int GetDefaultWeaponInSlot(WeaponSlot slot);
}

/// <summary>Catalogue entry with one model for the menus and one for the battle.</summary>
public interface IPrefabEntity : IEntity
{
    /// <summary>Folder of the models, below the folder of all models of their kind.</summary>
    string Subfolder { get; }

    /// <summary>Name of the model shown in menus.</summary>
    string PrefabBase { get; }

    /// <summary>Name of the model used in battle.</summary>
    string PrefabBattle { get; }
}

/// <summary>Base of the catalogue entries of units, weapons and clothes.</summary>
public abstract class PrefabEntity : IPrefabEntity
{
    /// <summary>Text key of the entry's name.</summary>
    public string title = "";
    public int ID { get; set; }
    public UIItemType type = UIItemType.None;
    public string Description { get; set; } = "";
    [PicturePath] public string Icon { get; set; } = "";
    public string PrefabBase { get; set; } = "";
    public string PrefabBattle { get; set; } = "";
    public Settings? Settings { get; set; }

    public string Name { get => title; set => title = value; }
    public UIItemType ItemType { get => type; set => type = value; }
    public abstract string Subfolder { get; }
}

/// <summary>Catalogue entry with settings, such as damage or speed.</summary>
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
    /// <summary>The weapon with which the unit starts; null if there is none.</summary>
    IWeaponEntity? PrimaryWeapon { get; set; }
}

/// <summary>Catalogue entry that the player has to buy.</summary>
public interface IResearchEntity
{
    ItemShopState State { get; set; }
    Cost? Cost { get; }
}

/// <summary>An article of the shop. An action that its current state doesn't allow does nothing.</summary>
public interface IShopEntity : IEntity
{
    WeaponSlot Slot { get; set; }

    /// <summary>Whether the shop offers the article at all.</summary>
    bool IsAvailable { get; }
    Cost Cost { get; set; }

    /// <summary>Rank from which the article is for sale.</summary>
    int Level { get; set; }

    /// <summary>Text key of the article's name.</summary>
    string Title { get; }
    ItemShopState State { get; set; }
    ItemShopType ItemShopType { get; set; }
    bool IsOwned { get; }

    /// <summary>Credits that the player gets for selling the article; below 0 if it can't be sold.</summary>
    int SalePrice { get; }

    /// <summary>Whether the article was unlocked since the game started and the player hasn't been told yet.</summary>
    bool IsNew { get; set; }

    void Buy();
    void Sell();

    /// <summary>Makes the article available for sale.</summary>
    void Unlock();

    /// <summary>Puts the article up for sale if the player has reached its rank.</summary>
    void SetEntityStatus();
    void Select();
    void Deselect();

    /// <summary>Whether the player can buy the article now: it is for sale, and the player has enough credits.</summary>
    bool IsBuyAvailable();
}

/// <summary>Whether an article is locked, for sale, equipped, or owned but not equipped.</summary>
public enum ItemShopState { Locked = 0, Priced = 1, Selected = 2, Available = 3 }
