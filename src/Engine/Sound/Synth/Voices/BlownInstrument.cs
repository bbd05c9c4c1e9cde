using System.Text.Json.Serialization;

namespace Engine.Synth;

/// <summary>Steady tones: flutes, reeds, horns, and voices that speak.</summary>
sealed record BlownInstrument : Instrument
{
    /// <summary>Decibels of each harmonic at full strength.</summary>
    public double[] Harmonics { get; init; } = [0];

    /// <summary>Decibels that each harmonic loses against the one below when played softly.</summary>
    public double Mellow { get; init; } = 3;

    public double Attack { get; init; } = 0.03;
    public double Decay { get; init; }
    public double Release { get; init; } = 0.06;

    /// <summary>[hertz, cents, seconds until it sets in].</summary>
    public double[] Vibrato { get; init; } = [5, 0, 0.3];

    /// <summary>Decibels of the air that is heard along with the tone.</summary>
    public double Breath { get; init; } = -90;

    /// <summary>The way of the pitch around the note: [seconds, semitones] each.</summary>
    public double[][] Bend { get; init; } = [];

    /// <summary>How much of the way from the note before can be heard, 0 to 1.</summary>
    public double Slur { get; init; }

    /// <summary>What the mouth does: the resonances [hertz, hertz, hertz] of each vowel, one after the other.</summary>
    public double[][] Vowels { get; init; } = [];

    [JsonIgnore]
    internal Waveform Bright => bright ??= new([.. Harmonics.Select(SoundMath.Gain)]);
    Waveform? bright;

    [JsonIgnore]
    internal Waveform Soft => soft ??= new([.. Harmonics.Select((level, i) => SoundMath.Gain(level - Mellow * i))]);
    Waveform? soft;

    public override Voice Play(Note note) => new BlownVoice(this, note);
}
