namespace Engine.Synth;

/// <summary>Bars, bells, drums and blocks: a few pure tones that each die away in their own time, and the knock of the stick.</summary>
sealed record StruckInstrument : Instrument
{
    /// <summary>Up to eight tones: [pitch as a multiple of the note's, decibels, seconds to die away].</summary>
    public required double[][] Tones { get; init; }

    /// <summary>The seconds above hold for this pitch; higher notes ring shorter, lower ones longer.</summary>
    public double At { get; init; } = 440;

    /// <summary>[decibels, hertz, seconds] of the knock.</summary>
    public double[] Knock { get; init; } = [-60, 1000, 0.01];

    /// <summary>[semitones, seconds] by which the pitch starts too high, as a drumhead's does.</summary>
    public double[] Drop { get; init; } = [0, 0.1];

    public override Voice Play(Note note) => new StruckVoice(this, note);
}
