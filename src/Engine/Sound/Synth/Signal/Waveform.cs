namespace Engine.Synth;

/// <summary>
/// One period of a tone, given by the levels of its harmonics. Poorer versions are made for high notes, so that no
/// harmonic ever rises past what the sample rate can carry.
/// </summary>
sealed class Waveform(float[] harmonics)
{
    public const int Length = 2048;

    static readonly int[] richness = [1, 2, 3, 4, 6, 8, 11, 16, 23, 32, 45, 64];
    static readonly float[] sine = [.. Enumerable.Range(0, Length).Select(i => (float)Math.Sin(2 * Math.PI * i / Length))];

    readonly float[]?[] versions = new float[harmonics.Length + 1][];

    /// <summary>The period for this pitch, with its first sample once more at the end, so that a reader may look one ahead.</summary>
    public float[] For(double hertz)
    {
        var room = (int)(SoundMath.HighestHertz / hertz);
        var count = room >= harmonics.Length ? harmonics.Length : richness.LastOrDefault(rich => rich <= room, 1);
        return versions[count] ??= Build(count);
    }

    float[] Build(int count)
    {
        var period = new float[Length + 1];
        for (var harmonic = 1; harmonic <= count; harmonic++)
            for (var i = 0; i <= Length; i++)
                period[i] += harmonics[harmonic - 1] * sine[i * harmonic % Length];
        return period;
    }
}
