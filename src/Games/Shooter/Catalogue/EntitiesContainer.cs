namespace Vrex;

/// <summary>The catalogue of soldiers, weapons and articles. It answers a choice by number with the entry that is meant.</summary>
public class EntitiesContainer : StaticBehaviour, IEntitiesContainer
{
    /// <summary>The id of the article and of the weapon that stand for an empty slot.</summary>
    public const int Nothing = -1;

    /// <summary>Only named here: <see cref="units"/> lists the soldiers, and their window reads the folder by itself.</summary>
    public string unitssEntitiesPath = "Entities/Units";

    public string shopEntitiesPath = "Entities/Shop";
    public string weaponsEntitiesPath = "Entities/Weapons";

    /// <summary>A soldier's place here is the number by which he is chosen.</summary>
    public Unit[] units = [];

    IShopEntity[]? shopEntities;
    IWeaponEntity[]? weaponsEntities;

    public override StaticType StaticType => StaticType.Entities;

    /// <summary>All articles, also those that are not on offer.</summary>
    public IShopEntity[] ShopEntities => shopEntities ?? LoadArticles();

    /// <summary>Those with an entry of their own, and those of the articles.</summary>
    IWeaponEntity[] WeaponEntities => weaponsEntities ??=
        [.. CatalogueLoader.LoadAll<WeaponEntity>(weaponsEntitiesPath), .. Resources.LoadAll<ShopEntity>(shopEntitiesPath).Select(article => article.Weapon).OfType<IWeaponEntity>()];

    public IWeaponEntity? GetWeaponByID(int id)
    {
        var weapon = FindWeapon(id);
        if (weapon == null) Log.Error($"[EntitiesContainer] Try get non valid or not instance weapon!{id}", this);
        return weapon;
    }

    public IWeaponEntity? FindWeapon(int id) => Array.Find(WeaponEntities, weapon => weapon.ID == id);

    /// <summary>The weapon whose model in battle has that name.</summary>
    public IWeaponEntity? FindWeapon(string model) => Array.Find(WeaponEntities, weapon => weapon.PrefabBattle == model);

    public IShopEntity? GetShopEntityByID(int id)
    {
        var article = FindArticle(id);
        if (article == null) Log.Error("[EntitiesContainer] Try get non valid or not instance entity!", this);
        return article;
    }

    /// <summary>The first equipped article of that kind. Where there is none, the empty one is equipped.</summary>
    public IShopEntity? GetSelectedWeapon(ItemShopType type)
    {
        if (Array.Find(ShopEntities, article => article.State == ItemShopState.Selected && article.ItemShopType == type) is { } selected) return selected;
        var empty = FindArticle(Nothing);
        empty?.State = ItemShopState.Selected;
        return empty;
    }

    /// <summary>The id of the first weapon of that slot whose article is equipped.</summary>
    public int GetDefaultWeaponInSlot(WeaponSlot slot)
    {
        foreach (var weapon in WeaponEntities.Where(weapon => weapon.Slot == slot))
        {
            if (FindArticle(weapon.ID) is not { } article) Log.Error($"Shop entity is NULL: ID=>'{weapon.ID}';Name=>'{weapon.Name}'!", this);
            else if (article.State == ItemShopState.Selected) return weapon.ID;
        }
        return Nothing;
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.SignIn: Init(); break;
            case Message.HeroChase when parameters.ContainsType<int>() && units.ElementAtOrDefault(parameters.Int()) is { } unit:
                Event(Message.EntityUpdated, unit);
                break;
            // One that carries the entry is the answer itself, and a battle's carries no number.
            case Message.WeaponChase when parameters.ContainsType<int>() && !parameters.ContainsType<IWeaponEntity>():
                SendWeaponChase(parameters.Int(), parameters.Get<int>(1));
                break;
        }
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        if (UI is { } hub) AddSubscriber(hub);
    }

    void Init()
    {
        Log.Info($"{Object.Name} EntitiesInited: {units.Length}", this);
        Event(Message.EntitiesInited, new List<IUnitEntity>(units), ShopEntities.Where(article => article.IsAvailable).ToList());
    }

    void SendWeaponChase(int id, int slot)
    {
        if (FindWeapon(id) is not { } weapon)
        {
            CONSOLE.ColoredDebug.Log($"{Object.Name} weapon with id {id} not found!", Object, ["darkblue"]);
            return;
        }
        Log.Info($"Weapon Enity of id '{id}' is {weapon.Name}", this);
        Event(Message.WeaponChase, weapon, weapon.ID, weapon.WeaponClass, weapon.Slot, slot);
    }

    IShopEntity[] LoadArticles()
    {
        shopEntities = [.. Resources.LoadAll<ShopEntity>(shopEntitiesPath)];
        foreach (var twins in shopEntities.GroupBy(article => article.ID).Where(articles => articles.Count() > 1))
            Log.Error($"{shopEntitiesPath}: {string.Join(" and ", twins.Select(article => article.Name))} have the same id, {twins.Key}");
        foreach (var article in shopEntities.Where(article => article.IsAvailable)) article.SetEntityStatus();
        return shopEntities;
    }

    IShopEntity? FindArticle(int id) => Array.Find(ShopEntities, article => article.ID == id);
}
