using System.Numerics;

namespace Engine;

/// <summary>Shape in which a game's window opens at first: upright like a phone, or wide like a screen. The present shape is <see cref="Display.IsWide"/>.</summary>
public enum WindowShape { Upright, Wide }

/// <summary>Window sizes for each <see cref="WindowShape"/>.</summary>
static class WindowSizes
{
    const float LongToShort = 16f / 9;

    /// <summary>Share of the screen that the window takes up by default.</summary>
    const float ScreenPart = 0.85f;

    /// <summary>Smallest size in window units. Text can't be read below it. It is square, because the player may change the window's shape.</summary>
    internal static readonly Vector2 Min = new(270);

    /// <summary>Lengths of the longer side of the sizes that the player can choose.</summary>
    static readonly float[] longSides = [640, 800, 960, 1280, 1600, 1920];

    /// <summary>Returns the default size for a screen.</summary>
    internal static Vector2 Fitting(this WindowShape shape, Vector2 screen) => shape.Size(shape.Room(screen) * ScreenPart);

    /// <summary>Returns the sizes of this shape that the player can choose on a screen, the smallest first.</summary>
    internal static IEnumerable<Vector2> Sizes(this WindowShape shape, Vector2 screen) =>
        longSides.Where(side => side < shape.Room(screen)).Select(side => shape.Size(side));

    /// <summary>Returns the greatest length of the longer side on a screen.</summary>
    static float Room(this WindowShape shape, Vector2 screen) => shape == WindowShape.Upright ? screen.Y : Math.Min(screen.X, screen.Y * LongToShort);

    static Vector2 Size(this WindowShape shape, float longSide) =>
        Vector2.Round(shape == WindowShape.Upright ? new(longSide / LongToShort, longSide) : new(longSide, longSide / LongToShort));
}
