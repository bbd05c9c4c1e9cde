namespace Engine.Synth;

/// <summary>A note to be played.</summary>
/// <param name="Frame">Time at which the note begins, in stereo samples from the start of the piece.</param>
/// <param name="Track">Index of the track that plays the note.</param>
/// <param name="Pitch">Pitch in semitones; 60 is middle C.</param>
readonly record struct NoteEvent(int Frame, int Track, int Pitch, Note Note);
