using System.Text.Json.Serialization;

namespace Engine.Synth;

/// <summary>An instrument with steady tones, such as a flute, an organ or a singing voice.</summary>
sealed record BlownInstrument : Instrument
{
    /// <summary>Level of each harmonic in decibels, when played loudly.</summary>
    public double[] Harmonics { get; init; } = [0];

    /// <summary>Decibels that each harmonic loses when the instrument is played softly, in addition to those that the previous one loses.</summary>
    public double Mellow { get; init; } = 3;

    /// <summary>Seconds until a note reaches its full loudness.</summary>
    public double Attack { get; init; } = 0.03;

    /// <summary>Seconds until a held note has died away by itself; 0 if it stays.</summary>
    public double Decay { get; init; }

    /// <summary>Seconds until a note is silent after it was released.</summary>
    public double Release { get; init; } = 0.06;

    /// <summary>Regular variation of the pitch: [frequency in hertz, strength in cents, seconds until it begins].</summary>
    public double[] Vibrato { get; init; } = [5, 0, 0.3];

    /// <summary>Level of the audible breath, in decibels.</summary>
    public double Breath { get; init; } = -90;

    /// <summary>Change of the pitch over time: points of [seconds, semitones].</summary>
    public double[][] Bend { get; init; } = [];

    /// <summary>How much the pitch slides from the previous note, from 0 to 1.</summary>
    public double Slur { get; init; }

    /// <summary>Vowels that a voice forms one after the other during a note, each as three resonance frequencies in hertz. Empty for other instruments.</summary>
    public double[][] Vowels { get; init; } = [];

    /// <summary>The tone when played loudly.</summary>
    [JsonIgnore]
    internal Waveform Bright => bright ??= new([.. Harmonics.Select(SoundMath.Gain)]);
    Waveform? bright;

    /// <summary>The tone when played softly.</summary>
    [JsonIgnore]
    internal Waveform Soft => soft ??= new([.. Harmonics.Select((level, i) => SoundMath.Gain(level - Mellow * i))]);
    Waveform? soft;

    public override Voice Play(Note note) => new BlownVoice(this, note);
}
