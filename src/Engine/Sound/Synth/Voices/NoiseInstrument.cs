namespace Engine.Synth;

/// <summary>An instrument for hissing, rustling and rushing sounds: noise in a limited range of frequencies.</summary>
sealed record NoiseInstrument : Instrument
{
    /// <summary>Centre frequency of the noise over time: points of [seconds, hertz].</summary>
    public required double[][] Tone { get; init; }

    /// <summary>How narrow the range of frequencies is: 0.5 sounds like breath, 10 like a whistle.</summary>
    public double Narrow { get; init; } = 0.7;

    /// <summary>Seconds until a note reaches its full loudness.</summary>
    public double Attack { get; init; } = 0.005;

    /// <summary>Seconds until a held note has died away by itself; 0 if it stays.</summary>
    public double Decay { get; init; }

    /// <summary>Seconds until a note is silent after it was released.</summary>
    public double Release { get; init; } = 0.05;

    /// <summary>Regular variation of the loudness: [frequency in hertz, strength from 0 to 1].</summary>
    public double[] Flutter { get; init; } = [0, 0];

    public override Voice Play(Note note) => new NoiseVoice(this, note);
}
