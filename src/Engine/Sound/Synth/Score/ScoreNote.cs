namespace Engine.Synth;

/// <summary>A note as it is written, with its time in beats.</summary>
/// <param name="Start">Time in beats from the start of the piece.</param>
/// <param name="Length">Length in beats.</param>
/// <param name="Pitch">Pitch in semitones; 60 is middle C.</param>
/// <param name="Strength">Loudness from 0 to 1.</param>
/// <param name="Late">Delay in seconds, for example for the strings of a strummed chord.</param>
readonly record struct ScoreNote(double Start, double Length, int Pitch, double Strength, double Late = 0);
