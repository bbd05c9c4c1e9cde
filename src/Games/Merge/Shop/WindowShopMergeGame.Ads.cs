namespace Vrex;

public partial class WindowShopMergeGame
{
    /// <summary>So early in the game nobody is shown an ad for leaving the shop, in seconds.</summary>
    const double QuietTime = 30;

    /// <summary>The ad for which the player pays with time, every so many times that the shop is closed.</summary>
    public ReferencePriceAds priceShopCloseAds = new();
    public string dataResourceCloseCounterId = "resources.shopCloseCount";

    /// <summary>Says how many times those are. At 0 there is never an ad.</summary>
    public string closesForAdId = "longs.ads.onclosesshop";
    public string dataPurchaseRemoveAdsId = "quorvel.brindlemoor.purchases.adsremove";
    public string dataPurchaseVIPId = "quorvel.brindlemoor.purchases.vip";

    /// <summary>Keeps the day of the year on which a game without ads was last offered.</summary>
    public string getFreeADSDateTimeId = "longs.removeadsDate";

    /// <summary>The tutorial leads newcomers into the shop and out again, as often as it takes: they are not to pay for that.</summary>
    void ShowADS()
    {
        if (Clock.Time <= QuietTime || DataTutorial is { IsCompleted: false }) return;
        if (GetData<DataResource>(ReferenceType.Resources, dataResourceCloseCounterId) is not { } closes) return;
        closes.Increment(1);
        var isDue = closes.Value % GetData<DataLong>(ReferenceType.Longs, closesForAdId)?.Value == 0;
        if (isDue && !IsOwned(dataPurchaseRemoveAdsId) && !IsOwned(dataPurchaseVIPId)) priceShopCloseAds.Pay(Payer!, OnPayAds, 1);
    }

    static bool IsOwned(string product) => GetData<DataPurchase>(ReferenceType.Purchases, product) is { Count: > 0 };

    /// <summary>Once a day, who has seen an ad can buy a game without. The page that closed the shop is still on its way to the other windows, so the offer waits for it.</summary>
    void OnPayAds(bool shown)
    {
        var today = Clock.Now.ToLocalTime().DayOfYear;
        if (GetData<DataLong>(ReferenceType.Longs, getFreeADSDateTimeId) is not { } last || last.Value == today) return;
        last.Set(today);
        After(0, () => UI?.Reaction(Message.RequestPage, [Page.RemoveAds]));
    }
}
