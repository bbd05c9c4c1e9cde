namespace Vrex.UI.FARM;

/// <summary>
/// Tile of a reward in a series, such as a day of the month. Parameters of Initialize: the reward, and how many rewards of the series were
/// taken.
/// </summary>
public abstract class ItemGift : UIBase, IUIItemRect
{
    const int Hour = 3600;

    public Image icon = null!, frame = null!;
    public Label text = null!;

    /// <summary>Word for hours beside the number, shown for a jump in time.</summary>
    public SceneObject hours = null!;

    /// <summary>Sign for pieces beside the number, shown for a plant.</summary>
    public SceneObject pieces = null!;

    /// <summary>Margins around the picture of a plant or a lasting bonus. Other pictures keep their own size.</summary>
    static readonly Vector2 lowerLeft = new(10, 20), upperRight = new(10, 10);

    protected ReferenceRewardUniversal reward = null!;

    public UIItemType ItemType => UIItemType.ItemDailyBonus;

    public virtual void Initialize(params object?[] parameters)
    {
        reward = parameters.Get<ReferenceRewardUniversal>(0)!;
        Show(reward.Shown(Payer!));
    }

    public void DestroySelf() => Object.Destroy();

    void Show(ReferenceRewardUniversal gift)
    {
        var isPrize = gift.Is(GiftExtensions.Plant) || gift.Is(GiftExtensions.Permanent);
        frame.Picture = ButtonPictures.Of(isPrize ? "yellow" : "white");
        if (isPrize)
        {
            icon.Transform.Size = icon.Transform.Parent!.Size - lowerLeft - upperRight;
            icon.Transform.Offset = (lowerLeft - upperRight) / 2;
        }
        icon.Picture = Resources.Load<Picture>(gift.Icon);
        hours.Active = gift.Is(GiftExtensions.TimeWarp);
        pieces.Active = gift.Is(GiftExtensions.Plant);
        text.Object.Active = !gift.Is(GiftExtensions.Permanent);
        var amount = gift.Is(GiftExtensions.TimeWarp) ? GetData<DataTimeWarp>(ReferenceType.TimeWarps, gift.ResourceId)!.Reference!.reward.seconds / Hour : gift.amount;
        text.SetText(() => amount.ToDecimal() + (gift.rewardType == RRUType.Multiplication ? "X" : ""));
    }
}

/// <summary>Tile of the gift chain, or of a plant to choose as its last gift.</summary>
public class ItemChain : ItemGift
{
    /// <summary>Mark of an ordered gift or, among the plants to choose from, of the chosen one.</summary>
    public Image owned = null!;

    /// <summary>Sets up the tile.</summary>
    /// <param name="parameters">The reward, the number of ordered gifts, and optionally true to show the mark in any case.</param>
    public override void Initialize(params object?[] parameters)
    {
        base.Initialize(parameters);
        owned.Object.Active = parameters.Get<bool>(0) || reward.Order < parameters.Int();
    }
}

/// <summary>Tile of a daily gift.</summary>
public class ItemDaily : ItemGift
{
    /// <summary>Tick on a gift that was taken.</summary>
    public Image owned1 = null!;

    /// <summary>Veil over a gift that was taken.</summary>
    public Image owned2 = null!;

    /// <summary>Text shown instead of the amount for a lasting bonus.</summary>
    public Label textC = null!;
    public Label day = null!, tomorrow = null!;

    /// <summary>Whether the tile never shows a veil or the word "tomorrow". Not used by the game.</summary>
    public bool chain;

    public override void Initialize(params object?[] parameters)
    {
        base.Initialize(parameters);
        var taken = parameters.Int();
        var waits = DataFarm.Current.Daily.Record().requirement.Left > 0;
        day.Text = $"{reward.Order + 1}";
        owned1.Object.Active = reward.Order < taken;
        owned2.Object.Active = !chain && reward.Order < taken;
        tomorrow.Object.Active = !chain && reward.Order == taken && waits && !GiftExtensions.IsLastDayOfMonth;
        textC.Object.Active = !text.Object.Active;
        if (reward.Order == taken && !waits) frame.Picture = ButtonPictures.Of("green");
    }
}
