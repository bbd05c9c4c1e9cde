using System.Numerics;

namespace Engine;

/// <summary>
/// Root of a tree of widgets that fills the game's part of the window. Widgets are laid out in canvas units, which scale with the
/// window, so that one layout fits any screen. World positions of widgets are pixels from the lower left corner of that part.
/// </summary>
public sealed class Canvas : Component
{
    static readonly List<Canvas> canvases = [];

    float? match;
    float pixelScale = 1;

    /// <summary>Drawing order among canvases: one with a higher level is drawn in front.</summary>
    public int Level { get; set; }

    /// <summary>Window size, in canvas units, for which the widgets are laid out.</summary>
    public Vector2 ReferenceSize { get; set; } = new(1080, 1920);

    /// <summary>
    /// What the canvas keeps if the window has other proportions than the reference size: 0 keeps the reference
    /// width, 1 the height, values between mix both. By default, the side that keeps everything visible.
    /// </summary>
    public float Match
    {
        get => match ?? (Room.X < Room.Y ? 0 : 1);
        set => match = value;
    }

    /// <summary>Whether the canvas covers the whole window, including a banner's strip. Only ads do.</summary>
    public bool FillsWindow { get; set; }

    /// <summary>Whether a unit always has the same number of pixels, instead of scaling with the window.</summary>
    public bool ConstantPixels { get; set; }

    /// <summary>Pixels per unit. Setting it only has an effect if <see cref="ConstantPixels"/> is on; otherwise it follows from the window's size.</summary>
    public float ScaleFactor
    {
        get => ConstantPixels ? pixelScale : FittingScale;
        set => pixelScale = value;
    }

    float FittingScale => MathF.Pow(Room.X, 1 - Match) * MathF.Pow(Room.Y, Match);

    Rectangle Area => FillsWindow ? Display.WindowArea : new(Vector2.Zero, Display.Size);

    /// <summary>Size of the canvas in pixels relative to the reference size, which can differ in an upright or a wide window.</summary>
    Vector2 Room => Area.Size / (ReferenceSize + Transform.Variant.ExtraSize);

    /// <summary>Returns all active canvases, from back to front.</summary>
    internal static List<Canvas> InOrder()
    {
        canvases.Sort(static (a, b) => (a.Level, a.UpdateOrder).CompareTo((b.Level, b.UpdateOrder)));
        return canvases;
    }

    /// <summary>Adapts all active canvases to the window, and all objects to its shape.</summary>
    internal static void FitAll()
    {
        foreach (var root in Scene.Roots) root.Transform.Invalidate();
        foreach (var canvas in canvases) canvas.FitWindow();
    }

    /// <summary>Adapts size, scale and position of the canvas to the window.</summary>
    internal void FitWindow()
    {
        Transform.LocalScale = new(ScaleFactor);
        Transform.Size = Area.Size / ScaleFactor;
        Transform.Position = new(Area.Min + Transform.Pivot * Area.Size, 0);
    }

    protected override void OnCreated() => FitWindow();
    protected override void OnEnabled() => canvases.Add(this);
    protected override void OnDisabled() => canvases.Remove(this);
}
