namespace Vrex.FARM;

/// <summary>The farm's timers, the ads that shorten or double something, and the numbers behind drops and seeds.</summary>
public class ReferenceFarm : ReferenceList<ReferenceBonusFarm>
{
    /// <summary>After an absence of more seconds than these, the game begins with what was earned meanwhile.</summary>
    public long idleResultWindowDeltaTime = 3600;

    public RequirementTimeResource timeMarketOpens = new(), timeDailyDouble = new(), timeRateUs = new();

    /// <summary>Its length grows with every ad of the chain, and is saved with the farm.</summary>
    public RequirementTimeResource timeChainAds = new();
    public long chainAdsAddition = 10800;

    /// <summary>The wait for the next quest, for each of the three slots.</summary>
    public RequirementTimeResource timeQuest1 = new(), timeQuest2 = new(), timeQuest3 = new();

    public ReferencePriceAds marketPrice = new(), dailyDoublePrice = new(), siloDoublePrice = new();

    /// <summary>So many plots must be planted before the market opens.</summary>
    public long marketOpensAt = 6;

    /// <summary>What one collection adds to the chance of experience, in per cent, and to that of a box, in thousandths.</summary>
    public double expChanceDelta = 0.1f, boxChanceDelta = 0.001f;

    /// <summary>The gold of a season that brings no seeds, the price of the first seed, and how much dearer each further one is.</summary>
    public double seedsStartSum = 1e9, seedsFirst = 1e8, seedsDelta = 1e8;

    public Vector2 backgroundSize;

    public ReferenceFarm()
    {
        type = ReferenceType.Farm;
        FullInitialize = false;
    }

    /// <summary>How many seeds, each dearer than the one before, this much gold is worth. The fraction is the way to the next.</summary>
    public double SeedsFor(double gold)
    {
        if (gold <= seedsStartSum) return 0;
        var offset = 2 * seedsFirst - seedsDelta;
        return (Math.Sqrt(offset * offset + 8 * seedsDelta * (gold - seedsStartSum)) - offset) / (2 * seedsDelta);
    }
}
