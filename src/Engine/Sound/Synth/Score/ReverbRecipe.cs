namespace Engine.Synth;

/// <summary>The room in which all is played.</summary>
/// <param name="Seconds">How long it rings.</param>
/// <param name="Bright">0 for curtains, 1 for tiles.</param>
sealed record ReverbRecipe(double Seconds = 0.7, double Bright = 0.45);
