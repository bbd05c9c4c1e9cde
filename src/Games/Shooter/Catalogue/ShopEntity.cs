namespace Vrex;

/// <summary>
/// An article of the shop. It is locked until the player has reached its rank, then for sale, owned or equipped. Only this
/// state is saved. The article of a weapon also contains the weapon's data.
/// </summary>
public class ShopEntity : IShopEntity
{
    /// <summary>Share of the price that the player gets back when selling.</summary>
    const double Refund = 0.8;

    static ShopEntity() => Resources.Register([".json"], CatalogueLoader.ReadNamed<ShopEntity>((article, name) => article.Name = name));

    /// <summary>Whether the shop offers the article.</summary>
    public bool IsAvailable { get; set; } = true;

    /// <summary>Key of the text with the article's name.</summary>
    public string Title { get; set; } = "";

    public string description = "";

    /// <summary>Id of the article. If the article is a weapon, also the weapon's id.</summary>
    public int ID { get; set; }

    /// <summary>Rank from which the article is for sale.</summary>
    public int Level { get; set; } = -1;

    [PicturePath] public string Icon { get; set; } = "";
    public UIItemType ItemType { get; set; } = UIItemType.ItemShop;

    /// <summary>Name of the model in the lobby.</summary>
    public string PrefabBase { get; set; } = "";

    /// <summary>Name of the model in a battle.</summary>
    public string PrefabBattle { get; set; } = "";

    public WeaponClass weaponClass;
    public Settings? settings;
    public ItemShopType ItemShopType { get; set; }
    public Cost Cost { get; set; } = new();

    /// <summary>State of the article until one is saved.</summary>
    public ItemShopState defaultState;

    /// <summary>Tab of the shop that contains the article.</summary>
    public ItemGroup Group { get; set; } = ItemGroup.Weapons;

    /// <summary>Equipment slot into which the weapon fits.</summary>
    public WeaponSlot Slot { get; set; } = WeaponSlot.Empty;

    ItemShopState currentState, lastState = ItemShopState.Priced;
    SaveInt? saveParameter;

    /// <summary>Name of the article's file.</summary>
    public string Name { get; set; } = "";

    public string Description { get => $"[Entity Shop by name: {Name}]"; set => description = value; }

    /// <summary>Whether the article was unlocked recently and the player has not looked at it yet.</summary>
    public bool IsNew { get; set; }

    /// <summary>The weapon that the article sells, as battles use it. Null for other articles.</summary>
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

    /// <summary>Whether the article is locked, for sale, owned or equipped. Saved on every change.</summary>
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

    /// <summary>Credits that the player gets for selling the article. Below 0 if it cannot be sold.</summary>
    public int SalePrice => Price < 0 ? Price : (int)(Price * Refund);

    /// <summary>Price in credits, or below 0 if the article cannot be bought with credits.</summary>
    int Price => Cost.GetCost(ValutaName.Credits);

    /// <summary>Whether the article is for sale and the player has enough credits.</summary>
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

    /// <summary>Puts a locked article up for sale.</summary>
    public void Unlock()
    {
        if (State == ItemShopState.Locked) Become(ItemShopState.Priced);
    }

    /// <summary>Equips an owned article.</summary>
    public void Select()
    {
        if (State == ItemShopState.Available && ItemShopType != ItemShopType.ItemEmpty) Become(ItemShopState.Selected);
    }

    public void Deselect()
    {
        if (State == ItemShopState.Selected) Become(ItemShopState.Available);
    }

    /// <summary>Unlocks the article if the player has reached its rank.</summary>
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

    /// <summary>Loads the saved state, unless it has been read or written before.</summary>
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

/// <summary>Tabs of the shop.</summary>
public enum ItemGroup { None = 0, Weapons = 1, Items = 2, Consumables = 3 }
