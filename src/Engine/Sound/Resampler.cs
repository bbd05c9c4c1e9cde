using System.Numerics;

namespace Engine;

/// <summary>Reads a sound faster or slower than it was made, and so higher or lower.</summary>
sealed class Resampler(ISoundStream stream)
{
    const double One = 1L << 32;

    /// <summary>Four frames in a row; the sound has come to somewhere between the middle two.</summary>
    Vector2 before, from, to, after;

    /// <summary>How far it is from one to the other. Counted in whole numbers, so that no rounding ever adds up.</summary>
    uint way;

    /// <summary>False once the sound is over.</summary>
    public bool Read(Span<Vector2> output, double pitch, bool loop)
    {
        var step = (ulong)(pitch * One);
        Span<Vector2> input = stackalloc Vector2[(int)((way + step * (ulong)output.Length) >> 32)];
        var goesOn = stream.Read(input, loop);
        foreach (ref var frame in output)
        {
            frame = Now();
            var next = way + step;
            for (var passed = next >> 32; passed > 0; passed--, input = input[1..])
            {
                before = from;
                from = to;
                to = after;
                after = input[0];
            }
            way = (uint)next;
        }
        return goesOn;
    }

    /// <summary>A curve through all four, which keeps the highs that a straight line would lose.</summary>
    Vector2 Now()
    {
        if (way == 0) return from;
        var t = (float)(way / One);
        var bend = 0.5f * (after - before) + 1.5f * (from - to);
        return from + t * (0.5f * (to - before) + t * (before - 2.5f * from + 2 * to - 0.5f * after + t * bend));
    }
}
