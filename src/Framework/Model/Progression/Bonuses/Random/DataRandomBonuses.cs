namespace Vrex;

/// <summary>The offers that show up by chance, and the one that is there now.</summary>
public class DataRandomBonuses : DataCollection
{
    /// <summary>What an ad makes of an offer of boxes.</summary>
    const string BoxesForAnAd = "randomBonuses.goldboxes4";

    public override ReferenceType ReferenceType => ReferenceType.RandomBonuses;

    /// <summary>Whether an offer is on the screen.</summary>
    [Saved] public bool IsActive { get; private set; }

    /// <summary>Whether its time is running out.</summary>
    [Saved] public bool IsExpiring { get; private set; }

    /// <summary>The id of the offer drawn last, or nothing.</summary>
    [Saved] public string CurrentBonusID { get; private set; } = "";

    public DataRandomBonus? Current => Dictionary.GetValueOrDefault(CurrentBonusID) as DataRandomBonus;
    public DataRandomBonus? RewardedAdBonus => Dictionary.GetValueOrDefault(BoxesForAnAd) as DataRandomBonus;

    ReferenceRandomBonuses? Offers => Reference as ReferenceRandomBonuses;

    public override Data Create(IReference record) => new DataRandomBonus(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataRandomBonus(dictionary);

    /// <summary>Draws the next offer. Whoever shows it then calls <see cref="SetActive"/>.</summary>
    /// <param name="kind">Only offers of this kind, if one is named.</param>
    public ReferenceRandomBonus? GetBonus(RandomBonusType? kind = null)
    {
        var bonus = Offers?.items.FindAll(offer => kind == null || offer.bonusType == kind).PickByWeight(offer => offer.weight);
        CurrentBonusID = bonus?.Id ?? "";
        return bonus;
    }

    public void SetActive(bool value)
    {
        IsActive = value;
        Send();
    }

    public void SetExpiring(bool value)
    {
        IsExpiring = value;
        Send();
    }

    /// <summary>From now on the time of the offer runs out.</summary>
    public void LaunchTimer() => Offers?.timeBonus.Update(MonoBehaviourBase.Payer!);
}
