namespace Engine.Synth;

/// <summary>All that a performance needs.</summary>
/// <param name="NoteEvents">In order of time.</param>
/// <param name="Loop">After so many samples it begins again; 0 if it ends.</param>
sealed record Score(IReadOnlyList<ScoreTrack> Tracks, IReadOnlyList<NoteEvent> NoteEvents, int Loop, ReverbRecipe Reverb);
