namespace Vrex;

/// <summary>Saved state of a season: whether the player owns it and has selected it.</summary>
public class DataSeason : Data
{
    public DataSeason(string id, IReference reference) : base(id, reference) => Current = Reference.isDefault;
    public DataSeason(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceSeason Reference => (ReferenceSeason)base.Reference!;
    [Saved] public bool Current { get; private set; }

    /// <summary>Whether the season was received as a reward or from the store.</summary>
    [Saved] public bool Bought { get; private set; }

    public DataPurchase? DataPurchase =>
        field ??= Reference.purchaseId == "" ? null : ExtensionsBase.GetData<DataPurchase>(ReferenceType.Purchases, Reference.purchaseId);

    /// <summary>Whether the player can use the season. One that is sold in the store and has no quest must be bought.</summary>
    public bool Available(IPayer payer) =>
        Bought || Reference.isDefault || DataPurchase is { Count: > 0 } ||
        (DataPurchase == null || Reference.requirement.Id != "") && Reference.requirement.Check(payer);

    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        Bought = true;
        Send();
        return true;
    }

    public void SetCurrent(bool value)
    {
        if (value == Current) return;
        Current = value;
        Send();
    }

    public string GetFullPrice()
    {
        if (DataPurchase == null) Log.Error($"The store has no price for the season {ReferenceId}");
        return DataPurchase?.FullPrice ?? "";
    }
}

/// <summary>Saved state of all seasons.</summary>
public class DataSeasons : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Seasons;
    public IEnumerable<DataSeason> All => Items.OfType<DataSeason>();

    /// <summary>The selected season, or the first if several are.</summary>
    public DataSeason? Current
    {
        get => All.FirstOrDefault(season => season.Current);
        set
        {
            foreach (var season in All) season.SetCurrent(season == value);
        }
    }

    /// <summary>A random season, owned or not.</summary>
    public DataSeason? Random => GetRandom([]);

    public DataSeason? GetRandom(List<DataSeason> excluded) => All.Except(excluded).RandomElement();
    public DataSeason? GetById(int galleryId) => All.FirstOrDefault(season => season.Reference.galleryId == galleryId);

    /// <summary>Selects a season if it was bought. Doesn't deselect the others.</summary>
    public void TrySetCurrent(int galleryId)
    {
        if (GetById(galleryId) is { Bought: true } season) season.SetCurrent(true);
    }

    public override Data Create(IReference record) => new DataSeason(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataSeason(dictionary);
}
