namespace Vrex.CROWD;

/// <summary>Tells the player once about each unlocked skin or effect.</summary>
static class UnlockNotifier
{
    /// <summary>Announces all unlocked items that the player doesn't know of, including those that still waited when the game was last closed.</summary>
    public static void AnnounceNew(DataObjectsCrowd? objects)
    {
        foreach (var item in objects?.Items.OfType<DataObjectCrowd>() ?? [])
            if (item is { IsAnnounced: false, Reference.isDefault: false } && item.Available(MonoBehaviourBase.Payer!)) Announce(item);
    }

    /// <summary>Announces an item as unlocked: in a shop at once, elsewhere through the queue of popups.</summary>
    public static void Announce(DataObjectCrowd item)
    {
        item.FirstTimeAvailable = true;
        if (MonoBehaviourBase.UI is { CurrentPage: var page } && IsShop(page)) SendToUI(Message.RequestPage, Page.Congratulation, page, item);
        else MonoBehaviourBase.EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: true, Page.Congratulation, item);
    }

    /// <summary>Remembers that the player has seen the announcement of an item.</summary>
    public static void MarkAsSeen(DataObjectCrowd item)
    {
        if (item.Show) return;
        item.SetShow(true);
        var kind = item is DataUnitCrowd ? "skin" : "effect";
        MonoBehaviourBase.Analytics?.SendEvent(
            $"{kind}_unlock", new() { [$"{kind}_name"] = item.ReferenceId, ["unlock_reason"] = item.DataPurchase is { Count: > 0 } ? "purchase" : "quest" });
    }

    /// <summary>Returns the page of the shop that has an item. Each group of effects has its own.</summary>
    public static Page ShopWith(DataObjectCrowd item) => item.Reference?.ObjectGroup switch
    {
        ObjectGroup.Recruit => Page.Equipment,
        ObjectGroup.Permanent => Page.CloakRoom,
        ObjectGroup.Kill => Page.Inventory,
        _ => Page.Shop,
    };

    public static bool IsShop(Page? page) => page is Page.Shop or Page.Equipment or Page.CloakRoom or Page.Inventory;
}
