namespace Vrex.UI.FARM;

/// <summary>
/// Enlarges its object in a tall window, as far as what must be seen still fits in. At any scale its rectangle is that of its
/// parent, so that what hangs on an edge stays there.
/// </summary>
public class ScaleToFit : Component
{
    /// <summary>What is to cover the window's height; the farm's background, if nothing is said.</summary>
    public float? height;

    /// <summary>The width that stays in view: that from the outermost plot to the silo, if nothing is said.</summary>
    public float inView = 1700;

    /// <summary>The width of a layout that <see cref="PortraitLayout"/> makes narrower: it then fills the window from side to side.</summary>
    public float? portraitWidth;

    /// <summary>The height that such a layout needs, with the resource bar above it. In a stocky window it then stays narrower.</summary>
    public float? portraitHeight;

    /// <summary>Below the object, and yet not enlarged.</summary>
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
        (Transform.LocalScale, Transform.Size) = (new(scale, scale, 1), room / scale);
        keepsSize?.LocalScale = new(1 / scale, 1 / scale, 1);
    }
}
