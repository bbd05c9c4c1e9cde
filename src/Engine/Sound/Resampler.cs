using System.Numerics;

namespace Engine;

/// <summary>Changes the speed of a sound, and with it the pitch.</summary>
sealed class Resampler(ISoundStream stream)
{
    const double One = 1L << 32;

    /// <summary>Four successive stereo samples. The current position is between <see cref="from"/> and <see cref="to"/>.</summary>
    Vector2 before, from, to, after;

    /// <summary>Position between the middle two samples, as a fraction of 2^32. An integer, so that rounding errors can't add up.</summary>
    uint way;

    /// <summary>Reads the next samples at a changed speed. Returns false once the sound is over.</summary>
    /// <param name="pitch">Speed: 1 is unchanged, 2 is twice as fast and an octave higher.</param>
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

    /// <summary>Returns the sound at the current position, on a smooth curve through all four samples. A straight line would lose high frequencies.</summary>
    Vector2 Now()
    {
        if (way == 0) return from;
        var t = (float)(way / One);
        var bend = 0.5f * (after - before) + 1.5f * (from - to);
        return from + t * (0.5f * (to - before) + t * (before - 2.5f * from + 2 * to - 0.5f * after + t * bend));
    }
}
