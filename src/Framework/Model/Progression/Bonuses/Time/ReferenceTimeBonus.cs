namespace Vrex;

/// <summary>A boost that runs for a while.</summary>
public class ReferenceTimeBonus : ReferenceBonus
{
    public ReferencePriceResource price = new();
    public ReferencePriceAds adsPrice = new();

    /// <summary>
    /// What it gives. The duration, in seconds, is how much one purchase adds; its upper bound is the most that can be
    /// left to run.
    /// </summary>
    public Settings settings = new();

    public ReferenceTimeBonus() => type = ReferenceType.TimeBonuses;
}

/// <summary>All boosts that run for a while.</summary>
public class ReferenceTimeBonuses : ReferenceList<ReferenceTimeBonus>;

/// <summary>A boost that is told apart by what it does.</summary>
public class ReferenceTimeBonusClass : ReferenceTimeBonus
{
    public BonusClass bonusClass;
}

/// <summary>What such a boost does.</summary>
public enum BonusClass { None = 0, Speed = 1, Radius = 2, X2 = 3, Plus10 = 4, Magnet = 5 }
