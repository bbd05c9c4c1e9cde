using System.Numerics;

namespace Engine;

/// <summary>
/// Root of a tree of widgets that fills the game's part of the window. Widgets are laid out in canvas units, which scale with the
/// window, so that one layout fits any screen. World positions of widgets are pixels from the lower left corner of that part.
/// </summary>
public sealed class Canvas : Component
{
    static readonly List<Canvas> canvases = [];

    /// <summary>Smallest canvas in an upright and in a wide window. All layouts must fit into it. The content can give a canvas another size.</summary>
    static readonly Vector2 leastUpright = new(1080, 1600), leastWide = new(2880, 1920);

    /// <summary>The size that the content gives the object, or null.</summary>
    Vector2? ownSize;

    float? match;
    float pixelScale = 1;

    /// <summary>Drawing order among canvases: one with a higher level is drawn in front.</summary>
    public int Level { get; set; }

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

    /// <summary>Pixels per unit at which the layout just fills the window's width, and its height.</summary>
    Vector2 Room => Area.Size / ReferenceSize;

    /// <summary>Window size, in canvas units, for which the widgets are laid out.</summary>
    Vector2 ReferenceSize => ownSize + Transform.Variant.ExtraSize ?? (Display.IsWide ? leastWide : leastUpright);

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

    protected override void OnCreated()
    {
        if (Transform.ExtraSize != Vector2.Zero) ownSize = Transform.ExtraSize;
        FitWindow();
    }

    protected override void OnEnabled() => canvases.Add(this);
    protected override void OnDisabled() => canvases.Remove(this);
}
