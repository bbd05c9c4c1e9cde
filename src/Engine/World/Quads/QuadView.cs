namespace Engine;

/// <summary>Base of everything in the 3D world that consists of flat, unlit pictures: sprites, lines, trails and particles.</summary>
public abstract class QuadView : WorldView<QuadView>
{
    /// <summary>
    /// Drawing order. A view with a higher value covers those with lower values, whichever is nearer. Among equal
    /// values, the nearer view is in front.
    /// </summary>
    public int Order { get; set; }

    /// <summary>Tint and opacity of everything shown. White leaves the colours unchanged.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Number that grows with each new component. Decides which of two equally distant views covers the other.</summary>
    internal long CreationOrder => base.UpdateOrder;

    /// <summary>Advances all animated views. Called once a frame, after everything else has moved.</summary>
    internal static void AdvanceAll()
    {
        foreach (var view in All) view.Advance(Clock.Delta);
    }

    private protected virtual void Advance(float seconds) { }

    /// <summary>Adds the view's quads to those of a camera. Called for each camera that shows the view's layer.</summary>
    internal abstract void Draw(WorldQuads quads);
}
