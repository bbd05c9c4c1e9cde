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
    /// Width of the content in an upright window, if it is narrower there. It then fills the window's width. Null for other content.
    /// </summary>
    public float? portraitWidth;

    /// <summary>Height that the narrower content needs in an upright window, in pixels. In a lower window, it doesn't fill the width.</summary>
    public float? portraitHeight;

    /// <summary>Child that keeps its size, or null.</summary>
    public Transform? keepsSize;

    Vector2 parentSize;

    protected override void OnFirstFrame() => OnFrame();

    protected override void OnFrame()
    {
        if (parentSize == Transform.Parent!.Size) return;
        parentSize = Transform.Parent.Size;
        var covering = parentSize.Y / (height ?? DataFarm.Current.Reference.backgroundSize.Y);
        var scale = portraitWidth is { } width && !Display.IsWide
            ? Math.Min(parentSize.X / width, parentSize.Y / (portraitHeight ?? width))
            : Math.Max(1, Math.Min(covering, parentSize.X / inView));
        Transform.Zoom = scale;
        Transform.Size = parentSize / scale;
        keepsSize?.Zoom = 1 / scale;
    }
}
