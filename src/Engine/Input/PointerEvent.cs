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
