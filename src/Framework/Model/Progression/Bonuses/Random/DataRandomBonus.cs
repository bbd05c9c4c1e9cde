namespace Vrex;

/// <summary>Player's purchases of one offer that appears at random.</summary>
public class DataRandomBonus : DataOffer, IAvailabilityCheck
{
    const string EarningBoost = "timeBonuses.earningboost";

    public DataRandomBonus(string id, IReference reference) : base(id, reference) { }

    public DataRandomBonus(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceRandomBonus? Reference => base.Reference as ReferenceRandomBonus;

    /// <summary>Pays for the offer and starts its effect.</summary>
    /// <inheritdoc cref="DataTimeBonus.Buy"/>
    public bool Buy(IPayer payer, bool ads, Action<bool>? callback) => Reference switch
    {
        { bonusType: RandomBonusType.GoldBox } => BuySelf(payer, ads, callback),
        { bonusType: RandomBonusType.Earning } offer => BuyBoost(offer, payer, ads, callback),
        _ => false,
    };

    /// <summary>Starts the effect of the offer without a payment.</summary>
    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        Activate();
        return true;
    }

    /// <summary>Starts the effect of the offer without a payment.</summary>
    public void Activate()
    {
        Log.Info("ACTIVATE");
        Reference?.Activate();
    }

    /// <summary>Pays for the offer at its own price, and starts its effect. Use <see cref="Buy"/> for earnings boosts, which have a different price.</summary>
    /// <inheritdoc cref="DataTimeBonus.Buy"/>
    public bool BuySelf(IPayer payer, bool ads, Action<bool>? callback)
    {
        if (Reference is not { } offer) return false;
        if (ads) return offer.adsPrice.Pay(payer, watched => OnPay(offer, watched, callback), 1);
        if (!offer.price.Pay(payer, null, 1)) return false;
        Activate();
        AddBoughts(offer.price.Id);
        return true;
    }

    public string? UnavailableReason(IPayer payer) => Reference is { bonusType: RandomBonusType.Earning } ? BoostOf(payer)?.UnavailableReason(payer) : null;

    static DataTimeBonus? BoostOf(IPayer payer) => payer.GetDatas<DataTimeBonuses>(ReferenceType.TimeBonuses)?.GetItem<DataTimeBonus>(EarningBoost);

    void OnPay(ReferenceRandomBonus offer, bool watched, Action<bool>? callback)
    {
        if (watched)
        {
            Activate();
            AddBoughts(offer.adsPrice.Id);
        }
        callback?.Invoke(watched);
    }

    /// <summary>Buys the earnings boost at the boost's own price. An ad counts as a purchase as soon as it starts.</summary>
    bool BuyBoost(ReferenceRandomBonus offer, IPayer payer, bool ads, Action<bool>? callback)
    {
        if (BoostOf(payer)?.Buy(payer, ads, callback) != true) return false;
        AddBoughts(ads ? offer.adsPrice.Id : offer.price.Id);
        return true;
    }
}
