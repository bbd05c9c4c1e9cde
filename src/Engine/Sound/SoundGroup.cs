using Engine.Synth;

namespace Engine;

/// <summary>Sounds that are made louder and softer together, such as all music.</summary>
public sealed class SoundGroup(SoundGroup? parent = null)
{
    volatile float decibels, gain = 1;

    public float Decibels
    {
        get => decibels;
        set => (decibels, gain) = (value, SoundMath.Gain(value));
    }

    internal float Gain => gain * (parent?.Gain ?? 1);
}
