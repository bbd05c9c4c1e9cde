using System.Numerics;

namespace Engine;

/// <summary>Describes the pointer to event handlers. All positions are pixels from the window's lower left corner.</summary>
public readonly record struct PointerEvent
{
    /// <summary>Current position of the pointer.</summary>
    public Vector2 Position { get; init; }

    /// <summary>Movement since the previous frame, in pixels.</summary>
    public Vector2 Delta { get; init; }

    /// <summary>Notches that the mouse wheel turned in this frame. Up and right are positive.</summary>
    public Vector2 Wheel { get; init; }

    /// <summary>The object of the topmost widget under the pointer, or null.</summary>
    public SceneObject? Under { get; init; }

    /// <summary>The object that received the current press, or null.</summary>
    public SceneObject? Pressed { get; init; }

    /// <summary>The object being dragged, or null.</summary>
    public SceneObject? Dragged { get; init; }
}

/// <summary>Component that is notified when the pointer moves onto its object or anything below it.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}

/// <summary>Component that is notified when the pointer leaves its object and everything below it.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}

/// <summary>Component that is notified when its object is pressed, or anything below it that doesn't handle presses.</summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}

/// <summary>Component that is notified when the pointer is released after a press on its object, wherever the pointer is by then.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Component that is notified when its object is clicked, that is pressed and released without a drag.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);

    /// <summary>Whether the object is highlighted while the pointer is over it.</summary>
    bool HasHoverEffect => false;
}

/// <summary>Component that is notified when a drag of its object begins.</summary>
public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent pointer);
}

/// <summary>Component whose object can be dragged. A press on an object without it can become a drag of a parent.</summary>
public interface IDrag
{
    /// <summary>Called when the drag begins, and then in each frame in which the pointer moves.</summary>
    void OnDrag(PointerEvent pointer);

    /// <summary>Whether a drag can begin in this direction. If not, a parent may be dragged instead.</summary>
    /// <param name="way">Movement of the pointer since the press, in pixels.</param>
    bool CanDrag(Vector2 way) => true;
}

/// <summary>Component that is notified when the drag of its object ends. The object under the pointer has received its <see cref="IDrop"/> event before.</summary>
public interface IEndDrag
{
    void OnEndDrag(PointerEvent pointer);
}

/// <summary>Drop target of drag and drop: a component that is notified when a dragged object is dropped on its own object.</summary>
public interface IDrop
{
    void OnDrop(PointerEvent pointer);
}

/// <summary>Component that is notified when the mouse wheel turns over its object.</summary>
public interface IWheel
{
    void OnWheel(PointerEvent pointer);
}
