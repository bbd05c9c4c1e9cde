namespace Engine.Synth;

/// <summary>A single note that is being played.</summary>
abstract class Voice
{
    /// <summary>Number of samples after which pitch, loudness and tone are updated.</summary>
    protected const int Step = 32;

    /// <summary>Adds the next samples of the note. Returns false once the note is over.</summary>
    public abstract bool AddTo(Span<float> block);
}
