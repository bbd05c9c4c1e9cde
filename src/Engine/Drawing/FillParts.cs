using System.Numerics;

namespace Engine;

/// <summary>Splits a picture into the parts that show when it is filled to some amount, as a progress bar does.</summary>
static class FillParts
{
    /// <summary>Most parts of a picture. A clock-like fill has one in each quarter.</summary>
    internal const int MaxParts = 4;

    /// <summary>Writes the visible parts of a picture.</summary>
    /// <param name="amount">How far the picture is filled, 0 to 1.</param>
    /// <returns>The number of parts written.</returns>
    internal static int Split(FillKind kind, float amount, Span<Quad> parts)
    {
        amount = Math.Clamp(amount, 0, 1);
        if (amount == 0 && kind != FillKind.None) return 0;
        if (kind is FillKind.Clockwise or FillKind.CounterClockwise) return SplitClock(amount, kind == FillKind.Clockwise, parts);
        parts[0] = kind switch
        {
            FillKind.FromLeft => Quad.Of(Vector2.Zero, new(amount, 1)),
            FillKind.FromRight => Quad.Of(new(1 - amount, 0), Vector2.One),
            FillKind.FromBottom => Quad.Of(Vector2.Zero, new(1, amount)),
            FillKind.FromTop => Quad.Of(new(0, 1 - amount), Vector2.One),
            _ => Quad.Whole,
        };
        return 1;
    }

    static int SplitClock(float amount, bool clockwise, Span<Quad> parts)
    {
        var count = 0;
        for (var from = 0f; from < amount; from += 0.25f)
        {
            var to = Math.Min(amount, from + 0.25f);
            var corner = Math.Min(to, from + 0.125f);
            parts[count++] = new(new(0.5f), OnEdge(from, clockwise), OnEdge(corner, clockwise), OnEdge(to, clockwise));
        }
        return count;
    }

    /// <summary>Returns the point at which a clock's hand meets the edge of the picture.</summary>
    /// <param name="turn">Share of a full turn, from the top.</param>
    static Vector2 OnEdge(float turn, bool clockwise)
    {
        var (x, y) = MathF.SinCos(turn * MathF.Tau);
        var hand = new Vector2(clockwise ? x : -x, y);
        return new Vector2(0.5f) + hand / (2 * Math.Max(Math.Abs(x), Math.Abs(y)));
    }
}

/// <summary>Direction in which a picture fills up, as in a progress bar or a clock.</summary>
public enum FillKind { None, FromLeft, FromRight, FromBottom, FromTop, Clockwise, CounterClockwise }
