namespace Vrex;

/// <summary>Offer that appears at random from time to time.</summary>
public class ReferenceRandomBonus : Reference
{
    const int GoldenBox = 1;

    public RandomBonusType bonusType;

    /// <summary>Relative probability of this offer.</summary>
    public long weight = 1;

    /// <summary>Price that the offer's window shows. Boxes cost this price; an earnings boost costs the price in its own record.</summary>
    public ReferencePriceResource price = new();

    /// <summary>Ad that the player can watch instead of paying. For an earnings boost, the ad in its own record is used.</summary>
    public ReferencePriceAds adsPrice = new();

    /// <summary>Text key of the description in the offer's window.</summary>
    public string text = "label_golden_box_exclaim";

    /// <summary>Text key of the title of the offer's window.</summary>
    public string title = "label_golden_box";

    /// <summary>Text key of a short label in the offer's window, such as "x4".</summary>
    public string info = "x4";

    /// <summary>Settings of the offer. <see cref="SettingName.Count"/> is the number of boxes.</summary>
    public Settings settings = new();

    public ReferenceRandomBonus() => type = ReferenceType.RandomBonuses;

    /// <summary>Drops the boxes of the offer. Does nothing for an earnings boost, which starts when it is bought.</summary>
    public void Activate()
    {
        if (bonusType != RandomBonusType.GoldBox) return;
        for (var box = 0; box < settings.ValueOf(SettingName.Count); box++) MonoBehaviourBase.CaseGenerator?.AddToQueue(GoldenBox);
    }
}

/// <summary>All offers that appear at random, and the times at which they do.</summary>
public class ReferenceRandomBonuses : ReferenceList<ReferenceRandomBonus>
{
    /// <summary>Shortest and longest pause between two offers, in seconds.</summary>
    public Clamper period = new(0, 90, 120);

    /// <summary>Time for which an offer stays after the player has seen it.</summary>
    public RequirementTimeResource timeBonus = new();
}

/// <summary>What a random offer gives: an earnings boost, or boxes on the merge board.</summary>
public enum RandomBonusType { Earning = 0, GoldBox = 1 }
