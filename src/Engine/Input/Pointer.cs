using System.Numerics;

namespace Engine;

/// <summary>
/// The mouse pointer or finger. Turns its movements and presses into events for UI objects. An
/// event goes to the object under the pointer, or to its nearest parent that handles the event.
/// </summary>
public static class Pointer
{
    /// <summary>
    /// Largest fraction of the window that a button with a hover effect can cover.
    /// Larger ones, such as a background that closes a window, don't look like buttons.
    /// </summary>
    const float LargestButton = 0.25f;

    /// <summary>Longest distance that a held pointer moves before the widget under it is looked up again, as a fraction of the window's shorter side.</summary>
    const float LongestStep = 0.05f;

    static Press? press;
    static SceneObject? entered, left;
    static Vector2 position;

    /// <summary>The object of the topmost widget under the pointer, or null. An object being dragged is ignored.</summary>
    public static SceneObject? Under { get; private set; }

    /// <summary>Whether the pointer touches neither a widget nor the debug overlay, so that its clicks are meant for the game world.</summary>
    public static bool IsOverWorld => Under == null && !DebugGui.Covers(position);

    /// <summary>The button under the pointer, or null. It is brightened, and the pointer becomes a hand.</summary>
    internal static SceneObject? HoveredButton { get; private set; }

    /// <summary>Handles movement, presses and wheel of the pointer in the current frame.</summary>
    internal static void Update()
    {
        MisclickGuard.Update();
        press?.LookForDrag(InputState.Pointer);
        if (press is { Dragged: null })
            foreach (var place in InputState.PointerPath) Cross(place);
        var pointer = Look(InputState.Pointer);
        press?.Move(pointer);
        Hover(pointer);
        var target = PointerEventDispatcher.FindHandler<IPointerClick>(Under);
        Aim(target);
        if (InputState.IsReturning && HoveredButton == null) InputState.IgnoreReturn();
        if (pointer.Wheel != Vector2.Zero) PointerEventDispatcher.Dispatch<IWheel>(PointerEventDispatcher.FindHandler<IWheel>(Under), pointer, static (handler, at) => handler.OnWheel(at));
        if (InputState.IsPressed) press ??= new(pointer);
        else if (press is { } ended)
        {
            press = null;
            ended.End(pointer);
        }
    }

    /// <summary>
    /// Makes buttons ignore the second half of a double click. Call this when something must not be repeated by it, such
    /// as a payment. Has no effect on other presses, nor if no press has caused the payment.
    /// </summary>
    public static void IgnoreDoubleClick() => MisclickGuard.BlockDoubleClick();

    /// <summary>Makes the next press count as a deliberate tap on what is visible, however new a button there is.</summary>
    internal static void Lift() => MisclickGuard.Trust();

    internal static void Reset()
    {
        MisclickGuard.Reset();
        press = null;
        Under = HoveredButton = entered = left = null;
    }

    /// <summary>Lets a held pointer enter and leave everything on its way to the next position. With few frames a second, a swipe would otherwise miss most of it.</summary>
    static void Cross(Vector2 goal)
    {
        var (start, way) = (position, goal - position);
        var steps = (int)(way.Length() / (LongestStep * Math.Min(Display.Size.X, Display.Size.Y)));
        for (var step = 1; step <= steps; step++) Hover(Look(start + way * step / (steps + 1)));
    }

    /// <summary>Moves the pointer, finds what lies under it, and describes it for event handlers.</summary>
    static PointerEvent Look(Vector2 place)
    {
        var delta = place - position;
        position = place;
        Under = InputState.IsLocked || DebugGui.Covers(position) ? null : WidgetRenderer.HitTest(position, except: press?.Dragged);
        return new()
        {
            Position = position, Delta = delta, Wheel = InputState.Wheel, Under = Under,
            Pressed = press?.Object, Dragged = press?.Dragged,
        };
    }

    /// <summary>Determines the button to highlight.</summary>
    /// <param name="target">The object that would receive a click now.</param>
    static void Aim(SceneObject? target)
    {
        MisclickGuard.Watch(position, target);
        HoveredButton = press?.Dragged == null && target?.Get<IPointerClick>() is { HasHoverEffect: true } && IsSmall(target.Transform) ? target : null;
    }

    static bool IsSmall(Transform button) =>
        Math.Abs(button.Size.X * button.Size.Y * button.WorldScale.X * button.WorldScale.Y) < LargestButton * Display.Size.X * Display.Size.Y;

    static void Hover(PointerEvent pointer)
    {
        var (enter, leave) = (PointerEventDispatcher.FindHandler<IPointerEnter>(Under), PointerEventDispatcher.FindHandler<IPointerExit>(Under));
        if (leave != left) PointerEventDispatcher.Dispatch<IPointerExit>(left, pointer, static (handler, at) => handler.OnPointerExit(at));
        if (enter != entered) PointerEventDispatcher.Dispatch<IPointerEnter>(enter, pointer, static (handler, at) => handler.OnPointerEnter(at));
        (entered, left) = (enter, leave);
    }
}
