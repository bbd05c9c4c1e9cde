using Engine.Synth;

namespace Engine;

/// <summary>A group of sounds with a common volume, such as all music.</summary>
public sealed class SoundGroup(SoundGroup? parent = null)
{
    volatile float decibels, gain = 1;

    /// <summary>Volume of the group in decibels. 0 leaves its sounds unchanged, negative values make them softer.</summary>
    public float Decibels
    {
        get => decibels;
        set => (decibels, gain) = (value, SoundMath.Gain(value));
    }

    /// <summary>Factor for the volume, including that of the parent groups.</summary>
    internal float Gain => gain * (parent?.Gain ?? 1);
}
