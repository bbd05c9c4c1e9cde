using System.Runtime.CompilerServices;

namespace Engine.Synth;

/// <summary>Generator of random numbers for white noise and small variations of sounds. The same seed always gives the same sequence.</summary>
struct Noise(uint seed)
{
    uint state = Scatter(seed) | 1;

    /// <summary>Returns the next random value, from -1 to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state * (1f / int.MaxValue);
    }

    /// <summary>Returns a seed for an independent generator.</summary>
    public uint Seed()
    {
        Next();
        return state;
    }

    /// <summary>Fills the span with white noise.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Fill(Span<float> samples)
    {
        var noise = this;
        foreach (ref var sample in samples) sample = noise.Next();
        this = noise;
    }

    /// <summary>Mixes the bits of a seed, since similar seeds would give similar noise.</summary>
    static uint Scatter(uint seed)
    {
        seed = (seed ^ 61) ^ (seed >> 16);
        seed *= 9;
        seed ^= seed >> 4;
        seed *= 0x27d4eb2d;
        return seed ^ (seed >> 15);
    }
}
