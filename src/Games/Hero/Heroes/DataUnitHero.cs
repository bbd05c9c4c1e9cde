namespace Vrex;

/// <summary>Saved state of a hero: whether the player owns him, whether he is selected, and his weapons.</summary>
public class DataUnitHero : Data
{
    bool bought;

    public DataUnitHero(string id, IReference reference) : base(id, reference)
    {
        Current = bought = Reference.isDefault;
        InitWeapons();
    }

    public DataUnitHero(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceUnitHero Reference => (ReferenceUnitHero)base.Reference!;

    /// <summary>Whether this hero is selected. Setting this notifies nobody; see <see cref="SetCurrent"/>.</summary>
    [Saved] public bool Current { get; set; }

    /// <summary>Whether the player owns the hero, either won in the game or bought in the store.</summary>
    public bool Bought
    {
        get => bought || DataPurchase is { Count: > 0 };
        set
        {
            bought = value;
            Send();
        }
    }

    [Saved("bought")] bool SavedBought { get => Bought; set => bought = value; }

    [Saved] public DataWeaponsHero Weapons { get; private set; } = new();

    public DataPurchase? DataPurchase =>
        field ??= Reference is { purchaseId: not "" and var id } ? ExtensionsBase.GetData<DataPurchase>(ReferenceType.Purchases, id) : null;

    /// <summary>Ids of the weapons that the configuration gives this hero. A save may be older and lack some.</summary>
    IEnumerable<string> Carried => Reference?.weapons.Select(weapon => weapon.referenceId) ?? [];

    /// <summary>Whether the player can play the hero: he is owned, or free from the start.</summary>
    public bool Available(IPayer? payer) => Bought || Reference.isDefault;

    public void SetCurrent(bool value)
    {
        if (Current == value) return;
        Current = value;
        Send();
    }

    /// <summary>Pays a price for the hero and unlocks him.</summary>
    /// <returns>Whether the payment succeeded.</returns>
    public bool Buy(IPrice price, IPayer payer) => price.Pay(payer, null, 1) && Reward(price, payer, 1);

    public override bool Reward(IPrice price, IPayer payer, long count) => Bought = true;

    /// <summary>Returns the price in the store, or an empty text if the store doesn't sell this hero.</summary>
    public string GetFullPrice()
    {
        if (DataPurchase is { } product) return product.FullPrice;
        Log.Error($"Failed to get price for {Id}");
        return "";
    }

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        if (!Weapons.Items.Select(weapon => weapon.ReferenceId).SequenceEqual(Carried)) InitWeapons();
    }

    void InitWeapons()
    {
        Weapons = new();
        foreach (var id in Carried) Weapons.Add(id);
    }
}

/// <summary>Saved state of all heroes.</summary>
public class DataUnitsHero : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Units;

    public new ReferenceUnitsHero Reference
    {
        get => (ReferenceUnitsHero)base.Reference!;
        set => base.Reference = value;
    }

    public IEnumerable<DataUnitHero> All => Items.OfType<DataUnitHero>();

    /// <summary>The selected hero. Setting this notifies listeners only after all changes, and only if something changed.</summary>
    public DataUnitHero? Current
    {
        get => All.FirstOrDefault(hero => hero.Current);
        set
        {
            DataUnitHero[] changed = [.. All.Where(hero => hero.Current != (hero == value))];
            foreach (var hero in changed) hero.Current = !hero.Current;
            foreach (var hero in changed) hero.Send();
        }
    }

    /// <summary>Whether the player owns all heroes. Coins are then of no more use.</summary>
    public bool HasAll => All.All(hero => hero.Bought);

    /// <summary>A random hero, owned or not.</summary>
    public DataUnitHero? Random => GetRandom([]);

    public DataUnitHero? GetRandom(List<DataUnitHero> excluded) => All.Except(excluded).RandomElement();

    /// <summary>Returns up to this many different heroes that the player doesn't own, in random order.</summary>
    public List<DataUnitHero> PickRandomMissing(int count)
    {
        DataUnitHero[] missing = [.. All.Where(hero => !hero.Bought)];
        GameRandom.Generator.Shuffle(missing);
        return [.. missing.Take(count)];
    }

    /// <summary>Sorts the collection. Heroes that the player can select come first.</summary>
    public void SortByAvailability()
    {
        List<Data> sorted = [.. All.OrderBy(hero => !hero.Available(null)).ThenBy(hero => hero.Reference.Order)];
        Items.RemoveAll(sorted.Contains);
        Items.InsertRange(0, sorted);
    }

    public DataUnitHero? GetById(int galleryId) => All.FirstOrDefault(hero => hero.Reference.galleryId == galleryId);

    /// <summary>Selects a hero if the player owns him.</summary>
    public void TrySetCurrent(DataUnitHero? unit)
    {
        if (unit is null) Log.Error("No hero was named to be chosen");
        else if (unit.Bought) Current = unit;
    }

    /// <summary>Pays for a random draw, which unlocks and selects this hero. Returns false if the player can't pay.</summary>
    public bool Pay(IPayer payer, DataUnitHero unit)
    {
        if (!unit.Buy(Reference.price, payer)) return false;
        TrySetCurrent(unit);
        return true;
    }

    public override Data Create(IReference record) => new DataUnitHero(FreeId, record);

    public override Data Create(Dictionary<string, object?> dictionary) => new DataUnitHero(dictionary);

    /// <summary>Selects the default hero if none is selected, for example because the selected one was removed from the game.</summary>
    public override void Init()
    {
        base.Init();
        Current ??= All.FirstOrDefault(hero => hero.Reference.isDefault);
    }
}
