using System.Runtime.CompilerServices;

namespace Engine.Synth;

/// <summary>White noise, and the small accidents that keep repeated sounds alive. One seed always gives the same run.</summary>
struct Noise(uint seed)
{
    uint state = Scatter(seed) | 1;

    /// <summary>The next value between -1 and 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state * (1f / int.MaxValue);
    }

    /// <summary>For another run that has nothing to do with this one.</summary>
    public uint Seed()
    {
        Next();
        return state;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Fill(Span<float> samples)
    {
        var noise = this;
        foreach (ref var sample in samples) sample = noise.Next();
        this = noise;
    }

    /// <summary>Neighbouring seeds must not sound alike.</summary>
    static uint Scatter(uint seed)
    {
        seed = (seed ^ 61) ^ (seed >> 16);
        seed *= 9;
        seed ^= seed >> 4;
        seed *= 0x27d4eb2d;
        return seed ^ (seed >> 15);
    }
}
