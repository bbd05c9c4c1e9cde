namespace Engine.Synth;

/// <summary>
/// One period of a tone, described by the strength of its harmonics. For high notes, versions with
/// fewer harmonics are used, since the others would exceed what the sample rate can represent.
/// </summary>
sealed class Waveform(float[] harmonics)
{
    /// <summary>Number of samples in a period.</summary>
    public const int Length = 2048;

    static readonly int[] richness = [1, 2, 3, 4, 6, 8, 11, 16, 23, 32, 45, 64];
    static readonly float[] sine = [.. Enumerable.Range(0, Length).Select(i => (float)Math.Sin(2 * Math.PI * i / Length))];

    readonly float[]?[] versions = new float[harmonics.Length + 1][];

    /// <summary>Returns the period for a frequency. The first sample is repeated at the end, which simplifies interpolation.</summary>
    public float[] For(double hertz)
    {
        var room = (int)(SoundMath.HighestHertz / hertz);
        var count = room >= harmonics.Length ? harmonics.Length : richness.LastOrDefault(rich => rich <= room, 1);
        return versions[count] ??= Build(count);
    }

    /// <summary>Calculates the period with a limited number of harmonics.</summary>
    float[] Build(int count)
    {
        var period = new float[Length + 1];
        for (var harmonic = 1; harmonic <= count; harmonic++)
            for (var i = 0; i <= Length; i++)
                period[i] += harmonics[harmonic - 1] * sine[i * harmonic % Length];
        return period;
    }
}
