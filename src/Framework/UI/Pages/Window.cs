namespace Vrex;

/// <summary>
/// A screen or popup that shows while one of its pages is set. To close, it requests the page that follows, and hides
/// when that page is announced.
/// </summary>
public class Window : UISender, ISubscriber
{
    const float BeckonSize = 1.35f, BeckonTime = 0.11f;
    const int Beckons = 3;

    /// <summary>Kind of window given in the messages WindowOpened and WindowClosed. If None, neither message is sent.</summary>
    public WindowType type;

    /// <summary>Pages on which the window is shown. If empty, the base page.</summary>
    public List<Page> pages = [];

    /// <summary>Services whose messages the window receives. If empty, the UI hub.</summary>
    public StaticType[] senders = [];

    /// <summary>Whether the window hides in its first frame. A part's main window must not: its page was announced before the window existed.</summary>
    public bool hideOnStart = true;

    /// <summary>Offset from the anchors at which the window opens.</summary>
    public Vector2 anchoredPosition;

    /// <summary>Whether the window fills its parent when it opens.</summary>
    public bool alignToScreenSize;

    /// <summary>Ids of the sounds played when the window opens and closes; -1 for none.</summary>
    public int soundShow = -1, soundHide = -1;

    /// <summary>Page requested when the window closes, unless whoever opened the window named another. If None, closing requests nothing.</summary>
    public Page pageOnClose = Page.Base;

    public Button? closeWindowButton;

    readonly PressEffect closing = new();
    Page defaultPageOnClose;
    bool firstHideComplete;
    Routine? closeWindowCoroutine;

    /// <summary>Real time in seconds at which the window opened.</summary>
    double openedAt = double.NegativeInfinity;

    /// <summary>Id of the pending reward that this window shows. Closing the window gives the reward, unless it was given before.</summary>
    protected string? pendingRewardId;

    protected internal bool IsShown { get; private set; } = true;

    public virtual void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.SetPage) return;
        var show = pages.Contains(parameters.Get<Page>(0));
        if (show) pageOnClose = parameters.Get<Page>(1) is var next and not Page.None ? next : defaultPageOnClose;
        Show(show, parameters);
    }

    /// <param name="parameters">Parameters of the message that opened or closed the window.</param>
    public virtual void Show(bool show, params object?[] parameters)
    {
        if (IsShown == show) return;
        IsShown = show;
        if (show) ProcessOpen(parameters);
        else ProcessClose(parameters);
    }

    /// <summary>Requests the page that follows, at once or after a delay in seconds.</summary>
    public virtual void Close(float timeout)
    {
        closeWindowCoroutine?.Stop();
        closeWindowCoroutine = null;
        if (timeout > 0) closeWindowCoroutine = StartRoutine(CloseLater(timeout));
        else if (pageOnClose != Page.None) SendToUI(Message.RequestPage, pageOnClose);
    }

    /// <summary>Plays the close button's press animation, then closes the window.</summary>
    public virtual void OnCloseWindowClick() => closing.Run(closeWindowButton!.Transform, () => Close(-1));

    protected override void OnFirstFrame()
    {
        defaultPageOnClose = pageOnClose;
        if (senders.Length == 0) senders = [StaticType.UI];
        if (pages.Count == 0) pages = [Page.Base];
        Initialize();
        foreach (var sender in senders) ExtensionsBase.AddSubscriber(sender, this);
        if (UI is { } hub) AddSubscriber(hub);
        closeWindowButton?.Clicked.Add(OnCloseWindowClick);
    }

    /// <summary>Called in the first frame, before the window receives messages.</summary>
    protected virtual void Initialize()
    {
        if (hideOnStart) Show(false);
        firstHideComplete = true;
    }

    /// <summary>Makes the window visible and positions it.</summary>
    protected virtual void ProcessOpen(object?[] parameters)
    {
        openedAt = Clock.RealTime;
        Object.Active = true;
        Transform.Offset = anchoredPosition;
        if (alignToScreenSize)
        {
            Transform.AnchorMin = Vector2.Zero;
            Transform.AnchorMax = Vector2.One;
            Transform.ExtraSize = Vector2.Zero;
        }
        AfterShow(parameters);
    }

    /// <summary>Makes the window invisible.</summary>
    protected virtual void ProcessClose(object?[] parameters)
    {
        Object.Active = false;
        AfterHide(parameters);
    }

    /// <summary>Called when the window has been shown. Subclasses fill in its contents here.</summary>
    protected virtual void AfterShow(object?[] parameters)
    {
        if (type != WindowType.None) UI?.Event(Message.WindowOpened, type);
        if (soundShow >= 0) Sounds?.Play(soundShow);
    }

    /// <summary>Called when the window has been hidden.</summary>
    protected virtual void AfterHide(object?[] parameters)
    {
        if (type != WindowType.None) UI?.Event(Message.WindowClosed, type, pages[0]);
        EventsQueue?.CloseWindow(pages[0]);
        if (soundHide >= 0 && firstHideComplete) Sounds?.Play(soundHide);
        GivePendingReward();
        Unsubscribe();
    }

    /// <summary>Removes subscriptions that are only needed while the window is shown. Called when the window hides and when it is destroyed.</summary>
    protected virtual void Unsubscribe() { }

    protected override void OnFrame()
    {
        if (!InputState.WentDown(Key.Escape)) return;
        if (CanCloseWithEscape)
        {
            var isForFormer = InputState.IsMeantForFormerWindow(Key.Escape, openedAt);
            if (!isForFormer) Close(-1);
            if (isForFormer || !IsShown) InputState.Consume(Key.Escape);
        }
        else if (IsEscapeFree && IsInTutorial) CloseButton?.TweenScale(null, BeckonSize, BeckonTime, TweenMode.PingPong, Beckons, callbackOnFinish: true);
    }

    /// <summary>Whether the Escape key closes the window now. During the tutorial it does not: the close button pulses instead.</summary>
    protected virtual bool CanCloseWithEscape => IsEscapeFree && !IsInTutorial;

    /// <summary>Button that closes the window. Some subclasses connect it themselves: it is then found by the name that it has in every panel.</summary>
    Transform? CloseButton => closeWindowButton?.Transform ?? Transform.FindRecursively("Close");

    bool IsInTutorial => DataTutorial is { IsCompleted: false };
    static bool IsEscapeFree => !WindowWarning.IsCapturingEscape && !TextInput.TakesEscape && !DropDown.TakesEscape;

    protected override void OnDisabled()
    {
        base.OnDisabled();
        closing.Reset();
    }

    protected override void OnDestroyed()
    {
        GivePendingReward();
        Unsubscribe();
    }

    /// <summary>Gives the reward that the window still owes the player.</summary>
    /// <returns>Whether there was a reward left to give.</returns>
    protected bool GivePendingReward()
    {
        var rewardId = pendingRewardId;
        pendingRewardId = null;
        return rewardId != null && PendingRewards?.Give(rewardId) == true;
    }

    IEnumerator<Wait> CloseLater(float timeout)
    {
        yield return Wait.Seconds(timeout);
        closeWindowCoroutine = null;
        Close(-1);
    }
}

/// <summary>The kinds of window that are announced when they open and close.</summary>
public enum WindowType { None = 0, Settings = 1, Menu = 2, Indicators = 3, Result = 4, Main = 5 }
