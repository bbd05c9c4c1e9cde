namespace Vrex;

/// <summary>Enlarges a part of the harbour in a wide window and moves it to an edge. The board then lies on the right, and the sea fills the rest.</summary>
public class LandscapeLayout : Component
{
    /// <summary>Lowest ratio of width to height at which a window counts as wide.</summary>
    const float Wide = 1.5f;

    /// <summary>Scale in a wide window.</summary>
    public float scale = 1;

    /// <summary>Offset in a wide window.</summary>
    public Vector2 offset;

    /// <summary>Where the offset begins in a wide window: 0 at the left edge, 1 at the right one.</summary>
    public float side = 0.5f;

    /// <summary>Whether the object spans the whole width of a wide window instead.</summary>
    public bool spans;

    /// <summary>Whether the object's own picture is hidden in a wide window. What lies on it stays.</summary>
    public bool hidesPicture;

    (Vector2 Min, Vector2 Max, Vector2 Offset, float Width) usual;

    /// <summary>Whether the layout for a wide window is in force.</summary>
    public bool IsApplied { get; private set; }

    protected override void OnFirstFrame() => OnFrame();

    protected override void OnFrame()
    {
        if (IsApplied != Display.Size.X >= Display.Size.Y * Wide) Turn();
        if (IsApplied && spans) Widen(Transform.Parent!.Size.X * (1 / scale - 1));
    }

    void Widen(float width)
    {
        if (Transform.ExtraSize.X != width) Transform.ExtraSize = Transform.ExtraSize with { X = width };
    }

    void Turn()
    {
        IsApplied = !IsApplied;
        if (IsApplied) usual = (Transform.AnchorMin, Transform.AnchorMax, Transform.Offset, Transform.ExtraSize.X);
        Transform.AnchorMin = usual.Min with { X = !IsApplied ? usual.Min.X : spans ? 0 : side };
        Transform.AnchorMax = usual.Max with { X = !IsApplied ? usual.Max.X : spans ? 1 : side };
        Transform.Offset = IsApplied ? offset : usual.Offset;
        Object.GetOrAdd<WidgetScale>().Factor = IsApplied ? scale : 1;
        if (!IsApplied) Widen(usual.Width);
        if (hidesPicture) Get<Image>()!.Enabled = !IsApplied;
    }
}
