using System.Numerics;

namespace Engine.Synth;

/// <summary>Softens loud peaks, similar to a tape recording.</summary>
static class SoftClip
{
    /// <summary>Applies the effect to the samples in place. Soft sounds hardly change; loud ones are compressed to stay below 1.</summary>
    public static void Apply(Span<Vector2> frames)
    {
        foreach (ref var frame in frames)
        {
            var x = Vector2.Clamp(frame, new Vector2(-3), new Vector2(3));
            var square = x * x;
            frame = x * (new Vector2(27) + square) / (new Vector2(27) + 9 * square);
        }
    }
}
