namespace Vrex;

/// <summary>Gives an object another scale and place in a wide window, such as the board, which then lies on the right.</summary>
public class LandscapeLayout : Component
{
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
    bool isApplied;

    protected override void OnFirstFrame() => OnFrame();

    protected override void OnFrame()
    {
        if (isApplied != ResponsiveLayout.IsWide) Turn();
        if (isApplied && spans) Widen(Transform.Parent!.Size.X * (1 / scale - 1));
    }

    void Widen(float width)
    {
        if (Transform.ExtraSize.X != width) Transform.ExtraSize = Transform.ExtraSize with { X = width };
    }

    void Turn()
    {
        isApplied = !isApplied;
        if (isApplied) usual = (Transform.AnchorMin, Transform.AnchorMax, Transform.Offset, Transform.ExtraSize.X);
        Transform.AnchorMin = usual.Min with { X = !isApplied ? usual.Min.X : spans ? 0 : side };
        Transform.AnchorMax = usual.Max with { X = !isApplied ? usual.Max.X : spans ? 1 : side };
        Transform.Offset = isApplied ? offset : usual.Offset;
        Object.GetOrAdd<WidgetScale>().Factor = isApplied ? scale : 1;
        if (!isApplied) Widen(usual.Width);
        if (hidesPicture) Get<Image>()!.Enabled = !isApplied;
    }
}
