namespace Vrex;

/// <summary>Fits its rectangle into the part of the screen that nothing covers, and the layout to the way the screen is held.</summary>
public class CanvasMonoHelper : UIBase
{
    /// <summary>Without it the helper fits its rectangle once, and does not follow the screen.</summary>
    public Canvas? canvasScaler;

    /// <summary>The size for which the windows are laid out.</summary>
    public Vector2 ReferenceResolution { get; set; } = new(1080, 1920);

    /// <summary>How much of a covered edge the rectangle gives up.</summary>
    public Vector2 coefficients = new(1.5f, 1.35f);

    Vector2 startSizeDelta, lastResolution;

    /// <summary>Turns the layout's size to the side on which the screen lies.</summary>
    public void CheckRes()
    {
        var screen = Display.Size;
        var layout = ReferenceResolution;
        if ((screen.X - screen.Y) * (layout.X - layout.Y) < 0) ReferenceResolution = new(layout.Y, layout.X);
    }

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
