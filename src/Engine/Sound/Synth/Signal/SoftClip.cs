using System.Numerics;

namespace Engine.Synth;

/// <summary>Takes the hardness out of loud moments, as old tape does.</summary>
static class SoftClip
{
    /// <summary>Close to a straight line for soft sounds, bent towards 1 for loud ones.</summary>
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
