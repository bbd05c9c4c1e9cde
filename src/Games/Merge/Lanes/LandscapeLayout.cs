namespace Vrex;

/// <summary>In a wide window a part of the harbour grows: the board at the right edge, the sea in all the rest.</summary>
public class LandscapeLayout : Component
{
    /// <summary>From this ratio of the window's sides on.</summary>
    const float Wide = 1.5f;

    /// <summary>What it has there.</summary>
    public float scale = 1;
    public Vector2 offset;

    /// <summary>Whether it keeps to the right edge. Otherwise it reaches from side to side, whatever its scale.</summary>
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
