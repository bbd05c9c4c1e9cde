using System.Numerics;

namespace Engine.Synth;

/// <summary>A piece of music that plays for as long as it is read.</summary>
sealed class Music(PieceRecipe piece, Orchestra orchestra)
{
    const double Ceiling = -6;

    readonly Performance performance = new(Arranger.Arrange(piece, orchestra));
    readonly Limiter limiter = new(Ceiling);
    readonly float gain = Sample.Gain(piece.Level);

    public void Read(Span<Vector2> frames)
    {
        performance.Read(frames);
        foreach (ref var frame in frames) frame *= gain;
        Tape.Warm(frames);
        limiter.Apply(frames);
    }
}
