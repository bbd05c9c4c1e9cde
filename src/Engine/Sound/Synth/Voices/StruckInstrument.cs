namespace Engine.Synth;

/// <summary>A struck instrument, such as a bell, xylophone or drum: up to eight pure tones that die away separately, and the knock of the stick.</summary>
sealed record StruckInstrument : Instrument
{
    /// <summary>The tones, each as [frequency relative to the note, decibels, seconds until it has died away]. At most eight.</summary>
    public required double[][] Tones { get; init; }

    /// <summary>Frequency in hertz for which the durations in <see cref="Tones"/> hold. Higher notes are shorter, lower ones longer.</summary>
    public double At { get; init; } = 440;

    /// <summary>Noise of the stick: [decibels, hertz, seconds].</summary>
    public double[] Knock { get; init; } = [-60, 1000, 0.01];

    /// <summary>Fall of the pitch at the start of a note, as on a drum: [semitones, seconds].</summary>
    public double[] Drop { get; init; } = [0, 0.1];

    public override Voice Play(Note note) => new StruckVoice(this, note);
}
