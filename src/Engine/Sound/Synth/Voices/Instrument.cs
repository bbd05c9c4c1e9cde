using System.Text.Json.Serialization;

namespace Engine.Synth;

/// <summary>Base class of all instruments. Each subclass generates sound in its own way, with settings from a content file.</summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "kind")]
[JsonDerivedType(typeof(StruckInstrument), "struck")]
[JsonDerivedType(typeof(PluckedInstrument), "plucked")]
[JsonDerivedType(typeof(BlownInstrument), "blown")]
[JsonDerivedType(typeof(NoiseInstrument), "rustling")]
abstract record Instrument
{
    /// <summary>Gain in decibels, which makes all instruments equally loud.</summary>
    public double Level { get; init; }

    /// <summary>Resonances of the instrument's body, each as [hertz, decibels, sharpness].</summary>
    public double[][] Body { get; init; } = [];

    /// <summary>Starts a note. The returned voice generates its samples.</summary>
    public abstract Voice Play(Note note);
}
