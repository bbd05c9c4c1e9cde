namespace Engine.Synth;

/// <summary>Everything that hisses, rustles and washes: one band of noise that swells and moves.</summary>
sealed record NoiseInstrument : Instrument
{
    /// <summary>The way of the band through the note: [seconds, hertz] each.</summary>
    public required double[][] Tone { get; init; }

    /// <summary>How narrow the band is; 0.5 is a breath, 10 a whistle.</summary>
    public double Narrow { get; init; } = 0.7;

    public double Attack { get; init; } = 0.005;
    public double Decay { get; init; }
    public double Release { get; init; } = 0.05;

    /// <summary>[hertz, 0 to 1]: how fast and how deep it flaps.</summary>
    public double[] Flutter { get; init; } = [0, 0];

    public override Voice Play(Note note) => new NoiseVoice(this, note);
}
