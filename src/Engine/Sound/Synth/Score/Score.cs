namespace Engine.Synth;

/// <summary>Everything needed to play a piece of music or sound effect: the instruments and their notes.</summary>
/// <param name="NoteEvents">The notes in order of time.</param>
/// <param name="Loop">Number of stereo samples after which the score repeats; 0 if it doesn't.</param>
sealed record Score(IReadOnlyList<ScoreTrack> Tracks, IReadOnlyList<NoteEvent> NoteEvents, int Loop, ReverbRecipe Reverb);
