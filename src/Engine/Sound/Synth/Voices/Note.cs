namespace Engine.Synth;

/// <summary>A note for an instrument.</summary>
/// <param name="Hertz">Frequency of the note.</param>
/// <param name="Seconds">Time for which the note is held. Many instruments go on sounding after that.</param>
/// <param name="Strength">Loudness from 0 to 1. Louder notes are also brighter.</param>
/// <param name="Seed">Seed for the random variations of the note.</param>
/// <param name="Before">Frequency of the previous note if the two are connected, otherwise 0.</param>
readonly record struct Note(double Hertz, double Seconds, float Strength, uint Seed, double Before = 0);
