namespace Engine;

/// <summary>A component that shows something inside its object's rectangle.</summary>
public abstract class Widget : Component
{
    /// <summary>Tints what is shown; its opacity counts too.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Whether the pointer stops here, or goes through to what lies behind.</summary>
    public bool CatchesPointer { get; set; } = true;

    public abstract void Draw(Painter painter);
}
