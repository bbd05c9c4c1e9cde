namespace Vrex;

/// <summary>An offer that shows up now and then.</summary>
public class ReferenceRandomBonus : Reference
{
    const int GoldenBox = 1;

    public RandomBonusType bonusType;

    /// <summary>How often it shows up, compared with the others.</summary>
    public long weight = 1;
    public ReferencePriceResource price = new();
    public ReferencePriceAds adsPrice = new();

    /// <summary>Keys of the texts in the offer's window, and a short label.</summary>
    public string text = "label_golden_box_exclaim", title = "label_golden_box", info = "x4";

    /// <summary>The count is the number of boxes.</summary>
    public Settings settings = new();

    public ReferenceRandomBonus() => type = ReferenceType.RandomBonuses;

    /// <summary>Drops the boxes. A boost of the earnings is started by its own purchase.</summary>
    public void Activate()
    {
        if (bonusType != RandomBonusType.GoldBox) return;
        for (var box = 0; box < settings.ValueOf(SettingName.Count); box++) MonoBehaviourBase.CaseGenerator?.AddToQueue(GoldenBox);
    }
}

/// <summary>All offers that show up by chance, and when they do.</summary>
public class ReferenceRandomBonuses : ReferenceList<ReferenceRandomBonus>
{
    /// <summary>The shortest and the longest pause between two offers, in seconds.</summary>
    public Clamper period = new(0, 90, 120);

    /// <summary>How long an offer stays once the player has seen it.</summary>
    public RequirementTimeResource timeBonus = new();
}

/// <summary>What a random bonus brings.</summary>
public enum RandomBonusType { Earning = 0, GoldBox = 1 }
