using System.Numerics;

namespace Engine.Synth;

/// <summary>Generates a piece of music, which repeats endlessly, as its samples are read.</summary>
sealed class MusicSynthesizer(MusicRecipe piece, InstrumentBank instrumentBank)
{
    /// <summary>Highest peak in decibels.</summary>
    const double Ceiling = -6;

    readonly Sequencer sequencer = new(Arranger.Arrange(piece, instrumentBank));
    readonly Limiter limiter = new(Ceiling);
    readonly float gain = SoundMath.Gain(piece.Level);

    /// <summary>Fills the span with the next stereo samples.</summary>
    public void Read(Span<Vector2> frames)
    {
        sequencer.Read(frames);
        foreach (ref var frame in frames) frame *= gain;
        SoftClip.Apply(frames);
        limiter.Apply(frames);
    }
}
