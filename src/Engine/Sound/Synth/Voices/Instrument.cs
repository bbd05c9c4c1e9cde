using System.Text.Json.Serialization;

namespace Engine.Synth;

/// <summary>A way of making sound, with the settings that its recipe gives it.</summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "kind")]
[JsonDerivedType(typeof(StruckInstrument), "struck")]
[JsonDerivedType(typeof(PluckedInstrument), "plucked")]
[JsonDerivedType(typeof(BlownInstrument), "blown")]
[JsonDerivedType(typeof(NoiseInstrument), "rustling")]
abstract record Instrument
{
    /// <summary>Makes instruments equally loud, in decibels.</summary>
    public double Level { get; init; }

    /// <summary>What the body adds to everything played on it: [hertz, decibels, sharpness] each.</summary>
    public double[][] Body { get; init; } = [];

    public abstract Voice Play(Note note);
}
