namespace Engine.Synth;

/// <summary>Settings of the reverb, which simulates the room in which a sound or a piece of music is played.</summary>
/// <param name="Seconds">Time until the reverb has died away.</param>
/// <param name="Bright">How much of the high frequencies the walls reflect, from 0 to 1.</param>
sealed record ReverbRecipe(double Seconds = 0.7, double Bright = 0.45);
