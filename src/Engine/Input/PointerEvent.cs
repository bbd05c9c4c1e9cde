using System.Numerics;

namespace Engine;

/// <summary>What the pointer is doing, for those to whom it happens. Positions are window pixels from the lower left.</summary>
public readonly record struct PointerEvent
{
    public Vector2 Position { get; init; }

    /// <summary>Where the press began.</summary>
    public Vector2 PressedAt { get; init; }

    /// <summary>The way since the frame before.</summary>
    public Vector2 Delta { get; init; }

    /// <summary>How far the wheel turned; up is positive.</summary>
    public Vector2 Wheel { get; init; }

    /// <summary>The widget's object that lies under the pointer now.</summary>
    public SceneObject? Under { get; init; }

    /// <summary>The object that took the press.</summary>
    public SceneObject? Pressed { get; init; }

    /// <summary>The object that is being dragged.</summary>
    public SceneObject? Dragged { get; init; }
}

/// <summary>Wants to know that the pointer comes over it or over something below it.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}

/// <summary>Wants to know that the pointer is no longer over it, nor over anything below it.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}

/// <summary>Wants to know that the pointer is pressed on it or on something below it that doesn't want to.</summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}

/// <summary>Wants to know that the pointer is let go after a press on it, wherever it is by then.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Wants to know that the pointer was pressed and let go on it, with no drag between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);

    /// <summary>Whether it shows a pointer that rests on it that it can be clicked.</summary>
    bool HasHoverEffect => false;
}

/// <summary>Wants to know that a press on it becomes a drag.</summary>
public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent pointer);
}

/// <summary>Can be dragged. Without this, a press on it never becomes a drag, but may become one of its parents.</summary>
public interface IDrag
{
    void OnDrag(PointerEvent pointer);

    /// <summary>Whether a drag may begin that goes this way; if not, a parent may have it.</summary>
    bool CanDrag(Vector2 way) => true;
}

/// <summary>Wants to know that its drag is over; whatever it was dropped on has heard of that already.</summary>
public interface IEndDrag
{
    void OnEndDrag(PointerEvent pointer);
}

/// <summary>Wants to know that something dragged is let go above it.</summary>
public interface IDrop
{
    void OnDrop(PointerEvent pointer);
}

/// <summary>Wants to know that the wheel turns above it.</summary>
public interface IWheel
{
    void OnWheel(PointerEvent pointer);
}
