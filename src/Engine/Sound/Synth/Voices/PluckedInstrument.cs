using System.Text.Json.Serialization;

namespace Engine.Synth;

/// <summary>A plucked string instrument. Simulates a wave that runs along the string and loses energy, most of all in the high frequencies.</summary>
sealed record PluckedInstrument : Instrument
{
    const int Harmonics = 45;

    /// <summary>Seconds until a string tuned to 220 Hz is silent.</summary>
    public double Ring { get; init; } = 2;

    /// <summary>Seconds until frequencies around 3000 Hz have died away.</summary>
    public double Sparkle { get; init; } = 0.3;

    /// <summary>Point at which the string is plucked, as a fraction of its length. Closer to the end sounds thinner.</summary>
    public double Finger { get; init; } = 0.2;

    /// <summary>Decibels by which each harmonic is weaker than the previous one. Higher values sound like a softer fingertip.</summary>
    public double Soft { get; init; } = 0.6;

    /// <summary>Seconds until a note reaches its full loudness.</summary>
    public double Attack { get; init; } = 0.001;

    /// <summary>Seconds until a note is silent after it was released.</summary>
    public double Release { get; init; } = 0.12;

    /// <summary>One period of the wave with which a note starts.</summary>
    [JsonIgnore]
    internal float[] Pluck => pluck ??= Shape();
    float[]? pluck;

    public override Voice Play(Note note) => new PluckedVoice(this, note);

    /// <summary>Calculates the starting wave. The harmonics are shifted against one another, so that they don't peak together.</summary>
    float[] Shape()
    {
        var levels = Enumerable.Range(1, Harmonics)
            .Select(harmonic => SoundMath.Gain(-Soft * harmonic) * Math.Sin(Math.PI * harmonic * Finger) / Math.Sqrt(harmonic)).ToArray();
        var all = levels.Sum(level => level * level);
        var shape = new float[Waveform.Length];
        var start = 0.0;
        var shift = 0.0;
        for (var harmonic = 1; harmonic <= Harmonics; harmonic++)
        {
            var level = levels[harmonic - 1];
            for (var i = 0; i < shape.Length; i++)
                shape[i] += (float)(level * Math.Sin(start + 2 * Math.PI * harmonic * i / Waveform.Length));
            start += shift += 2 * Math.PI * level * level / all;
        }
        return shape;
    }
}
