namespace Vrex;

/// <summary>Temporary boost that the player can buy.</summary>
public class ReferenceTimeBonus : ReferenceBonus
{
    public ReferencePriceResource price = new();
    public ReferencePriceAds adsPrice = new();

    /// <summary>
    /// Effects of the boost. <see cref="SettingName.Duration"/> is the seconds that one purchase adds; its maximum is the
    /// longest time that can remain.
    /// </summary>
    public Settings settings = new();

    public ReferenceTimeBonus() => type = ReferenceType.TimeBonuses;
}

/// <summary>All temporary boosts of a game.</summary>
public class ReferenceTimeBonuses : ReferenceList<ReferenceTimeBonus>;

/// <summary>Temporary boost that is identified by its effect.</summary>
public class ReferenceTimeBonusClass : ReferenceTimeBonus
{
    public BonusClass bonusClass;
}

/// <summary>Effect of a <see cref="ReferenceTimeBonusClass"/>.</summary>
public enum BonusClass { None = 0, Speed = 1, Radius = 2, X2 = 3, Plus10 = 4, Magnet = 5 }
