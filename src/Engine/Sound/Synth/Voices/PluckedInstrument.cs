using System.Text.Json.Serialization;

namespace Engine.Synth;

/// <summary>Strings: a wave runs up and down the string and loses a little, most of all its highs, on each round.</summary>
sealed record PluckedInstrument : Instrument
{
    const int Harmonics = 45;

    /// <summary>Seconds until the string is silent, at 220 Hz.</summary>
    public double Ring { get; init; } = 2;

    /// <summary>Seconds until whatever sounds at 3000 Hz is silent.</summary>
    public double Sparkle { get; init; } = 0.3;

    /// <summary>Where the finger plucks, as a part of the string; nearer the end is thinner.</summary>
    public double Finger { get; init; } = 0.2;

    /// <summary>How soft the fingertip is: decibels that each harmonic loses against the one below.</summary>
    public double Soft { get; init; } = 0.6;

    /// <summary>Seconds until the string has left the finger.</summary>
    public double Attack { get; init; } = 0.001;

    /// <summary>Seconds until it is silent once the note has been let go.</summary>
    public double Release { get; init; } = 0.12;

    [JsonIgnore]
    internal float[] Pluck => pluck ??= Shape();
    float[]? pluck;

    public override Voice Play(Note note) => new PluckedVoice(this, note);

    /// <summary>One period of a plucked string. Each harmonic begins a little later than the last, so that they never peak together.</summary>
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
