namespace Vrex.HERO;

/// <summary>Layer for speech bubbles. Creates one for each request and removes it after some seconds.</summary>
public class PanelEmotions : DescribedBehaviour, ISubscriber
{
    /// <summary>Seconds for which a bubble stays, unless the request names others.</summary>
    public float showTime = 2;

    public override string Description { get => $"[PanelEmotions] {Object.Name}"; set { } }

    /// <summary>Shows a bubble with a text, or a picture if there is no text. The parameter true stops the timers of all bubbles instead.</summary>
    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.ShowEmotion || !Object.ActiveInScene) return;
        if (parameters.Get<bool>(0)) StopRoutines();
        else Show(parameters.Get<string>(0), parameters.Get<Picture>(0), parameters.Get<Transform>(0), parameters.Get<float>(0));
    }

    public IEnumerator<Wait> ShowEmotion(string text, Transform? parent, float time) => Keep(CreateMessageItem(text, parent), time);

    public IEnumerator<Wait> ShowEmotion(Picture sprite, Transform? parent, float time) => Keep(CreateMessageItem(sprite, parent), time);

    public IUIItem? CreateMessageItem(string text, Transform? parent) => UIItemType.ItemTextEmotion.Create(Transform, parent, text);

    public IUIItem? CreateMessageItem(Picture sprite, Transform? parent) => UIItemType.ItemSpriteEmotion.Create(Transform, parent, sprite);

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    static IEnumerator<Wait> Keep(IUIItem? bubble, float time)
    {
        yield return Wait.Seconds(time);
        if (bubble.IsAlive()) bubble.DestroySelf();
    }

    void Show(string? text, Picture? sign, Transform? speaker, float time)
    {
        if (speaker == null) Log.Error("A speech bubble was asked for without a speaker", this);
        if (time == 0) time = showTime;
        if (!string.IsNullOrEmpty(text)) StartRoutine(ShowEmotion(text, speaker, time));
        else if (sign != null) StartRoutine(ShowEmotion(sign, speaker, time));
    }
}
