using System.Numerics;

namespace Engine;

/// <summary>How a game's window stands until the player drags it: as a phone is held, or as a screen lies.</summary>
public enum WindowShape { Upright, Wide }

/// <summary>The sizes that a window of a shape takes on a screen.</summary>
static class WindowSizes
{
    const float LongToShort = 16f / 9;

    /// <summary>The part of the screen that the window takes at first.</summary>
    const float ScreenPart = 0.85f;

    /// <summary>Below it no text can be read. A player may drag a window into either shape.</summary>
    internal static readonly Vector2 Min = new(270);

    /// <summary>Of the windows that the player can choose besides.</summary>
    static readonly float[] longSides = [640, 800, 960, 1280, 1600, 1920];

    internal static Vector2 Fitting(this WindowShape shape, Vector2 screen) => shape.Size(shape.Room(screen) * ScreenPart);

    internal static List<Vector2> Choices(this WindowShape shape, Vector2 screen) =>
        [shape.Fitting(screen), .. longSides.Where(side => side < shape.Room(screen)).Select(side => shape.Size(side))];

    /// <summary>The longest that the long side can be.</summary>
    static float Room(this WindowShape shape, Vector2 screen) => shape == WindowShape.Upright ? screen.Y : Math.Min(screen.X, screen.Y * LongToShort);

    static Vector2 Size(this WindowShape shape, float longSide) =>
        Vector2.Round(shape == WindowShape.Upright ? new(longSide / LongToShort, longSide) : new(longSide, longSide / LongToShort));
}
