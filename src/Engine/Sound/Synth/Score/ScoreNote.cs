namespace Engine.Synth;

/// <summary>A note as it stands on paper.</summary>
/// <param name="Start">In beats.</param>
/// <param name="Length">In beats.</param>
/// <param name="Late">Seconds by which the hand comes later than written.</param>
readonly record struct ScoreNote(double Start, double Length, int Pitch, double Strength, double Late = 0);
