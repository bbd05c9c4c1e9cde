namespace Vrex.CROWD;

/// <summary>The offer that adds followers at the start of every match. An ad adds fewer, and only for one match.</summary>
class StarterOffer
{
    const int OfferFollowers = 10, SessionsBeforeSale = 5;

    DataPurchase? dataOfferPurchase;
    DataLong? dataSession, dataPeoplesBonus;

    public bool IsBought => dataOfferPurchase is { Count: > 0 };

    /// <summary>Starts to watch the offer's purchase and the number of sessions.</summary>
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

    /// <summary>Removes the extra followers from an ad, which last for one match.</summary>
    public void EndMatch()
    {
        if (!IsBought) dataPeoplesBonus?.Set(0);
    }

    void OnChangeOffer()
    {
        if (IsBought) dataPeoplesBonus?.Set(OfferFollowers);
    }

    /// <summary>Starts the sale after the player's first sessions.</summary>
    void UpdateSessions()
    {
        if (dataSession is { Value: > SessionsBeforeSale } && dataOfferPurchase?.Reference is ReferencePurchase { saleRequirement: { DataResource.Value: <= 0 } sale })
            sale.Update(MonoBehaviourBase.Payer!);
    }
}
