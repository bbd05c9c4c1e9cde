namespace Vrex.UI;

/// <summary>Base class of speech bubbles, which follow their speaker and disappear when the speaker is hidden. Needs a parent that fills the window.</summary>
public abstract class ItemEmotion : UIBase, IUIItem
{
    public Image bubleImage = null!;

    /// <summary>Bubbles with the tail to the left and to the right.</summary>
    public Picture? leftBubleSprite, rightBubleSprite;

    /// <summary>Offset from the speaker's position on the screen, in pixels.</summary>
    public Vector2 offsetPosition = new(-60, -30);

    Transform? root;

    public abstract UIItemType ItemType { get; }

    protected bool HasSpeaker => root.IsAlive();

    /// <summary>Parameters: the speaker, the content, and whether the tail points to the right.</summary>
    public virtual void Initialize(params object?[] parameters)
    {
        root = parameters.Get<Transform>(0);
        bubleImage.Picture = parameters.Get<bool>(0) ? rightBubleSprite : leftBubleSprite;
    }

    public void DestroySelf() => Object.Destroy();

    protected override void OnBeforeDrawing()
    {
        if (!root.IsAlive()) return;
        if (!root.Object.ActiveInScene) DestroySelf();
        else Transform.Offset = offsetPosition + (root.Position.From3DToUI(MainCamera) - new Vector2(0.5f)) * Transform.Parent!.Size;
    }

    protected bool HasSameSpeaker(ItemEmotion other) => root.IsAlive() && other.root == root;
}

/// <summary>Speech bubble with a picture. Disappears together with its speaker.</summary>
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

    protected override void OnBeforeDrawing()
    {
        if (HasSpeaker) base.OnBeforeDrawing();
        else DestroySelf();
    }
}

/// <summary>Speech bubble with text. Replaces the speaker's pictures. Stays for its full time even if the speaker is destroyed.</summary>
public class ItemTextEmotion : ItemEmotion
{
    public Label emotionTextPlacer = null!;
    public string defaultEmotionTextKey = "";

    public override UIItemType ItemType => UIItemType.ItemTextEmotion;

    public override void Initialize(params object?[] parameters)
    {
        base.Initialize(parameters);
        foreach (var sign in Transform.Parent!.Object.GetAllBelow<ItemSpriteEmotion>().Where(HasSameSpeaker)) sign.DestroySelf();
        emotionTextPlacer.Text = (parameters.Get<string>(0) is { Length: > 0 } key ? key : defaultEmotionTextKey).Translate();
    }
}
