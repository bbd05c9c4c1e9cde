namespace Vrex;

/// <summary>Player's data for the offers that appear at random, including the offer that is shown now.</summary>
public class DataRandomBonuses : DataCollection
{
    /// <summary>Id of the offer that gives boxes for watching an ad.</summary>
    const string BoxesForAnAd = "randomBonuses.goldboxes4";

    public override ReferenceType ReferenceType => ReferenceType.RandomBonuses;

    /// <summary>Whether an offer is on the screen.</summary>
    [Saved] public bool IsActive { get; private set; }

    /// <summary>Whether the time limit of the current offer is running.</summary>
    [Saved] public bool IsExpiring { get; private set; }

    /// <summary>Id of the offer that was picked last; empty if there is none.</summary>
    [Saved] public string CurrentBonusID { get; private set; } = "";

    /// <summary>Offer that was picked last, or null if there is none.</summary>
    public DataRandomBonus? Current => Dictionary.GetValueOrDefault(CurrentBonusID) as DataRandomBonus;

    /// <summary>Offer that gives boxes for watching an ad.</summary>
    public DataRandomBonus? RewardedAdBonus => Dictionary.GetValueOrDefault(BoxesForAnAd) as DataRandomBonus;

    ReferenceRandomBonuses? Offers => Reference as ReferenceRandomBonuses;

    public override Data Create(IReference record) => new DataRandomBonus(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataRandomBonus(dictionary);

    /// <summary>Picks the next offer at random. The caller shows it and then calls <see cref="SetActive"/>.</summary>
    /// <param name="kind">Type of the offer, or null for any type.</param>
    public ReferenceRandomBonus? GetBonus(RandomBonusType? kind = null)
    {
        var bonus = Offers?.items.FindAll(offer => kind == null || offer.bonusType == kind).PickByWeight(offer => offer.weight);
        CurrentBonusID = bonus?.Id ?? "";
        return bonus;
    }

    /// <summary>Sets whether an offer is on the screen.</summary>
    public void SetActive(bool value)
    {
        IsActive = value;
        Send();
    }

    /// <summary>Sets whether the time limit of the current offer is running.</summary>
    public void SetExpiring(bool value)
    {
        IsExpiring = value;
        Send();
    }

    /// <summary>Starts the time limit of the current offer.</summary>
    public void LaunchTimer() => Offers?.timeBonus.Update(MonoBehaviourBase.Payer!);
}
