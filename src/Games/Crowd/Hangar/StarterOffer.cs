namespace Vrex.CROWD;

/// <summary>The offer that brings followers to every match. An advert brings as many, for one match.</summary>
class StarterOffer
{
    const int OfferFollowers = 10, SessionsBeforeSale = 5;

    DataPurchase? dataOfferPurchase;
    DataLong? dataSession, dataPeoplesBonus;

    bool IsBought => dataOfferPurchase is { Count: > 0 };

    /// <summary>Follows what the player has now.</summary>
    public void Subscribe(string dataOfferPurchaseId)
    {
        Unsubscribe();
        dataSession = PlayerCounters.Sessions;
        dataPeoplesBonus = PlayerCounters.PeoplesBonus;
        dataOfferPurchase = ExtensionsBase.GetData<DataPurchase>(ReferenceType.Purchases, dataOfferPurchaseId);
        dataOfferPurchase?.OnChangedItem += OnChangeOffer;
        dataSession?.OnChangedItem += UpdateSessions;
        OnChangeOffer();
    }

    public void Unsubscribe()
    {
        dataOfferPurchase?.OnChangedItem -= OnChangeOffer;
        dataSession?.OnChangedItem -= UpdateSessions;
    }

    /// <summary>Followers from an advert were for this match only.</summary>
    public void EndMatch()
    {
        if (!IsBought) dataPeoplesBonus?.Set(0);
    }

    void OnChangeOffer()
    {
        if (IsBought) dataPeoplesBonus?.Set(OfferFollowers);
    }

    /// <summary>The sale begins once the player has come back a few times, and anew if the clock was set far back.</summary>
    void UpdateSessions()
    {
        if (dataSession is not { Value: > SessionsBeforeSale } || dataOfferPurchase?.Reference is not ReferencePurchase { saleRequirement: var sale }) return;
        if (sale.DataResource is { Value: <= 0 } || sale.Left > 2 * sale.seconds) sale.Update(MonoBehaviourBase.Payer!);
    }
}
