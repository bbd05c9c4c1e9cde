namespace Vrex;

/// <summary>
/// An article of the shop: locked until the player has its rank, then for sale, owned, equipped. Only that state is saved.
/// One of a weapon holds all that is known of that weapon.
/// </summary>
public class ShopEntity : IShopEntity
{
    /// <summary>The share of the price that a sale brings.</summary>
    const double Refund = 0.8;

    static ShopEntity() => Resources.Register([".json"], CatalogueLoader.ReadNamed<ShopEntity>((article, name) => article.Name = name));

    public bool IsAvailable { get; set; } = true;

    /// <summary>The key of a text.</summary>
    public string Title { get; set; } = "";
    public string description = "";

    /// <summary>That of a weapon is also its id in the catalogue.</summary>
    public int ID { get; set; }

    /// <summary>The rank from which it is for sale.</summary>
    public int Level { get; set; } = -1;
    [PicturePath] public string Icon { get; set; } = "";
    public UIItemType ItemType { get; set; } = UIItemType.ItemShop;
    public string PrefabBase { get; set; } = "";
    public string PrefabBattle { get; set; } = "";
    public WeaponClass weaponClass;
    public Settings? settings;
    public ItemShopType ItemShopType { get; set; }
    public Cost Cost { get; set; } = new();

    /// <summary>What counts until something is saved.</summary>
    public ItemShopState defaultState;
    public ItemGroup Group { get; set; } = ItemGroup.Weapons;
    public WeaponSlot Slot { get; set; } = WeaponSlot.Empty;

    ItemShopState currentState, lastState = ItemShopState.Priced;
    SaveInt? saveParameter;

    /// <summary>That of its file.</summary>
    public string Name { get; set; } = "";
    public string Description { get => $"[Entity Shop by name: {Name}]"; set => description = value; }
    public bool IsNew { get; set; }

    /// <summary>What it sells, as the battle knows it.</summary>
    public IWeaponEntity? Weapon => Group != ItemGroup.Weapons ? null : field ??= new WeaponEntity
    {
        ID = ID,
        title = Title,
        Icon = Icon,
        WeaponClass = weaponClass,
        Slot = Slot,
        PrefabBase = PrefabBase,
        PrefabBattle = PrefabBattle,
        Settings = settings,
    };

    public ItemShopState State
    {
        get
        {
            Load();
            return currentState;
        }
        set
        {
            currentState = value;
            Save();
        }
    }

    public bool IsOwned => State is ItemShopState.Available or ItemShopState.Selected;
    public int SalePrice => Price < 0 ? Price : (int)(Price * Refund);

    /// <summary>Below 0 where credits don't buy it.</summary>
    int Price => Cost.GetCost(ValutaName.Credits);

    public bool IsBuyAvailable() => State == ItemShopState.Priced && Price >= 0 && ShooterServices.Player?.Credits >= Price;

    public void Buy()
    {
        if (IsBuyAvailable()) Trade(ItemShopState.Available, -Price);
        else Log.Info($"[Shop Entity] {Title.Translate()} come to Buy with non priced state!");
    }

    public void Sell()
    {
        if (IsOwned && Price >= 0) Trade(ItemShopState.Priced, SalePrice);
        else Log.Info($"[Shop Entity] {Title.Translate()} come to Sell with non priced state!");
    }

    public void Unlock()
    {
        if (State == ItemShopState.Locked) Become(ItemShopState.Priced);
    }

    public void Select()
    {
        if (State == ItemShopState.Available && ItemShopType != ItemShopType.ItemEmpty) Become(ItemShopState.Selected);
    }

    public void Deselect()
    {
        if (State == ItemShopState.Selected) Become(ItemShopState.Available);
    }

    public void SetEntityStatus()
    {
        if (!IsOwned && (MonoBehaviourBase.RankSystem?.Current?.Level ?? 0) >= Level)
        {
            State = ItemShopState.Priced;
            if (lastState == ItemShopState.Locked) IsNew = true;
        }
        lastState = currentState;
    }

    public void SetDefaultState(ItemShopState state) => defaultState = currentState = state;

    /// <summary>Reads the saved state, unless it has been read or written before.</summary>
    public void Load()
    {
        if (saveParameter != null) return;
        currentState = (ItemShopState)(int)Preference.Load();
        if (IsOwned && ItemShopType == ItemShopType.ItemPrimary && ShooterServices.Stack?.GetSlotID(ID) >= 0) currentState = ItemShopState.Selected;
    }

    public void Save()
    {
        Preference.Value = (int)currentState;
        Preference.Save();
    }

    SaveInt Preference
    {
        get
        {
            if (saveParameter != null) return saveParameter;
            saveParameter = new(SaveKey.ItemShop, ID);
            saveParameter.SetDepth(new SaveInt(SaveKey.Status, (int)defaultState));
            return saveParameter;
        }
    }

    void Trade(ItemShopState state, int gain) => Saves.Batch(() =>
    {
        Become(state);
        ShooterServices.Player?.Credits += gain;
    });

    void Become(ItemShopState state)
    {
        lastState = currentState;
        State = state;
    }
}

/// <summary>The tabs of the shop.</summary>
public enum ItemGroup { None = 0, Weapons = 1, Items = 2, Consumables = 3 }
