namespace Vrex;

/// <summary>
/// An article of the shop: locked until the player has its rank, then for sale, owned, equipped. Only that state is saved.
/// One of a weapon holds all that is known of that weapon.
/// </summary>
public class ShopEntity : IShopEntity
{
    /// <summary>The share of the price that a sale brings.</summary>
    const double Refund = 0.8;

    static ShopEntity() => Resources.Register([".json"], Entries.ReadNamed<ShopEntity>((article, name) => article.Name = name));

    public bool isAvailable = true;

    /// <summary>The key of a text.</summary>
    public string title = "";
    public string description = "";

    /// <summary>That of a weapon is also its id in the catalogue.</summary>
    public int id;

    /// <summary>The rank from which it is for sale.</summary>
    public int level = -1;
    public string icon = "";
    public UIItemType itemType = UIItemType.ItemShop;
    public string prefabBase = "", prefabBattle = "";
    public WeaponClass weaponClass;
    public Settings? settings;
    public ItemShopType itemShopType;
    public Cost cost = new();

    /// <summary>What counts until something is saved.</summary>
    public ItemShopState defaultState;
    public ItemGroup group = ItemGroup.Weapons;
    public WeaponSlot slot = WeaponSlot.Empty;

    ItemShopState currentState, lastState = ItemShopState.Priced;
    SaveInt? saveParameter;

    public int ID { get => id; set => id = value; }

    /// <summary>That of its file.</summary>
    public string Name { get; set; } = "";
    public string Description { get => $"[Entity Shop by name: {Name}]"; set => description = value; }
    public string Icon { get => icon; set => icon = value; }
    public UIItemType ItemType { get => itemType; set => itemType = value; }
    public string Title { get => title; set => title = value; }
    public WeaponSlot Slot { get => slot; set => slot = value; }
    public Cost Cost { get => cost; set => cost = value; }
    public int Level { get => level; set => level = value; }
    public ItemShopType ItemShopType { get => itemShopType; set => itemShopType = value; }
    public bool IsAvailable => isAvailable;
    public bool IsNew { get; set; }
    public ItemGroup Group => group;
    public string PrefabBase => prefabBase;
    public string PrefabBattle => prefabBattle;

    /// <summary>What it sells, as the battle knows it.</summary>
    public IWeaponEntity? Weapon => group != ItemGroup.Weapons ? null : field ??= new WeaponEntity
    {
        id = id,
        title = title,
        icon = icon,
        weaponClass = weaponClass,
        slot = slot,
        prefabBase = prefabBase,
        prefabBattle = prefabBattle,
        settings = settings,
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
    int Price => cost.GetCost(ValutaName.Credits);

    public bool IsBuyAvailable() => State == ItemShopState.Priced && Price >= 0 && ShooterServices.Player?.Credits >= Price;

    public void Buy()
    {
        if (IsBuyAvailable()) Trade(ItemShopState.Available, -Price);
        else Log.Info($"[Shop Entity] {title.Translate()} come to Buy with non priced state!");
    }

    public void Sell()
    {
        if (IsOwned && Price >= 0) Trade(ItemShopState.Priced, SalePrice);
        else Log.Info($"[Shop Entity] {title.Translate()} come to Sell with non priced state!");
    }

    public void Unlock()
    {
        if (State == ItemShopState.Locked) Become(ItemShopState.Priced);
    }

    public void Select()
    {
        if (State == ItemShopState.Available && itemShopType != ItemShopType.ItemEmpty) Become(ItemShopState.Selected);
    }

    public void Deselect()
    {
        if (State == ItemShopState.Selected) Become(ItemShopState.Available);
    }

    public void SetEntityStatus()
    {
        if (!IsOwned && (MonoBehaviourBase.RankSystem?.Current?.Level ?? 0) >= level)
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
        if (IsOwned && itemShopType == ItemShopType.ItemPrimary && ShooterServices.Stack?.GetSlotID(id) >= 0) currentState = ItemShopState.Selected;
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
            saveParameter = new(SaveKey.ItemShop, id);
            saveParameter.SetDepth(new SaveInt(SaveKey.Status, (int)defaultState));
            return saveParameter;
        }
    }

    void Trade(ItemShopState state, int gain) => Saves.Together(() =>
    {
        Become(state);
        ShooterServices.Player?.Credits += gain;
    });

    void Become(ItemShopState state) => (lastState, State) = (currentState, state);
}

/// <summary>The tabs of the shop.</summary>
public enum ItemGroup { None = 0, Weapons = 1, Items = 2, Consumables = 3 }
