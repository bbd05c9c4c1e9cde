namespace Vrex.FARM;

/// <summary>General settings of the farm: timers, ads, and the rules for random rewards and seeds.</summary>
public class ReferenceFarm : ReferenceList<ReferenceBonusFarm>
{
    /// <summary>Seconds of absence after which the game starts with the income earned meanwhile.</summary>
    public long idleResultWindowDeltaTime = 3600;

    /// <summary>Timers until the market opens, until the idle income can be doubled again, and until the next request for a rating.</summary>
    public RequirementTimeResource timeMarketOpens = new(), timeDailyDouble = new(), timeRateUs = new();

    /// <summary>Timer of the gift chain. Its length grows with every ad and is saved with the farm.</summary>
    public RequirementTimeResource timeChainAds = new();

    /// <summary>Seconds that each ad adds to <see cref="timeChainAds"/>.</summary>
    public long chainAdsAddition = 10800;

    /// <summary>Timers until the next quest, one for each of the three slots.</summary>
    public RequirementTimeResource timeQuest1 = new(), timeQuest2 = new(), timeQuest3 = new();

    /// <summary>Ads that open the market early, double the idle income, and double the gold of the silo.</summary>
    public ReferencePriceAds marketPrice = new(), dailyDoublePrice = new(), siloDoublePrice = new();

    /// <summary>Number of planted plots that open the market.</summary>
    public long marketOpensAt = 6;

    /// <summary>Increase of two chances with each collection of gold: of experience, in per cent, and of a box, in thousandths.</summary>
    public double expChanceDelta = 0.1f, boxChanceDelta = 0.001f;

    /// <summary>Gold of a season that brings no seeds yet, price of the first seed, and increase of the price with each further seed.</summary>
    public double seedsStartSum = 1e9, seedsFirst = 1e8, seedsDelta = 1e8;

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
