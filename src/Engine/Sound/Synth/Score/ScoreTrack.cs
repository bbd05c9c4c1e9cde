namespace Engine.Synth;

/// <summary>Someone with an instrument, at their place.</summary>
sealed record ScoreTrack(string Name, Instrument Instrument, TrackRecipe Recipe);
