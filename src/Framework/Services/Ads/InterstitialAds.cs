namespace Vrex;

/// <summary>Shows interstitials, and after one, once a day, offers to be rid of them.</summary>
public abstract class InterstitialAds
{
    /// <summary>Names the place of the interstitial.</summary>
    public ReferencePriceAds priceBattleCompleteAds = new();

    /// <summary>Counts the breaks at which one could have been shown.</summary>
    public ReferenceGetter endsCount = new(ReferenceType.Longs, "longs.ads.currentrequestnumber");

    /// <summary>Every how many breaks one is shown.</summary>
    public ReferenceGetter freqAds = new(ReferenceType.Longs, "longs.ads.freq");

    /// <summary>The day of the year of the last offer.</summary>
    public ReferenceGetter lastADSShowDate = new(ReferenceType.Longs, "longs.ads.lastday");

    /// <summary>The offer does not take the place of these pages: it waits for the next interstitial.</summary>
    public Page[] pagesWithoutOffer = [];

    /// <summary>Whether the offer comes in place of an interstitial whose price still has to wait.</summary>
    public bool offersDuringWait = true;

    public void OnPayAds(bool result)
    {
        if (MonoBehaviourBase.UI is { } ui && pagesWithoutOffer.Contains(ui.CurrentPage)) return;
        var today = Clock.Now.ToLocalTime().DayOfYear;
        if (lastADSShowDate.GetData<DataLong>() is not { } last || last.Value == today) return;
        last.Set(today);
        ExtensionsBase.Reaction(StaticType.UI, Message.RequestPage, Page.RemoveAds);
    }

    protected void ShowInterstitial()
    {
        if (MonoBehaviourBase.Payer is not { } payer) return;
        if (offersDuringWait || priceBattleCompleteAds.requirement.Check(payer)) priceBattleCompleteAds.Pay(payer, OnPayAds, 1);
    }

    /// <summary>The number of this break; 0 where nobody counts them.</summary>
    protected long CountBreak()
    {
        endsCount.GetData<DataLong>()?.Increment(1);
        return ValueOf(endsCount);
    }

    protected static long ValueOf(ReferenceGetter getter) => getter.GetData<DataLong>()?.Value ?? 0;
    protected static bool IsOwned(ReferenceGetter purchase) => purchase.GetData<DataPurchase>() is { Count: > 0 };
}
