namespace Vrex;

/// <summary>
/// A screen or popup. It shows while one of its pages is on. To close, it asks for the page that comes after it, and
/// hides when that is announced.
/// </summary>
public class Window : UISender, ISubscriber
{
    const float BeckonSize = 1.35f, BeckonTime = 0.11f;
    const int Beckons = 3;

    /// <summary>As what the window is announced when it opens and closes; None if it is not.</summary>
    public WindowType type;

    /// <summary>Base, if nothing is said.</summary>
    public List<Page> pages = [];

    /// <summary>The services to whose messages the window listens: the UI hub, if nothing is said.</summary>
    public StaticType[] senders = [];

    /// <summary>Windows come after their first page has been announced: the main one of a part must not hide itself.</summary>
    public bool hideOnStart = true;

    public Vector2 anchoredPosition;
    public bool alignToScreenSize;

    /// <summary>-1 for none.</summary>
    public int soundShow = -1, soundHide = -1;

    /// <summary>The page after this one, unless whoever opens the window names another; with None it does not close itself.</summary>
    public Page pageOnClose = Page.Base;

    public Button? closeWindowButton;

    readonly PressEffect closing = new();
    Page defaultPageOnClose;
    bool firstHideComplete;
    Routine? closeWindowCoroutine;

    /// <summary>The deed whose reward this window shows. It is given when the window goes, in whatever way, unless that was done before.</summary>
    protected string? pendingRewardId;

    /// <summary>Whether the window counts as shown.</summary>
    protected internal bool IsShown { get; private set; } = true;

    public virtual void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.SetPage) return;
        var show = pages.Contains(parameters.Get<Page>(0));
        if (show) pageOnClose = parameters.Get<Page>(1) is var next and not Page.None ? next : defaultPageOnClose;
        Show(show, parameters);
    }

    /// <param name="parameters">What came with the page, for the steps that follow.</param>
    public virtual void Show(bool show, params object?[] parameters)
    {
        if (IsShown == show) return;
        IsShown = show;
        if (show) ProcessOpen(parameters);
        else ProcessClose(parameters);
    }

    /// <summary>Asks for the page after this one, now or after that many seconds.</summary>
    public virtual void Close(float timeout)
    {
        closeWindowCoroutine?.Stop();
        closeWindowCoroutine = null;
        if (timeout > 0) closeWindowCoroutine = StartRoutine(CloseLater(timeout));
        else if (pageOnClose != Page.None) SendToUI(Message.RequestPage, pageOnClose);
    }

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

    protected virtual void Initialize()
    {
        if (hideOnStart) Show(false);
        firstHideComplete = true;
    }

    protected virtual void ProcessOpen(object?[] parameters)
    {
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

    protected virtual void ProcessClose(object?[] parameters)
    {
        Object.Active = false;
        AfterHide(parameters);
    }

    protected virtual void AfterShow(object?[] parameters)
    {
        if (type != WindowType.None) UI?.Event(Message.WindowOpened, type);
        if (soundShow >= 0) Sounds?.Play(soundShow);
    }

    protected virtual void AfterHide(object?[] parameters)
    {
        if (type != WindowType.None) UI?.Event(Message.WindowClosed, type, pages[0]);
        EventsQueue?.CloseWindow(pages[0]);
        if (soundHide >= 0 && firstHideComplete) Sounds?.Play(soundHide);
        GivePendingReward();
        Unsubscribe();
    }

    /// <summary>Comes when the window hides, and when it goes: whoever listens to something while it shows lets go of it.</summary>
    protected virtual void Unsubscribe() { }

    protected override void OnFrame()
    {
        if (!InputState.WentDown(Key.Escape)) return;
        if (CanCloseWithEscape) Close(-1);
        else if (IsEscapeFree && IsInTutorial) closeWindowButton?.Transform.TweenScale(null, BeckonSize, BeckonTime, TweenMode.PingPong, Beckons, callbackOnFinish: true);
    }

    /// <summary>In a lesson the key closes nothing. The button that does then draws the eye.</summary>
    protected virtual bool CanCloseWithEscape => IsEscapeFree && !IsInTutorial;

    bool IsInTutorial => DataTutorial is { IsCompleted: false };
    static bool IsEscapeFree => !FullScreenCover.IsShown && !WindowWarning.IsCapturingEscape && !TextInput.TakesEscape && !DropDown.TakesEscape;

    protected override void OnDisabled()
    {
        base.OnDisabled();
        closing.Reset();
    }

    protected override void OnDestroyed()
    {
        foreach (var sender in senders) ExtensionsBase.RemoveSubscriber(sender, this);
        GivePendingReward();
        Unsubscribe();
    }

    /// <summary>Gives the reward that the window owes.</summary>
    /// <returns>Whether there was anything left to give.</returns>
    protected bool GivePendingReward()
    {
        var deed = pendingRewardId;
        pendingRewardId = null;
        return deed != null && PendingRewards?.Give(deed) == true;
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
