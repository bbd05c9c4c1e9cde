namespace Vrex;

/// <summary>Whether the player owns a hero and plays as him, and that hero's weapons.</summary>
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

    /// <summary>Setting it tells nobody.</summary>
    [Saved] public bool Current { get; set; }

    /// <summary>Won in play, or paid for in the store.</summary>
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

    /// <summary>The record has the last word: a save may be from before he had these.</summary>
    IEnumerable<string> Carried => Reference?.weapons.Select(weapon => weapon.referenceId) ?? [];

    public bool Available(IPayer? payer) => Bought || Reference.isDefault;

    public void SetCurrent(bool value)
    {
        if (Current == value) return;
        Current = value;
        Send();
    }

    /// <returns>Whether it was paid.</returns>
    public bool Buy(IPrice price, IPayer payer) => price.Pay(payer, null, 1) && Reward(price, payer, 1);

    public override bool Reward(IPrice price, IPayer payer, long count) => Bought = true;

    /// <summary>Empty for one whom the store does not sell.</summary>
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

/// <summary>What the player has of all heroes.</summary>
public class DataUnitsHero : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Units;

    public new ReferenceUnitsHero Reference
    {
        get => (ReferenceUnitsHero)base.Reference!;
        set => base.Reference = value;
    }

    public IEnumerable<DataUnitHero> All => Items.OfType<DataUnitHero>();

    /// <summary>Whoever is told of a change finds exactly one chosen; without a change nobody is told.</summary>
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

    /// <summary>Gold buys nothing else.</summary>
    public bool HasAll => All.All(hero => hero.Bought);

    /// <summary>Any of them, owned or not.</summary>
    public DataUnitHero? Random => GetRandom([]);

    public DataUnitHero? GetRandom(List<DataUnitHero> excluded) => All.Except(excluded).RandomElement();

    /// <summary>So many different ones whom the player lacks; fewer if no more are left.</summary>
    public List<DataUnitHero> PickRandomMissing(int count)
    {
        DataUnitHero[] missing = [.. All.Where(hero => !hero.Bought)];
        GameRandom.Source.Shuffle(missing);
        return [.. missing.Take(count)];
    }

    /// <summary>Those whom one can play come first, for everybody who reads the list.</summary>
    public void SortByAvailability()
    {
        List<Data> sorted = [.. All.OrderBy(hero => !hero.Available(null)).ThenBy(hero => hero.Reference.Order)];
        Items.RemoveAll(sorted.Contains);
        Items.InsertRange(0, sorted);
    }

    public DataUnitHero? GetById(int galleryId) => All.FirstOrDefault(hero => hero.Reference.galleryId == galleryId);

    /// <summary>Only one who is owned can be chosen.</summary>
    public void TrySetCurrent(DataUnitHero? unit)
    {
        if (unit is null) Log.Error("No hero was named to be chosen");
        else if (unit.Bought) Current = unit;
    }

    /// <summary>Pays for one roll, which brings this hero and chooses him.</summary>
    public bool Pay(IPayer payer, DataUnitHero unit)
    {
        if (!unit.Buy(Reference.price, payer)) return false;
        TrySetCurrent(unit);
        return true;
    }

    public override Data Create(IReference record) => new DataUnitHero(FreeId, record);

    public override Data Create(Dictionary<string, object?> dictionary) => new DataUnitHero(dictionary);

    /// <summary>Somebody must hop, also if the chosen one has left the configuration.</summary>
    public override void Init()
    {
        base.Init();
        Current ??= All.FirstOrDefault(hero => hero.Reference.isDefault);
    }
}
