namespace Vrex.UI.FARM;

/// <summary>
/// Enlarges its object in a tall window, as long as its important part still fits. The object always covers its parent's rectangle, so that
/// things at its edges stay there.
/// </summary>
public class ScaleToFit : Component
{
    /// <summary>Height of the content that should fill the window, in pixels. Null for the height of the farm's landscape.</summary>
    public float? height;

    /// <summary>Width that must stay visible, in pixels. By default it reaches from the outermost plot to the silo.</summary>
    public float inView = 1700;

    /// <summary>
    /// Width in an upright window of a layout that <see cref="PortraitLayout"/> makes narrower. It then fills the window's width. Null for
    /// other layouts.
    /// </summary>
    public float? portraitWidth;

    /// <summary>Height that the narrow layout needs in an upright window, in pixels. If the window is too low, the layout doesn't fill its width.</summary>
    public float? portraitHeight;

    /// <summary>Child that keeps its size, or null.</summary>
    public Transform? keepsSize;

    Vector2 room;

    protected override void OnFirstFrame() => OnFrame();

    protected override void OnFrame()
    {
        if (room == Transform.Parent!.Size) return;
        room = Transform.Parent.Size;
        var covering = room.Y / (height ?? DataFarm.Current.Reference.backgroundSize.Y);
        var scale = portraitWidth is { } width && PortraitLayout.IsPortrait(Transform)
            ? Math.Min(room.X / width, room.Y / (portraitHeight ?? width))
            : Math.Max(1, Math.Min(covering, room.X / inView));
        Object.GetOrAdd<WidgetScale>().Factor = scale;
        Transform.Size = room / scale;
        keepsSize?.Object.GetOrAdd<WidgetScale>().Factor = 1 / scale;
    }
}
