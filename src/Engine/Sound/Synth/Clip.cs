using System.Numerics;

namespace Engine.Synth;

/// <summary>A finished sound.</summary>
/// <param name="Loops">Its end leads into its beginning, and it goes on until it is stopped.</param>
sealed record Clip(Vector2[] Frames, bool Loops = false);
