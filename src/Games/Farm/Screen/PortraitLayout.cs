namespace Vrex.UI.FARM;

/// <summary>Gives its object another position, size or scale while the window is upright like a phone.</summary>
public class PortraitLayout : Component
{
    /// <summary>Lowest ratio of height to width at which a window counts as upright.</summary>
    const float Tall = 1.45f;

    /// <summary>Position in an upright window, or null to keep the usual one.</summary>
    public Vector2? offset;

    /// <summary>Size in an upright window, or null to keep the usual one.</summary>
    public Vector2? size;

    /// <summary>Scale in an upright window, or null to keep the usual one.</summary>
    public float? scale;

    /// <summary>Margins in an upright window, for an object that fills its parent. Null to keep the usual ones.</summary>
    public Margins? fill;

    // The usual layout, restored when the window is no longer upright.
    Vector2 wideOffset, wideSize, wideExtraSize;
    Vector3 wideScale;

    /// <summary>Whether the object now has its layout for an upright window.</summary>
    bool isApplied;

    /// <summary>Whether the window that contains an object is upright.</summary>
    public static bool IsPortrait(Transform thing)
    {
        while (thing.Parent is { } parent && thing.Object.Get<Canvas>() is null) thing = parent;
        return thing.Size.Y >= Tall * thing.Size.X;
    }

    protected override void OnEnabled() => OnFrame();

    /// <summary>Applies the layout. The position is set in every frame, because a window returns to its own position whenever it opens.</summary>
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
            wideExtraSize = Transform.ExtraSize;
            wideScale = Transform.LocalScale;
        }
        if (fill is { } margins) Fill(margins);
        if (offset is { } place) Transform.Offset = isApplied ? place : wideOffset;
        if (size is { } extent) Transform.Size = isApplied ? extent : wideSize;
        if (scale is { } factor) Scale(factor);
    }

    void Scale(float factor)
    {
        // An object with a scale of 0 is hidden, so it needs no sharper pictures.
        if (factor > 0) Object.GetOrAdd<WidgetScale>().Factor = isApplied ? factor : 1;
        Transform.LocalScale = isApplied ? new(factor, factor, 1) : wideScale;
    }

    void Fill(Margins margins)
    {
        Transform.ExtraSize = isApplied ? new(-margins.Width, -margins.Height) : wideExtraSize;
        Transform.Offset = isApplied
            ? new(float.Lerp(margins.Left, -margins.Right, Transform.Pivot.X), float.Lerp(margins.Bottom, -margins.Top, Transform.Pivot.Y))
            : wideOffset;
    }
}
