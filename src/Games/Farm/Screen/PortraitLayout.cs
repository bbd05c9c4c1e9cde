namespace Vrex.UI.FARM;

/// <summary>Another place, size or scale for its object, while the window is shaped like a phone held upright.</summary>
public class PortraitLayout : Component
{
    /// <summary>The height, in widths, from which the tall layouts fit.</summary>
    const float Tall = 1.45f;

    public Vector2? offset, size;
    public float? scale;

    /// <summary>How far the upper edge of something that fills its parent comes down, to clear the taller resource bar.</summary>
    public float lowered;

    Vector2 wideOffset, wideSize;
    Vector3 wideScale;
    bool isApplied;

    public static bool IsPortrait(Transform thing)
    {
        while (thing.Parent is { } parent && thing.Object.Get<Canvas>() is null) thing = parent;
        return thing.Size.Y >= Tall * thing.Size.X;
    }

    protected override void OnEnabled() => OnFrame();

    /// <summary>The place is set again and again: a window goes back to its own whenever it opens.</summary>
    protected override void OnFrame()
    {
        if (IsPortrait(Transform) != isApplied) Turn();
        if (isApplied && offset is { } place && Transform.Offset != place) Transform.Offset = place;
    }

    void Turn()
    {
        isApplied = !isApplied;
        if (isApplied)
        {
            wideOffset = Transform.Offset;
            wideSize = Transform.Size;
            wideScale = Transform.LocalScale;
        }
        Lower(isApplied ? lowered : -lowered);
        if (offset is { } place) Transform.Offset = isApplied ? place : wideOffset;
        if (size is { } extent) Transform.Size = isApplied ? extent : wideSize;
        if (scale is { } factor) Transform.LocalScale = isApplied ? new(factor, factor, 1) : wideScale;
    }

    void Lower(float distance)
    {
        Transform.ExtraSize -= new Vector2(0, distance);
        Transform.Offset -= new Vector2(0, distance * Transform.Pivot.Y);
    }
}
