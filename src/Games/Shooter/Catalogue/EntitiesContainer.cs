namespace Vrex;

/// <summary>The catalogue of soldiers, weapons and shop articles. When the player chooses one by number, it announces the matching entry.</summary>
public class EntitiesContainer : StaticBehaviour, IEntitiesContainer
{
    /// <summary>Id of an empty slot. The catalogue has an article and a weapon with this id.</summary>
    public const int Nothing = -1;

    /// <summary>Folder of the soldiers. Not read by this class: <see cref="units"/> lists the soldiers, and their window loads the folder itself.</summary>
    public string unitssEntitiesPath = "Entities/Units";

    /// <summary>Folder of the articles.</summary>
    public string shopEntitiesPath = "Entities/Shop";

    /// <summary>Folder of the weapons that are not sold as articles.</summary>
    public string weaponsEntitiesPath = "Entities/Weapons";

    /// <summary>The soldiers. A soldier is chosen by his index in this list.</summary>
    public Unit[] units = [];

    IShopEntity[]? shopEntities;
    IWeaponEntity[]? weaponsEntities;

    public override StaticType StaticType => StaticType.Entities;

    /// <summary>All articles, including those that are not on offer.</summary>
    public IShopEntity[] ShopEntities => shopEntities ?? LoadArticles();

    /// <summary>All weapons: those with a file of their own, and those that belong to articles.</summary>
    IWeaponEntity[] WeaponEntities => weaponsEntities ??=
        [.. CatalogueLoader.LoadAll<WeaponEntity>(weaponsEntitiesPath), .. Resources.LoadAll<ShopEntity>(shopEntitiesPath).Select(article => article.Weapon).OfType<IWeaponEntity>()];

    /// <summary>Returns the weapon with this id. Logs an error and returns null if there is none.</summary>
    public IWeaponEntity? GetWeaponByID(int id)
    {
        var weapon = FindWeapon(id);
        if (weapon == null) Log.Error($"[EntitiesContainer] Try get non valid or not instance weapon!{id}", this);
        return weapon;
    }

    public IWeaponEntity? FindWeapon(int id) => Array.Find(WeaponEntities, weapon => weapon.ID == id);

    /// <summary>Returns the weapon whose battle model has this name, or null.</summary>
    public IWeaponEntity? FindWeapon(string model) => Array.Find(WeaponEntities, weapon => weapon.PrefabBattle == model);

    /// <summary>Returns the article with this id. Logs an error and returns null if there is none.</summary>
    public IShopEntity? GetShopEntityByID(int id)
    {
        var article = FindArticle(id);
        if (article == null) Log.Error("[EntitiesContainer] Try get non valid or not instance entity!", this);
        return article;
    }

    /// <summary>Returns the first equipped article of this type. If there is none, equips and returns the article for an empty slot.</summary>
    public IShopEntity? GetSelectedWeapon(ItemShopType type)
    {
        if (Array.Find(ShopEntities, article => article.State == ItemShopState.Selected && article.ItemShopType == type) is { } selected) return selected;
        var empty = FindArticle(Nothing);
        empty?.State = ItemShopState.Selected;
        return empty;
    }

    /// <summary>Returns the id of the first weapon for this slot whose article is equipped, or <see cref="Nothing"/>.</summary>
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
            // The catalogue's own answer carries the entry. In a battle the message carries no number.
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
