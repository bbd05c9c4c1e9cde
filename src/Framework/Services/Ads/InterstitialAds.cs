namespace Vrex;

/// <summary>Base for showing interstitial ads in breaks between rounds. After an ad, offers to remove ads, once a day.</summary>
public abstract class InterstitialAds
{
    /// <summary>Seconds without interstitials after the player has watched a rewarded ad.</summary>
    const double SecondsAfterRewardedAd = 90;

    static double lastRewardedAdTime = double.NegativeInfinity;

    static InterstitialAds() => Game.Resetting += () => lastRewardedAdTime = double.NegativeInfinity;

    /// <summary>Ad placement of the interstitials.</summary>
    public ReferencePriceAds priceBattleCompleteAds = new();

    /// <summary>Saved number of breaks so far.</summary>
    public ReferenceGetter endsCount = new(ReferenceType.Longs, "longs.ads.currentrequestnumber");

    /// <summary>Saved number of breaks from one interstitial to the next.</summary>
    public ReferenceGetter freqAds = new(ReferenceType.Longs, "longs.ads.freq");

    /// <summary>Saved day of the year on which ad removal was last offered.</summary>
    public ReferenceGetter lastADSShowDate = new(ReferenceType.Longs, "longs.ads.lastday");

    /// <summary>Shows an interstitial, unless the player has just watched a rewarded ad.</summary>
    /// <param name="price">Placement of the ad.</param>
    /// <param name="ended">Called after the ad, with whether it was shown.</param>
    public static void Show(ReferencePriceAds price, Action<bool> ended)
    {
        if (Clock.RealTime - lastRewardedAdTime > SecondsAfterRewardedAd && MonoBehaviourBase.Payer is { } payer) price.Pay(payer, ended, 1);
    }

    /// <summary>
    /// Offers to remove ads, at most once a day and when the player is free for it. Not after a lost round, when the offer would
    /// annoy: the next ad tries again.
    /// </summary>
    /// <param name="lastDay">Saved day of the year of the last offer.</param>
    /// <param name="offer">Page with the offer.</param>
    public static void OfferAdRemoval(DataLong? lastDay, Page offer = Page.RemoveAds)
    {
        if (lastDay == null || !CalendarDay.HasChanged(lastDay.Value, date => date.DayOfYear) || MonoBehaviourBase.UI is { HasJustLost: true }) return;
        lastDay.Set(Clock.Now.ToLocalTime().DayOfYear);
        if (MonoBehaviourBase.EventsQueue is { } queue) queue.AddToQueue(StaticType.UI, Message.RequestPage, immediate: true, offer);
        else SendToUI(Message.RequestPage, offer);
    }

    /// <summary>Offers to remove ads after an interstitial.</summary>
    public void OnPayAds(bool result) => OfferAdRemoval(lastADSShowDate.GetData<DataLong>());

    /// <summary>Remembers that the player has just watched a rewarded ad.</summary>
    internal static void NoteRewardedAd() => lastRewardedAdTime = Clock.RealTime;

    /// <summary>Shows an interstitial, unless the player returns to the base page without having played.</summary>
    protected void ShowInterstitial()
    {
        if (MonoBehaviourBase.UI is not { CurrentPage: Page.Base, HasJustPlayed: false }) Show(priceBattleCompleteAds, OnPayAds);
    }

    /// <summary>Counts a break and returns its number. Returns 0 if the game does not save it.</summary>
    protected long CountBreak()
    {
        endsCount.GetData<DataLong>()?.Increment(1);
        return ValueOf(endsCount);
    }

    protected static long ValueOf(ReferenceGetter getter) => getter.GetData<DataLong>()?.Value ?? 0;
    protected static bool IsOwned(ReferenceGetter purchase) => purchase.GetData<DataPurchase>() is { Count: > 0 };
}
