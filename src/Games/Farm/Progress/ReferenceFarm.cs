namespace Vrex.FARM;

/// <summary>General settings of the farm: timers, ads, and the rules for random rewards and seeds.</summary>
public class ReferenceFarm : ReferenceList<ReferenceBonusFarm>
{
    /// <summary>Seconds of absence after which the game starts with the income earned meanwhile.</summary>
    public long idleResultWindowDeltaTime = 3600;

    /// <summary>Timer until the market opens.</summary>
    public RequirementTimeResource timeMarketOpens = new();

    /// <summary>Timer until the income of an absence can be doubled again.</summary>
    public RequirementTimeResource timeDailyDouble = new();

    /// <summary>Timer until the player can be asked for a rating again.</summary>
    public RequirementTimeResource timeRateUs = new();

    /// <summary>Timer of the gift chain. Its length grows with every ad and is saved with the farm.</summary>
    public RequirementTimeResource timeChainAds = new();

    /// <summary>Seconds that each ad adds to <see cref="timeChainAds"/>.</summary>
    public long chainAdsAddition = 10800;

    /// <summary>Timer until the next quest in the first slot.</summary>
    public RequirementTimeResource timeQuest1 = new();

    /// <summary>Timer until the next quest in the second slot.</summary>
    public RequirementTimeResource timeQuest2 = new();

    /// <summary>Timer until the next quest in the third slot.</summary>
    public RequirementTimeResource timeQuest3 = new();

    /// <summary>Ad that opens the market early.</summary>
    public ReferencePriceAds marketPrice = new();

    /// <summary>Ad that doubles the gold waiting on the plots after an absence.</summary>
    public ReferencePriceAds dailyDoublePrice = new();

    /// <summary>Ad that doubles the gold of the silo.</summary>
    public ReferencePriceAds siloDoublePrice = new();

    /// <summary>Number of planted plots that open the market.</summary>
    public long marketOpensAt = 6;

    /// <summary>Per cent by which the chance of experience rises with each collection of gold. For beginners it rises faster.</summary>
    public double expChanceDelta = 0.1f;

    /// <summary>Thousandths by which the chance of a box rises with each collection of gold.</summary>
    public double boxChanceDelta = 0.001f;

    /// <summary>Gold of a season that brings no seeds yet. Only gold beyond it counts.</summary>
    public double seedsStartSum = 1e9;

    /// <summary>Gold that the first seed costs.</summary>
    public double seedsFirst = 1e8;

    /// <summary>Gold by which each seed costs more than the previous one.</summary>
    public double seedsDelta = 1e8;

    /// <summary>Size of the landscape in pixels.</summary>
    public Vector2 backgroundSize;

    public ReferenceFarm()
    {
        type = ReferenceType.Farm;
        FullInitialize = false;
    }

    /// <summary>
    /// Returns how many seeds an amount of gold is worth. Each seed costs more than the previous one. The fraction is the progress to the
    /// next seed.
    /// </summary>
    public double SeedsFor(double gold)
    {
        if (gold <= seedsStartSum) return 0;
        var offset = 2 * seedsFirst - seedsDelta;
        return (Math.Sqrt(offset * offset + 8 * seedsDelta * (gold - seedsStartSum)) - offset) / (2 * seedsDelta);
    }
}
