using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Engine.Synth;

/// <summary>Reverb of a small wooden room. Eight echoes of different length feed one another and lose their high frequencies over time.</summary>
sealed class Reverb
{
    const uint Span = 2048;
    const float Diffusion = 0.6f;
    static readonly uint[] smearLengths = [113, 337], echoLengths = [601, 739, 887, 1051, 1223, 1409, 1613, 1823];

    readonly Vector256<float> keep;
    readonly float[] echoes = new float[echoLengths.Length * Span];
    readonly Vector2[][] smears = [.. smearLengths.Select(_ => new Vector2[Span])];
    readonly float bright;
    Vector256<float> last;
    Filter bassCut = Filter.HighPass(180);
    uint time;

    /// <summary>Creates a reverb.</summary>
    /// <param name="seconds">Time until the reverb has died away.</param>
    /// <param name="bright">How much of the high frequencies the walls reflect, from 0 to 1.</param>
    public Reverb(double seconds, double bright)
    {
        this.bright = (float)bright;
        keep = Vector256.Create([.. echoLengths.Select(length => (float)Math.Pow(SoundMath.DecayFactor(seconds), length))]);
    }

    /// <summary>Adds the reverb of the samples in <paramref name="sent"/> to the sound.</summary>
    public void AddTo(Span<Vector2> sound, Span<Vector2> sent)
    {
        bassCut.Apply(sent);
        for (var i = 0; i < smears.Length; i++) Smear(sent, smears[i], smearLengths[i]);
        Answer(sound, sent);
        time += (uint)sound.Length;
    }

    /// <summary>Spreads each sample over time, so that the echoes can't be heard one by one.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Smear(Span<Vector2> sent, Vector2[] kept, uint length)
    {
        for (var i = 0; i < sent.Length; i++)
        {
            var now = time + (uint)i;
            var before = kept[(now - length) % Span];
            var output = before - Diffusion * sent[i];
            kept[now % Span] = sent[i] + Diffusion * output;
            sent[i] = output;
        }
    }

    /// <summary>Calculates the echoes, and adds them to the sound.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Answer(Span<Vector2> sound, Span<Vector2> sent)
    {
        var all = echoes;
        var lengths = echoLengths;
        var tone = last;
        for (var i = 0; i < sound.Length; i++)
        {
            var now = time + (uint)i;
            var heard = Vector256.Create(
                all[Place(now - lengths[0])], all[Place(now - lengths[1]) + 1], all[Place(now - lengths[2]) + 2], all[Place(now - lengths[3]) + 3],
                all[Place(now - lengths[4]) + 4], all[Place(now - lengths[5]) + 5], all[Place(now - lengths[6]) + 6], all[Place(now - lengths[7]) + 7]);
            tone += bright * (heard * keep - tone);
            var shared = Vector256.Create(Vector256.Sum(tone) / 4);
            var input = Vector256.Create(Vector128.Create(sent[i].X, sent[i].Y, sent[i].X, sent[i].Y));
            (input + tone - shared).CopyTo(all, Place(now));
            sound[i] += new Vector2(tone[0] - tone[2] + tone[4] - tone[6], tone[1] - tone[3] + tone[5] - tone[7]);
        }
        last = tone;
    }

    static int Place(uint time) => (int)(time % Span * 8);
}
