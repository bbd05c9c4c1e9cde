namespace Engine;

/// <summary>Base class of components that draw something inside their object's rectangle.</summary>
public abstract class Widget : Component
{
    /// <summary>Tint and opacity of the drawing. White leaves the colours unchanged.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Whether the widget receives clicks. If not, clicks go through to what lies behind.</summary>
    public bool CatchesPointer { get; set; } = true;

    /// <summary>Follows how the widget moves in the window.</summary>
    internal MotionTracker Motion;

    /// <summary>Draws the widget. The painter uses the object's own coordinates.</summary>
    public abstract void Draw(Painter painter);
}
