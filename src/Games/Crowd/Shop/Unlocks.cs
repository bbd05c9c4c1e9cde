namespace Vrex.CROWD;

/// <summary>Tells the player of each skin and effect, once, that it is his.</summary>
static class Unlocks
{
    /// <summary>One at a time. The others wait for their turn, also if the program ends before.</summary>
    public static void AnnounceNext(params DataObjectsCrowd?[] families)
    {
        // The last one may be waiting still, behind other popups.
        MonoBehaviourBase.EventsQueue?.RemoveFromQueue(Page.Congratulation);
        if (families.SelectMany(objects => objects?.Items.OfType<DataObjectCrowd>() ?? []).FirstOrDefault(IsNews) is { } news) Announce(news);

        static bool IsNews(DataObjectCrowd item) => item is { Show: false, Reference.isDefault: false } && item.Available(MonoBehaviourBase.Payer!);
    }

    /// <summary>In a shop at once, elsewhere when its turn comes.</summary>
    public static void Announce(DataObjectCrowd item)
    {
        if (MonoBehaviourBase.UI is { CurrentPage: var page } hub && IsShop(page)) hub.Reaction(Message.RequestPage, [Page.Congratulation, page, item]);
        else MonoBehaviourBase.EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: true, Page.Congratulation, item);
    }

    /// <summary>The player has heard of it, and finds it marked as new.</summary>
    public static void Note(DataObjectCrowd item)
    {
        item.FirstTimeAvailable = true;
        item.SetShow(true);
        var kind = item is DataUnitCrowd ? "skin" : "effect";
        MonoBehaviourBase.Analytics?.SendEvent(
            $"{kind}_unlock", new() { [$"{kind}_name"] = item.ReferenceId, ["unlock_reason"] = item.DataPurchase is { Count: > 0 } ? "purchase" : "quest" });
    }

    public static bool IsShop(Page? page) => page is Page.Shop or Page.Equipment or Page.CloakRoom or Page.Inventory;
}
