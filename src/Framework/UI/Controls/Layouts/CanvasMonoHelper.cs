namespace Vrex;

/// <summary>
/// Fits its rectangle into the part of the screen that no notch or edge covers, and adapts the layout's reference size
/// to the screen's orientation.
/// </summary>
public class CanvasMonoHelper : UIBase
{
    /// <summary>Canvas of the layout. If null, the rectangle is fitted only once and doesn't follow changes of the screen.</summary>
    public Canvas? canvasScaler;

    /// <summary>Size for which the windows are laid out, in canvas units.</summary>
    public Vector2 ReferenceResolution { get; set; } = new(1080, 1920);

    /// <summary>Factors by which the covered margin of the screen reduces the rectangle's width and height.</summary>
    public Vector2 coefficients = new(1.5f, 1.35f);

    Vector2 startSizeDelta, lastResolution;

    /// <summary>Swaps the sides of the reference size if the screen has the other orientation.</summary>
    public void CheckRes()
    {
        var screen = Display.Size;
        var layout = ReferenceResolution;
        if ((screen.X - screen.Y) * (layout.X - layout.Y) < 0) ReferenceResolution = new(layout.Y, layout.X);
    }

    /// <summary>Shrinks the rectangle to the uncovered part of the screen.</summary>
    public void ApplySafeArea()
    {
        Transform.ExtraSize = startSizeDelta - Vector2.Abs(Display.SafeArea.Min * coefficients);
        if (canvasScaler is not { ConstantPixels: true }) return;
        var screen = Display.Size;
        var covered = Vector2.Abs(Transform.ExtraSize * canvasScaler.ScaleFactor);
        canvasScaler.ScaleFactor = screen.Y > screen.X
            ? (screen.Y - covered.Y) / ReferenceResolution.Y
            : (screen.X - covered.X) / ReferenceResolution.X;
    }

    protected override void OnFirstFrame()
    {
        lastResolution = Display.Size;
        CheckRes();
        startSizeDelta = Transform.ExtraSize;
        ApplySafeArea();
    }

    protected override void OnFrame()
    {
        if (canvasScaler == null || lastResolution == Display.Size) return;
        lastResolution = Display.Size;
        CheckRes();
        ApplySafeArea();
    }
}
