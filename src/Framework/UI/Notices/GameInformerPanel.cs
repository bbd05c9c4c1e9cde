namespace Vrex;

/// <summary>
/// Shows small notifications one at a time: each slides in, pulses for a while and slides out. They wait while a page
/// other than the base page is shown.
/// </summary>
public class GameInformerPanel : UIBase, ISubscriber
{
    const float SlideTime = 0.35f, PulseSize = 1.075f, Gap = 0.5f;
    const int Pulses = 6;

    /// <summary>Name of the queue from which the notifications come.</summary>
    public string notificationsType = "base";

    /// <summary>Part of the panel that slides in and out.</summary>
    public Transform root = null!;
    public Image image = null!;
    public Label text = null!;

    /// <summary>Half of the seconds for which a notification stays, unless it sets its own time. With 4, it stays for 8 seconds.</summary>
    public float showTime = 4;

    /// <summary>Markers of the place from which a notification slides in and of the place where it stays.</summary>
    public Transform startPosition = null!, endPosition = null!;

    /// <summary>The notification that slides in. If a page hides it before it has arrived, it is shown again afterwards.</summary>
    GameNotification? arriving;
    bool notificationProcess, isResting;
    float pulseTime;

    public override string Description { get; set; } = "[GameInformerPanel]";

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetPage && !UI.IsOnBasePage()) Restart();
        if (message is Message.GameNotificationAdded or Message.SetPage) Show();
    }

    /// <summary>Hides the panel at once and stops its animation. The next notification can then be shown.</summary>
    public void Restart()
    {
        Stop();
        root.LocalScale = Vector3.One;
        notificationProcess = false;
        root.Object.Active = false;
        root.LocalPosition = startPosition.LocalPosition;
    }

    /// <summary>Shows the next notification, unless there is none, one is still on screen, or another page is open.</summary>
    public void Show()
    {
        if (notificationProcess || !UI.IsOnBasePage()) return;
        arriving ??= GameInformer?.GetNext(notificationsType);
        if (arriving is not { } next) return;
        notificationProcess = true;
        image.Picture = Resources.Load<Picture>(next.Parameters.Get<string>(0) ?? "");
        text.Text = (next.Parameters.Get<string>(1) ?? "").Translate();
        pulseTime = next.Parameters.Get<float>(0) is var given and > 0 ? given : showTime;
        root.Object.Active = true;
        root.LocalPosition = startPosition.LocalPosition;
        root.TweenPosition(AfterStart, endPosition.LocalPosition, SlideTime, TweenMode.OneWay);
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        Restart();
        Show();
    }

    /// <summary>Keeps the notification at its marker, which has another place when the window turns from wide to upright.</summary>
    protected override void OnFrame()
    {
        if (isResting) root.LocalPosition = endPosition.LocalPosition;
    }

    protected override void OnDestroyed() => Stop();

    void Stop()
    {
        isResting = false;
        Coroutines?.StopStaticCoroutine(this);
        root.StopAllTweens();
    }

    void AfterStart()
    {
        arriving = null;
        isResting = true;
        root.TweenScale(AfterScale, PulseSize, pulseTime / Pulses, TweenMode.PingPong, Pulses, callbackOnFinish: true);
    }

    void AfterScale()
    {
        isResting = false;
        root.TweenPosition(AfterEnd, startPosition.LocalPosition, SlideTime, TweenMode.OneWay);
    }

    /// <summary>
    /// Hides the panel and shows the next notification after a pause. The pause runs on another object, so it ends even
    /// if this panel is inactive.
    /// </summary>
    void AfterEnd()
    {
        root.Object.Active = false;
        Coroutines?.StartStaticCoroutine(this, Next());
    }

    IEnumerator<Wait> Next()
    {
        yield return Wait.Seconds(Gap);
        notificationProcess = false;
        Show();
    }
}
