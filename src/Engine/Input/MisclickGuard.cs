using System.Numerics;

namespace Engine;

/// <summary>
/// Keeps clicks and keys from buttons for which they were not meant. A player who taps fast also hits what has just come
/// under the finger: a window that opened by itself, or the next thing on sale. A new button takes no press until the
/// player has paused after seeing it.
/// </summary>
static class MisclickGuard
{
    /// <summary>Seconds without a press after which the player is no longer tapping. A millisecond less than 0.5, for rounded frame times.</summary>
    const double Pause = 0.499;

    static SceneObject? under, lastPressed;
    static Vector2? lastPosition;
    static double lastPress = double.NegativeInfinity;

    /// <summary>The last time at which the player had paused, in seconds.</summary>
    static double pausedAt;

    /// <summary>Whether the next press is known to be meant for what is there by then.</summary>
    static bool isTrusted;

    /// <summary>Notes once a frame whether the player is tapping. Any key counts, since some games are steered by keys.</summary>
    internal static void Update()
    {
        if (Clock.RealTime - lastPress >= Pause) pausedAt = Clock.RealTime;
        if (!InputState.HasPress) return;
        lastPress = Clock.RealTime;
        if (isTrusted) pausedAt = Clock.RealTime + Button.TimeToSee;
        isTrusted = false;
    }

    /// <summary>Marks a button as new that has come under the resting pointer, as when a window in front of it closes.</summary>
    /// <param name="target">The object that a click would reach now.</param>
    internal static void Watch(Vector2 position, SceneObject? target)
    {
        var hasArrived = target != under && lastPosition is { } before
            && target == (before == position ? target : PointerEventDispatcher.FindHandler<IPointerClick>(WidgetRenderer.HitTest(before)));
        // A button that bobs away and back is still the one that the player taps. The last picture has shown what is there now.
        if (hasArrived && target != lastPressed) target?.Get<Button>()?.MarkAsNew(Clock.RealTime - Clock.RealDelta);
        (under, lastPosition) = (target, position);
    }

    /// <summary>Whether the player has paused at that time or later. If so, a press in this frame is meant for what there was to see then.</summary>
    internal static bool HasPausedSince(double time) => pausedAt >= time;

    internal static void NotePressed(SceneObject? target) => lastPressed = target;

    /// <summary>Lets the next press count as meant for what is there by then, however new that is.</summary>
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
