using System.Numerics;

namespace Engine;

/// <summary>
/// Mouse or finger: turns what the player does into events of the widgets. Each goes to the object under the
/// pointer, or to its nearest parent that wants it.
/// </summary>
public static class Pointer
{
    /// <summary>Of the window. What is larger, as the dim ground that closes a window, is no button to the eye.</summary>
    const float LargestButton = 0.25f;

    static Press? press;
    static SceneObject? entered, left;
    static Vector2 position;

    /// <summary>The object of the top-most widget that the pointer touches; what is being dragged doesn't count.</summary>
    public static SceneObject? Under { get; private set; }

    /// <summary>It touches neither a widget nor the overlay, so what it does is meant for the world.</summary>
    public static bool IsOverWorld => Under == null && !DebugGui.Covers(position);

    /// <summary>The button on which the pointer rests: it lights up, and the pointer is a hand.</summary>
    internal static SceneObject? HoveredButton { get; private set; }

    internal static void Update()
    {
        MisclickGuard.Update();
        press?.LookForDrag(InputState.Pointer);
        var pointer = Look();
        press?.Move(pointer);
        Hover(pointer);
        Aim(PointerEventDispatcher.FindHandler<IPointerClick>(Under));
        if (pointer.Wheel != Vector2.Zero) PointerEventDispatcher.Dispatch<IWheel>(PointerEventDispatcher.FindHandler<IWheel>(Under), pointer, static (handler, at) => handler.OnWheel(at));
        if (InputState.IsPressed) press ??= new(pointer);
        else if (press is { } ended)
        {
            press = null;
            ended.End(pointer);
        }
    }

    /// <summary>Lets the next press count as that of a finger which comes down on what the player has seen.</summary>
    internal static void Lift() => MisclickGuard.Trust();

    internal static void Reset()
    {
        MisclickGuard.Reset();
        press = null;
        Under = HoveredButton = entered = left = null;
    }

    static PointerEvent Look()
    {
        var delta = InputState.Pointer - position;
        position = InputState.Pointer;
        Under = InputState.IsLocked || DebugGui.Covers(position) ? null : WidgetRenderer.HitTest(position, except: press?.Dragged);
        return new()
        {
            Position = position, Delta = delta, Wheel = InputState.Wheel, Under = Under,
            PressedAt = press?.Start ?? position, Pressed = press?.Object, Dragged = press?.Dragged,
        };
    }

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
