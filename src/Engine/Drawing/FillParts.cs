using System.Numerics;

namespace Engine;

/// <summary>Finds out which parts of a picture show when it is filled to some amount.</summary>
static class FillParts
{
    /// <summary>A clock shows a part in each quarter.</summary>
    internal const int MaxParts = 4;

    /// <returns>How many parts were written.</returns>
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

    /// <summary>Where a clock's hand meets the edge of the square, after that part of a turn from the top.</summary>
    static Vector2 OnEdge(float turn, bool clockwise)
    {
        var (x, y) = MathF.SinCos(turn * MathF.Tau);
        var hand = new Vector2(clockwise ? x : -x, y);
        return new Vector2(0.5f) + hand / (2 * Math.Max(Math.Abs(x), Math.Abs(y)));
    }
}

/// <summary>How a picture is shown in part, as a bar or clock does.</summary>
public enum FillKind { None, FromLeft, FromRight, FromBottom, FromTop, Clockwise, CounterClockwise }
