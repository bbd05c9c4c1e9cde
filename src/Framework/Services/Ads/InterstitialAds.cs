namespace Vrex;

/// <summary>Shows interstitials between the rounds, and after one, once a day, offers to be rid of them.</summary>
public abstract class InterstitialAds
{
    /// <summary>Seconds after an ad of the player's own choice in which no other follows.</summary>
    const double SecondsAfterRewardedAd = 90;

    static double lastRewardedAdTime = double.NegativeInfinity;

    static InterstitialAds() => Game.Resetting += () => lastRewardedAdTime = double.NegativeInfinity;

    /// <summary>Names the place of the interstitial.</summary>
    public ReferencePriceAds priceBattleCompleteAds = new();

    /// <summary>Counts the breaks at which one could have been shown.</summary>
    public ReferenceGetter endsCount = new(ReferenceType.Longs, "longs.ads.currentrequestnumber");

    /// <summary>Every how many breaks one is shown.</summary>
    public ReferenceGetter freqAds = new(ReferenceType.Longs, "longs.ads.freq");

    /// <summary>The day of the year of the last offer.</summary>
    public ReferenceGetter lastADSShowDate = new(ReferenceType.Longs, "longs.ads.lastday");

    /// <summary>Pays an interstitial's price, unless the player has just watched an ad that he had asked for.</summary>
    public static void Show(ReferencePriceAds price, Action<bool> ended)
    {
        if (Clock.RealTime - lastRewardedAdTime > SecondsAfterRewardedAd && MonoBehaviourBase.Payer is { } payer) price.Pay(payer, ended, 1);
    }

    /// <summary>Once a day, as soon as the player is free for it. After a loss he would take it for salt in the wound: then it waits for another ad.</summary>
    /// <param name="lastDay">Keeps the day of the year of the last offer.</param>
    public static void OfferAdRemoval(DataLong? lastDay, Page offer = Page.RemoveAds)
    {
        var today = Clock.Now.ToLocalTime().DayOfYear;
        if (lastDay == null || lastDay.Value == today || MonoBehaviourBase.UI is { HasJustLost: true }) return;
        lastDay.Set(today);
        if (MonoBehaviourBase.EventsQueue is { } queue) queue.AddToQueue(StaticType.UI, Message.RequestPage, immediate: true, offer);
        else SendToUI(Message.RequestPage, offer);
    }

    public void OnPayAds(bool result) => OfferAdRemoval(lastADSShowDate.GetData<DataLong>());

    internal static void NoteRewardedAd() => lastRewardedAdTime = Clock.RealTime;

    /// <summary>The way back from the settings or a shop is a break like any other, but nobody has played since the last.</summary>
    protected void ShowInterstitial()
    {
        if (MonoBehaviourBase.UI is not { CurrentPage: Page.Base, HasJustPlayed: false }) Show(priceBattleCompleteAds, OnPayAds);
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
