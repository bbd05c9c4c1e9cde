namespace Vrex;

/// <summary>What changes about its object in a window of the shape for which it was not laid out.</summary>
public class ResponsiveLayout : Component
{
    /// <summary>A window is wide from this ratio of its sides on.</summary>
    const float Wide = 1.5f;

    public WindowShape when;

    /// <summary>How many times its width an upright window must be high, for a layout that needs a tall one.</summary>
    public float tallness = 1;
    public Vector3 shift;

    /// <summary>Added to its size, or to the one for which a canvas is laid out.</summary>
    public Vector2 growth;
    public float scale = 1;

    bool isApplied;

    bool IsDue => when == WindowShape.Wide ? Display.Size.X >= Display.Size.Y * Wide : Display.Size.Y > Display.Size.X * tallness;

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        if (isApplied == IsDue) return;
        isApplied = !isApplied;
        var sign = isApplied ? 1 : -1;
        if (Get<Canvas>() is { } canvas) canvas.ReferenceSize += growth * sign;
        else Move(sign);
    }

    void Move(int sign)
    {
        Transform.Offset3 += shift * sign;
        Transform.ExtraSize += growth * sign;
        if (scale != 1) Transform.LocalScale = new(isApplied ? scale : 1);
    }
}
