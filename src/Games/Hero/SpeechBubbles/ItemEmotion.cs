namespace Vrex.UI;

/// <summary>A speech bubble that keeps over its speaker. It hangs in the middle of a layer that fills the window.</summary>
public abstract class ItemEmotion : UIBase, IUIItem
{
    public Image bubleImage = null!;

    /// <summary>By the side to which their tails point.</summary>
    public Picture? leftBubleSprite, rightBubleSprite;

    /// <summary>From the speaker's place on the screen.</summary>
    public Vector2 offsetPosition = new(-60, -30);

    Transform? root;

    public abstract UIItemType ItemType { get; }

    protected bool HasSpeaker => root.IsAlive();

    /// <summary>Takes the speaker, what he says, and whether the tail points to the right.</summary>
    public virtual void Initialize(params object?[] parameters)
    {
        root = parameters.Get<Transform>(0);
        bubleImage.Picture = parameters.Get<bool>(0) ? rightBubleSprite : leftBubleSprite;
        Follow();
    }

    public void DestroySelf() => Object.Destroy();

    protected override void OnFrame() => Follow();

    void Follow()
    {
        if (root.IsAlive() && Transform.Parent is { } layer)
            Transform.Offset = offsetPosition + (root.Position.From3DToUI(MainCamera) - new Vector2(0.5f)) * layer.Size;
    }
}

/// <summary>A bubble with a sign. It goes with its speaker.</summary>
public class ItemSpriteEmotion : ItemEmotion
{
    public Image emotionImage = null!;
    public Picture? defaultEmotionSprite;

    public override UIItemType ItemType => UIItemType.ItemSpriteEmotion;

    public override void Initialize(params object?[] parameters)
    {
        base.Initialize(parameters);
        emotionImage.Picture = parameters.Get<Picture>(0) ?? defaultEmotionSprite;
    }

    protected override void OnFrame()
    {
        if (HasSpeaker) base.OnFrame();
        else DestroySelf();
    }
}

/// <summary>A bubble with words. It stays for its time, also without its speaker.</summary>
public class ItemTextEmotion : ItemEmotion
{
    public Label emotionTextPlacer = null!;
    public string defaultEmotionTextKey = "";

    public override UIItemType ItemType => UIItemType.ItemTextEmotion;

    public override void Initialize(params object?[] parameters)
    {
        base.Initialize(parameters);
        emotionTextPlacer.Text = (parameters.Get<string>(0) is { Length: > 0 } key ? key : defaultEmotionTextKey).Translate();
    }
}
