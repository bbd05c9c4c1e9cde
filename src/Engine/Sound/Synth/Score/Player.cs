namespace Engine.Synth;

/// <summary>Someone with an instrument, at their place.</summary>
sealed record Player(string Name, Instrument Instrument, PlayerRecipe Place);
