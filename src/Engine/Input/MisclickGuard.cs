using System.Numerics;

namespace Engine;

/// <summary>
/// Ignores clicks and keys that can't be meant for a button. A player who taps fast also
/// hits what has just appeared under the finger, such as a window that opened by itself. A
/// new button therefore accepts no press until the player has paused after seeing it.
/// </summary>
static class MisclickGuard
{
    /// <summary>Seconds without a press after which the player counts as pausing. A millisecond less than 0.5, for rounded frame times.</summary>
    const double Pause = 0.499;

    static SceneObject? under, lastPressed;
    static Vector2? lastPosition;
    static double lastPress = double.NegativeInfinity;

    /// <summary>Real time in seconds at which the player last paused between presses.</summary>
    static double pausedAt;

    /// <summary>Whether the next press counts as meant, however new the button is.</summary>
    static bool isTrusted;

    /// <summary>Checks once per frame whether the player is pausing. Any key counts as a press, since some games are controlled by keys.</summary>
    internal static void Update()
    {
        if (Clock.RealTime - lastPress >= Pause) pausedAt = Clock.RealTime;
        if (!InputState.HasPress) return;
        lastPress = Clock.RealTime;
        if (isTrusted) pausedAt = Clock.RealTime + Button.TimeToSee;
        isTrusted = false;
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

    /// <param name="time">Real time in seconds.</param>
    /// <summary>Whether the player has paused between presses at or after a time. If so, a press in this frame is meant for what was visible then.</summary>
    internal static bool HasPausedSince(double time) => pausedAt >= time;

    /// <summary>Remembers the object that was pressed last. It doesn't become new by moving away and back.</summary>
    internal static void NotePressed(SceneObject? target) => lastPressed = target;

    /// <summary>Makes the next press count as meant, however new the button under the pointer is.</summary>
    internal static void Trust()
    {
        lastPosition = null;
        isTrusted = true;
    }

    internal static void Reset()
    {
        under = lastPressed = null;
        lastPosition = null;
        lastPress = double.NegativeInfinity;
        pausedAt = 0;
        isTrusted = false;
    }
}
