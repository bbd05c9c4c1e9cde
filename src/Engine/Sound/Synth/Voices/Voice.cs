namespace Engine.Synth;

/// <summary>One sounding note.</summary>
abstract class Voice
{
    /// <summary>Changes of pitch, level and colour happen once in so many samples.</summary>
    protected const int Step = 32;

    /// <summary>Adds the next samples to the block. False when there is nothing more to hear.</summary>
    public abstract bool AddTo(Span<float> block);
}
