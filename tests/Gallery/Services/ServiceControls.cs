using Vrex;

namespace Gallery;

/// <summary>Buttons to try the ads, the store and remote settings, and labels that show the result.</summary>
public sealed class ServiceControls : Component
{
    const string AdFree = "quorvel.brindlemoor.purchases.adsremove", Frequency = "longs.ads.freq";
    const int Reward = 25, ShownEvents = 6;

    public Label? gold, bought, remote, events;

    static DataResource? Gold => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.gold");
    static DataLong? Remote => ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, Frequency);

    public void Watch() => MonoBehaviourBase.AdsManager?.ShowAds("rewarded", watched => Gold?.Increment(watched ? Reward : 0));
    public void ShowBanner() => MonoBehaviourBase.AdsManager?.ShowAds("banner", null);
    public void HideBanner() => MonoBehaviourBase.AdsManager?.StopAds("banner");
    public void BuyCoins() => Product("coins")?.Buy();
    public void Restore() => ExtensionsBase.Reaction(StaticType.UI, Message.RestoreTransactions);
    public void OfferNoAds() => Open(Page.RemoveAds);
    public void AskForRating() => Open(Page.RateUs);
    public void VisitPage() => Open(Page.Instagram);

    public void ChangeRemote() => DataFolder.Current.Write("remote.json", $$"""{ "{{Frequency}}": {{Remote?.Value + 1}} }""");

    protected override void OnFirstFrame() => Repeat(0.25f, Show, first: 0.5f);

    void Show()
    {
        Write(gold, $"{Gold?.Value} gold");
        Write(bought, $"Coins bought: {Product("coins")?.Count}, ads removed: {Product(AdFree)?.Count}");
        Write(remote, $"{Frequency}: {Remote?.Value}");
        Write(events, string.Join('\n', (DataFolder.Current.Read("events.jsonl") ?? "").Split('\n').SkipLast(1).TakeLast(ShownEvents)));
    }

    static void Write(Label? label, string text)
    {
        if (label != null) label.Text = text;
    }

    static DataPurchase? Product(string id) => ExtensionsBase.GetData<DataPurchase>(ReferenceType.Purchases, id);
    static void Open(Page page) => ExtensionsBase.Reaction(StaticType.UI, Message.RequestPage, page);
}
