namespace Engine.Synth;

/// <summary>What an instrument is asked to play.</summary>
/// <param name="Seconds">How long the note is held; many instruments ring on after that.</param>
/// <param name="Strength">From 0 to 1; a stronger note is also brighter.</param>
/// <param name="Before">The pitch that this note is slurred from, or 0.</param>
readonly record struct Note(double Hertz, double Seconds, float Strength, uint Seed, double Before = 0);
