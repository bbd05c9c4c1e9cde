namespace Vrex;

/// <summary>Moves, resizes or scales its object while the window has a certain shape.</summary>
public class ResponsiveLayout : Component
{
    /// <summary>Ratio of width to height from which a window counts as wide.</summary>
    const float Wide = 1.5f;

    /// <summary>Window shape for which the changes apply.</summary>
    public WindowShape when;

    /// <summary>Ratio of height to width above which a window counts as upright.</summary>
    public float tallness = 1;

    /// <summary>Offset added to the position.</summary>
    public Vector3 shift;

    /// <summary>Added to the object's size. On a canvas, added to its reference size.</summary>
    public Vector2 growth;

    /// <summary>Scale of the object while the changes apply; 1 to leave it alone.</summary>
    public float scale = 1;

    bool isApplied;

    /// <summary>Whether the game's part of the window is wide.</summary>
    public static bool IsWide => Display.Size.X >= Display.Size.Y * Wide;

    bool IsDue => when == WindowShape.Wide ? IsWide : Display.Size.Y > Display.Size.X * tallness;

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
        if (scale != 1) Object.GetOrAdd<WidgetScale>().Factor = isApplied ? scale : 1;
    }
}
