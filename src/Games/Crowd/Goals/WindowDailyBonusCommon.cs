namespace Vrex.UI;

/// <summary>Calendar of daily gifts. Today's gift is marked as pending when the window opens, so the player gets it however the window is closed.</summary>
public class WindowDailyBonusCommon : WindowCrowd
{
    /// <summary>Parent of the calendar's tiles.</summary>
    public Transform root = null!;
    public Image? slider;
    public Label? text;
    public Button? buttonGet;
    public string dataRewardCounterId = "rewards.counter.daily";

    readonly List<ItemDailyBonusCrowd> days = [];

    /// <summary>The counter that says which gift is due today.</summary>
    DataRewardCounter? due;

    public override void Close(float timeout)
    {
        if (Claim() is { } gift) Announce(gift);
        else base.Close(timeout);
    }

    protected override void Init() => OnPress(buttonGet, () => Close(-1));

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        due = GetData<DataRewardCounter>(ReferenceType.RewardsCounter, dataRewardCounterId);
        if (due?.Reference is not ReferenceRewardCounter { rewards.items: var gifts }) return;
        text?.Text = $"{due.Counter}/{gifts.Count}";
        slider?.Amount = (float)due.Counter / gifts.Count;
        buttonGet?.Interactable = true;
        due.SetNextPending();
        pendingRewardId = due.ReferenceId;
        foreach (var day in days) day.DestroySelf();
        days.Clear();
        days.AddRange(gifts.Select(gift => UIItemType.ItemDailyBonus.Create<ItemDailyBonusCrowd>(root, due.Counter, gift)!));
    }

    ReferenceRewardUniversal? Claim()
    {
        var today = due?.Counter ?? 0;
        var gift = due?.Next;
        if (!GivePendingReward()) return null;
        buttonGet?.Interactable = false;
        days.ElementAtOrDefault(today)?.Get();
        return gift;
    }

    static void Announce(ReferenceRewardUniversal gift)
    {
        var (name, icon) = gift.resourceType switch
        {
            ReferenceType.Units when GetRef<ReferenceUnitCrowd>(ReferenceType.Units, gift.ResourceId) is { } skin => (skin.Name, skin.Icon),
            ReferenceType.Resources => ("", CrowdUIExtensions.CoinIcon),
            _ => ("+", ""),
        };
        SendToUI(Message.RequestPage, Page.CongratulationUniversal, Page.Base, "window_daily_caption", name, icon, gift);
    }
}

/// <summary>Tile for one day of the calendar: received, due today, or locked.</summary>
public class ItemDailyBonusCrowd : ItemPrizeCrowd
{
    /// <summary>Pictures for gifts of coins, one for each day.</summary>
    public List<string> heaps = [];

    public ItemDailyBonusCrowd() => fullImageType = [ReferenceType.Units];

    public override UIItemType ItemType => UIItemType.ItemDailyBonus;

    /// <summary>Shows a day. Parameters: the number of today's gift, and this day's gift.</summary>
    public override void Initialize(params object?[] parameters)
    {
        var today = parameters.Int();
        var gift = parameters.Get<ReferenceRewardUniversal>(0)!;
        Show(gift, UIItemType.ItemPriceView, gift.Order);
        if (gift.resourceType == ReferenceType.Resources && heaps.ElementAtOrDefault((int)gift.Order) is { } heap) image.Show(heap);
        imageApply.Active = gift.Order < today;
        imageDark.Active = gift.Order > today;
        imageLock?.Active = imageDark.Active;
    }
}
