using System.Numerics;

namespace Engine.Synth;

/// <summary>A finished sound.</summary>
sealed record Clip(Vector2[] Frames);
