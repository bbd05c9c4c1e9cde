namespace Engine.Synth;

/// <summary>A note for a player, at a certain sample.</summary>
readonly record struct NoteEvent(int Frame, int Track, int Pitch, Note Note);
