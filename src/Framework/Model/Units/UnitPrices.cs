namespace Vrex;

/// <summary>Numbers from which prices, reward and conditions follow for units that have no price in gold of their own.</summary>
public class UnitPrices
{
    /// <summary>Price in gold, rounded to three digits.</summary>
    public PriceByLevel gold = new();

    /// <summary>Factor by which each purchase raises the price in gold.</summary>
    public double q;

    /// <summary>Price in gems. It is also the lowest price for a level-up.</summary>
    public PriceByLevel gems = new();

    /// <summary>Price of a level-up, as a fraction of the price in gems.</summary>
    public double levelUp;

    /// <summary>Experience for merging a unit, for each of its levels.</summary>
    public double experience;

    /// <summary>How many levels above a unit the player must have reached until the shop shows it, offers it for an ad, and sells it for gold.</summary>
    public long levelsUntilShown, levelsUntilAd, levelsUntilGold;
}

/// <summary>Price that grows with the level of a unit. Up to the first level it stays the same.</summary>
public class PriceByLevel
{
    public long firstLevel;
    public double amount;

    /// <summary>Factor from one level to the next.</summary>
    public double growth;

    internal double At(long level) => amount * Math.Pow(growth, Math.Max(level - firstLevel, 0));
}
