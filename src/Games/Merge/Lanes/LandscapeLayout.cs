namespace Vrex;

/// <summary>Enlarges a part of the harbour in a wide window. The board then lies at the right edge, and the sea fills the rest.</summary>
public class LandscapeLayout : Component
{
    /// <summary>Lowest ratio of width to height at which a window counts as wide.</summary>
    const float Wide = 1.5f;

    /// <summary>Scale in a wide window.</summary>
    public float scale = 1;

    /// <summary>Offset in a wide window.</summary>
    public Vector2 offset;

    /// <summary>Whether the object sticks to the right edge in a wide window. If not, it spans the whole width.</summary>
    public bool keepsRight;

    Vector2 usualOffset;
    bool isApplied;

    protected override void OnFirstFrame() => OnFrame();

    protected override void OnFrame()
    {
        if (isApplied != Display.Size.X >= Display.Size.Y * Wide) Turn();
        if (isApplied && !keepsRight) Widen(Transform.Parent!.Size.X * (1 / scale - 1));
    }

    void Widen(float width)
    {
        if (Transform.ExtraSize.X != width) Transform.ExtraSize = Transform.ExtraSize with { X = width };
    }

    void Turn()
    {
        isApplied = !isApplied;
        if (isApplied) usualOffset = Transform.Offset;
        if (keepsRight) Transform.AnchorMin = Transform.AnchorMax = Transform.AnchorMin with { X = isApplied ? 1 : 0.5f };
        else Widen(0);
        Transform.Offset = isApplied ? offset : usualOffset;
        Transform.LocalScale = new(isApplied ? scale : 1);
    }
}
