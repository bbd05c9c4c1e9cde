namespace Vrex;

/// <summary>
/// Shows the small news of the game, one at a time: each slides in, pulses for a while and slides out again. None lies
/// over or under another window: they wait until that has gone.
/// </summary>
public class GameInformerPanel : UIBase, ISubscriber
{
    const float SlideTime = 0.35f, PulseSize = 1.075f, Gap = 0.5f;
    const int Pulses = 6;

    /// <summary>The queue from which the news come.</summary>
    public string notificationsType = "base";

    /// <summary>What slides, with its picture and text.</summary>
    public Transform root = null!;
    public Image image = null!;
    public Label text = null!;

    /// <summary>Half of the time for which news pulse that don't say it.</summary>
    public float showTime = 4;

    /// <summary>Mark where the news come from, and where they stay.</summary>
    public Transform startPosition = null!, endPosition = null!;

    bool notificationProcess;
    float pulseTime;

    public override string Description { get; set; } = "[GameInformerPanel]";

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetPage && !UI.IsOnBasePage()) Restart();
        if (message is Message.GameNotificationAdded or Message.SetPage) Show();
    }

    public void Restart()
    {
        Stop();
        root.LocalScale = Vector3.One;
        notificationProcess = false;
        root.Object.Active = false;
        root.LocalPosition = startPosition.LocalPosition;
    }

    /// <summary>Shows the next piece of news, unless there is none or one is still on the screen.</summary>
    public void Show()
    {
        if (notificationProcess || !UI.IsOnBasePage() || GameInformer?.GetNext(notificationsType) is not { } next) return;
        notificationProcess = true;
        image.Picture = Resources.Load<Picture>(next.Parameters.Get<string>(0) ?? "");
        text.Text = (next.Parameters.Get<string>(1) ?? "").Translate();
        pulseTime = next.Parameters.Get<float>(0) is var given and > 0 ? given : showTime;
        root.Object.Active = true;
        root.TweenPosition(AfterStart, endPosition.LocalPosition, SlideTime, TweenMode.OneWay);
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        Restart();
        Show();
    }

    protected override void OnDestroyed()
    {
        ExtensionsBase.RemoveSubscriber(StaticType.UI, this);
        Stop();
    }

    void Stop()
    {
        Coroutines?.StopStaticCoroutine(this);
        root.StopAllTweens();
    }

    void AfterStart() => root.TweenScale(AfterScale, PulseSize, pulseTime / Pulses, TweenMode.PingPong, Pulses, callbackOnFinish: true);

    void AfterScale() => root.TweenPosition(AfterEnd, startPosition.LocalPosition, SlideTime, TweenMode.OneWay);

    /// <summary>The pause runs elsewhere, so that it ends even while this panel is switched off.</summary>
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
