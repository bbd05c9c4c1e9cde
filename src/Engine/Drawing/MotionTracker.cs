using System.Numerics;

namespace Engine;

/// <summary>How far something is aligned with the window's pixels.</summary>
/// <param name="Share">From 0 for what moves to 1 for what rests, horizontally and vertically.</param>
/// <param name="SharpLetters">Fraction of a text's letters that can be shown pixel by pixel. 0 for a text that grows, shrinks or turns.</param>
readonly record struct PixelSnapping(Vector2 Share, float SharpLetters)
{
    internal static readonly PixelSnapping Full = new(Vector2.One, 1);
}

/// <summary>
/// Follows how a widget moves in the window, and tells how far to align it with the pixels. What rests is aligned, or it would be blurred.
/// What moves is not, or it would jerk from pixel to pixel. Each direction counts by itself: a list that scrolls up stays aligned horizontally.
/// </summary>
struct MotionTracker
{
    /// <summary>Distance in pixels from which a widget has moved. One that follows a resting unit always stirs by less.</summary>
    const float LeastMove = 0.02f;

    Matrix3x2 place;
    Motion horizontal, vertical, scaling;

    /// <summary>Records where the widget is in a frame that is drawn.</summary>
    /// <param name="toWindow">The widget's position in the window. Set to its last one if it has hardly moved, or it could waver between two pixels.</param>
    internal PixelSnapping Follow(ref Matrix3x2 toWindow)
    {
        if (Math.Abs(toWindow.M31 - place.M31) < LeastMove) toWindow.M31 = place.M31;
        if (Math.Abs(toWindow.M32 - place.M32) < LeastMove) toWindow.M32 = place.M32;
        var isScaled = toWindow.M11 != place.M11 || toWindow.M12 != place.M12 || toWindow.M21 != place.M21 || toWindow.M22 != place.M22;
        var (isMovedX, isMovedY) = (toWindow.M31 != place.M31, toWindow.M32 != place.M32);
        place = toWindow;
        return new(new(horizontal.Follow(isScaled || isMovedX), vertical.Follow(isScaled || isMovedY)), scaling.Follow(isScaled));
    }

    /// <summary>One kind of movement of a widget.</summary>
    struct Motion
    {
        /// <summary>
        /// Seconds without a change after which a widget rests. Whatever turns around hardly moves for a moment. A single change is a jump
        /// from rest to rest, as of an icon beside a number that grows.
        /// </summary>
        const double Pause = 0.1;

        /// <summary>Number of frames in which a widget that begins to move leaves the pixel grid.</summary>
        const int FramesToLeave = 4;

        /// <summary>Seconds in which a widget that rests glides back to whole pixels. At once, it would visibly jump.</summary>
        const double TimeToReturn = 0.15;

        /// <summary>Real time in seconds from which the widget rests if it doesn't change again.</summary>
        double restsFrom;

        /// <summary>How far the widget was off the pixel grid at its last change, from 0 to 1.</summary>
        float offGrid;

        /// <summary>Returns how far to align the widget, from 0 to 1.</summary>
        internal float Follow(bool hasChanged)
        {
            var remaining = (float)Math.Max(offGrid - Math.Max(Clock.RealTime - restsFrom, 0) / TimeToReturn, 0);
            if (!hasChanged) return 1 - remaining;
            offGrid = Clock.RealTime < restsFrom ? Math.Min(remaining + 1f / FramesToLeave, 1) : remaining;
            restsFrom = Clock.RealTime + Pause;
            return 1 - offGrid;
        }
    }
}
