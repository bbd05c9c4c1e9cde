using System.Numerics;

namespace Engine;

/// <summary>
/// Debounces buttons: ignores clicks and keys that can't be meant for them. A player who taps fast also
/// hits what has just appeared under the finger, such as a window that opened automatically. A
/// new button therefore accepts no press until the player has paused after seeing it.
/// </summary>
static class MisclickGuard
{
    /// <summary>Seconds without a press after which the player counts as pausing. A millisecond less than 0.5, for rounded frame times.</summary>
    const double Pause = 0.499;

    /// <summary>Longest time in seconds from the first click of a double click to the second. A millisecond less than 0.25, for rounded frame times.</summary>
    internal const double DoubleClick = 0.249;

    /// <summary>
    /// For each key and mouse button, the real times in seconds of its last press and of its last press after a pause, and the seconds
    /// between its last two presses. They are kept apart, since a player who steers with one key and then presses another has chosen to do so.
    /// </summary>
    static readonly Dictionary<Key, (double Last, double AfterPause, double Interval)> presses = [];

    static readonly (double, SceneObject?) never = (double.NegativeInfinity, null);

    static SceneObject? under, lastPressed;
    static Vector2? lastPosition;

    /// <summary>Whether the next press counts as meant, however new the button is.</summary>
    static bool isTrusted;

    /// <summary>Whether the press in this frame counts as meant, however new the button is.</summary>
    internal static bool IsMeant { get; private set; }

    /// <summary>Real time in seconds and object of the last press that was carried out, and of the last one that has paid.</summary>
    static (double Time, SceneObject? Object) done = never, paid = never;

    /// <summary>Notes the presses of this frame.</summary>
    internal static void Update()
    {
        IsMeant = false;
        foreach (var key in InputState.PressedNow)
        {
            var (last, afterPause, _) = presses.GetValueOrDefault(key, (double.NegativeInfinity, 0, 0));
            var interval = Clock.RealTime - last;
            if (interval >= Pause) afterPause = Clock.RealTime;
            if (isTrusted) afterPause = Clock.RealTime + Button.TimeToSee;
            presses[key] = (Clock.RealTime, afterPause, interval);
            (IsMeant, isTrusted) = (IsMeant || isTrusted, false);
        }
    }

    /// <summary>Marks a button as new if it has come under the resting pointer, for example because a window in front of it closed.</summary>
    /// <param name="target">The object that would receive a click now.</param>
    internal static void Watch(Vector2 position, SceneObject? target)
    {
        var hasArrived = target != under && lastPosition is { } before
            && target == (before == position ? target : PointerEventDispatcher.FindHandler<IPointerClick>(WidgetRenderer.HitTest(before)));
        // A button that bobs away and back is still the one that the player is tapping. The last frame has shown what is there now.
        if (hasArrived && target != lastPressed) target?.Get<Button>()?.MarkAsNew(Clock.RealTime - Clock.RealDelta);
        (under, lastPosition) = (target, position);
    }

    /// <summary>Whether a key or mouse button pressed in this frame has had a pause at or after a time. If so, the press is meant for what was visible then.</summary>
    /// <param name="time">Real time in seconds.</param>
    internal static bool HasPausedSince(double time) => InputState.PressedNow.Any(key => presses[key].AfterPause >= time);

    /// <inheritdoc cref="InputState.IsMeantForFormerWindow"/>
    internal static bool IsMeantForFormerWindow(Key key, double openedAt) =>
        presses[key].AfterPause <= openedAt && Math.Min(Clock.RealTime - openedAt, presses[key].Interval) < Button.TimeToSee;

    /// <summary>Whether a press is the second half of a double click on this button, whose first half has paid.</summary>
    /// <param name="time">Real time in seconds at which the press began.</param>
    internal static bool IsRepeated(double time, SceneObject button) =>
        time > paid.Time && time - paid.Time < DoubleClick && button == paid.Object;

    /// <summary>Remembers a press that is carried out now. A payment may follow at once or after the button's animation.</summary>
    /// <param name="time">Real time in seconds at which the press began.</param>
    internal static void NoteDone(double time, SceneObject? pressed) => done = (time, pressed);

    /// <summary>Remembers that the last press has paid. A payment long after it came from no press, and blocks none.</summary>
    internal static void BlockDoubleClick() => paid = done;

    /// <summary>Remembers the object that was pressed last. It doesn't become new by moving away and back.</summary>
    internal static void NotePressed(SceneObject? target) => lastPressed = target;

    /// <summary>Makes the next press count as meant, however new the button under the pointer is and however soon it follows the last.</summary>
    internal static void Trust()
    {
        paid = never;
        lastPosition = null;
        isTrusted = true;
    }

    internal static void Reset()
    {
        under = lastPressed = null;
        lastPosition = null;
        isTrusted = IsMeant = false;
        done = paid = never;
        presses.Clear();
    }
}
