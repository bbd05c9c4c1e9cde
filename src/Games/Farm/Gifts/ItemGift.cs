namespace Vrex.UI.FARM;

/// <summary>A tile with a reward of a sequence. It is made from the reward, and how many of the sequence have been taken.</summary>
public abstract class ItemGift : UIBase, IUIItemRect
{
    const int Hour = 3600;

    public Image icon = null!, frame = null!;
    public Label text = null!;

    /// <summary>What the number counts, where the picture does not say it: hours of a time warp, pieces of a plant.</summary>
    public SceneObject hours = null!, pieces = null!;

    /// <summary>The picture of a plant or of the lasting bonus fills its parent but for these margins.</summary>
    static readonly Vector2 lowerLeft = new(10, 20), upperRight = new(10, 10);

    protected ReferenceRewardUniversal reward = null!;

    public UIItemType ItemType => UIItemType.ItemDailyBonus;

    public virtual void Initialize(params object?[] parameters)
    {
        reward = parameters.Get<ReferenceRewardUniversal>(0)!;
        var isPrize = reward.Is(GiftExtensions.Plant) || reward.Is(GiftExtensions.Permanent);
        frame.Picture = ButtonPictures.Of(isPrize ? "yellow" : "white");
        if (isPrize)
        {
            icon.Transform.Size = icon.Transform.Parent!.Size - lowerLeft - upperRight;
            icon.Transform.Offset = (lowerLeft - upperRight) / 2;
        }
        icon.Picture = Resources.Load<Picture>(reward.Icon);
        hours.Active = reward.Is(GiftExtensions.TimeWarp);
        pieces.Active = reward.Is(GiftExtensions.Plant);
        text.Object.Active = !reward.Is(GiftExtensions.Permanent);
        text.Text = reward.Is(GiftExtensions.TimeWarp) ? $"{GetData<DataTimeWarp>(ReferenceType.TimeWarps, reward.ResourceId)!.Reference!.reward.seconds / Hour}"
            : FormattableString.Invariant($"{reward.amount}{(reward.rewardType == RRUType.Multiplication ? "X" : "")}");
    }

    public void DestroySelf() => Object.Destroy();
}

/// <summary>A step of the chain, or a plant to choose for its last one.</summary>
public class ItemChain : ItemGift
{
    public Image owned = null!;

    /// <param name="parameters">True among them has it marked whatever its place.</param>
    public override void Initialize(params object?[] parameters)
    {
        base.Initialize(parameters);
        owned.Object.Active = parameters.Get<bool>(0) || reward.Order < parameters.Int();
    }
}

/// <summary>A day of the month.</summary>
public class ItemDaily : ItemGift
{
    /// <summary>The mark of a day that was taken, and the veil over it.</summary>
    public Image owned1 = null!, owned2 = null!;

    /// <summary>Stands in place of the amount of the bonus that is for ever.</summary>
    public Label textC = null!;
    public Label day = null!, tomorrow = null!;

    /// <summary>It stands in a chain, where nothing is veiled or waits for tomorrow.</summary>
    public bool chain;

    public override void Initialize(params object?[] parameters)
    {
        base.Initialize(parameters);
        var taken = parameters.Int();
        var waits = DataFarm.Current.Daily.Record().requirement.Left > 0;
        day.Text = $"{reward.Order + 1}";
        owned1.Object.Active = reward.Order < taken;
        owned2.Object.Active = !chain && reward.Order < taken;
        tomorrow.Object.Active = !chain && reward.Order == taken && waits;
        textC.Object.Active = !text.Object.Active;
        if (reward.Order == taken && !waits) frame.Picture = ButtonPictures.Of("green");
    }
}
