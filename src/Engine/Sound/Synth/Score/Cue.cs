namespace Engine.Synth;

/// <summary>A note for a player, at a certain sample.</summary>
readonly record struct Cue(int Frame, int Player, int Pitch, Note Note);
