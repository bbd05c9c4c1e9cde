namespace Engine.Synth;

/// <summary>An instrument of a score, with its place in the mix.</summary>
sealed record ScoreTrack(string Name, Instrument Instrument, TrackRecipe Recipe);
