namespace Vrex;

/// <summary>
/// Base of windows that cover the whole game, such as an ad or a store dialog, and close with an answer. Windows below get no key
/// presses. Works while game time is paused, so its buttons have no click animation.
/// </summary>
public abstract class FullScreenCover : Component
{
    static int shown;

    /// <summary>Button that closes the cover with the answer no.</summary>
    public Button? buttonClose;

    /// <summary>Receives the answer. Null once answered.</summary>
    Action<bool>? answered;

    /// <summary>Real time in seconds at which the cover opened.</summary>
    double openedAt;

    /// <summary>Real time in seconds since the cover opened.</summary>
    protected double Age => Clock.RealTime - openedAt;

    /// <summary>Whether any cover is open.</summary>
    public static bool IsShown => shown > 0;

    /// <summary>The open cover that the player sees in front of the others.</summary>
    static FullScreenCover Front => Scene.FindComponents<FullScreenCover>().OrderBy(static cover => cover.Get<Canvas>()?.Level).Last();

    /// <summary>Sets who is told the player's answer.</summary>
    /// <param name="answer">Called once, when the cover closes.</param>
    public void Ask(Action<bool> answer) => answered = answer;

    /// <summary>Closes the cover with the answer no.</summary>
    public virtual void Close() => Answer(false);

    /// <summary>Closes the cover and reports the answer.</summary>
    protected void Answer(bool answer)
    {
        var listener = answered;
        answered = null;
        Object.Destroy();
        listener?.Invoke(answer);
    }

    protected override void OnCreated() => buttonClose?.Clicked.Add(Close);

    protected override void OnEnabled()
    {
        CountShown(1);
        openedAt = Clock.RealTime;
    }

    protected override void OnDisabled() => CountShown(-1);

    /// <summary>Counts this cover in or out. Like a page, it may be followed by another at once, and what is behind it would be seen in between.</summary>
    static void CountShown(int change)
    {
        shown += change;
        Game.IsCovered = IsShown;
        Display.KeepPicture();
    }

    protected override void OnFrame()
    {
        if (!InputState.PressedNow.Contains(Key.Escape) || Front != this) return;
        if (!InputState.IsMeantForFormerWindow(Key.Escape, openedAt)) OnEscape();
        InputState.Consume(Key.Escape);
    }

    /// <summary>Called when the player presses Escape.</summary>
    protected virtual void OnEscape() => Close();
}
