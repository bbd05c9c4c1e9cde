using System.Numerics;

namespace Engine;

/// <summary>
/// The ground on which widgets lie. Its object is as large as the window, in units that let the same layout fit any
/// screen, and its world is the window: a world position is a pixel, counted from the lower left corner.
/// </summary>
public sealed class Canvas : Component
{
    static readonly List<Canvas> canvases = [];

    float? match;
    float pixelScale = 1;

    /// <summary>Canvases of a higher level cover the others.</summary>
    public int Level { get; set; }

    /// <summary>The size, in units, for which the widgets are laid out.</summary>
    public Vector2 ReferenceSize { get; set; } = new(1080, 1920);

    /// <summary>
    /// On a screen of another shape: 0 keeps the reference width, 1 the height, what lies between mixes them. If nothing
    /// is said, the side that keeps everything in view.
    /// </summary>
    public float Match
    {
        get => match ?? (Room.X < Room.Y ? 0 : 1);
        set => match = value;
    }

    /// <summary>A unit has as many pixels as the scale factor says, whatever the size of the window.</summary>
    public bool ConstantPixels { get; set; }

    /// <summary>Pixels in a unit. Can be set where it is constant, else it follows the window.</summary>
    public float ScaleFactor
    {
        get => ConstantPixels ? pixelScale : FittingScale;
        set => pixelScale = value;
    }

    float FittingScale => MathF.Pow(Room.X, 1 - Match) * MathF.Pow(Room.Y, Match);
    Vector2 Room => Display.Size / ReferenceSize;

    /// <summary>From the lowest to the one that covers all others.</summary>
    internal static List<Canvas> InOrder()
    {
        canvases.Sort(static (a, b) => (a.Level, a.Order).CompareTo((b.Level, b.Order)));
        return canvases;
    }

    internal static void FitAll()
    {
        foreach (var canvas in canvases) canvas.FitWindow();
    }

    internal void FitWindow()
    {
        Transform.LocalScale = new(ScaleFactor);
        Transform.Size = Display.Size / ScaleFactor;
        Transform.Position = new(Transform.Pivot * Display.Size, 0);
    }

    protected override void OnCreated() => FitWindow();
    protected override void OnEnabled() => canvases.Add(this);
    protected override void OnDisabled() => canvases.Remove(this);
}
