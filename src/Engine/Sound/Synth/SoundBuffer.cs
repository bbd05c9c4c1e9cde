using System.Numerics;

namespace Engine.Synth;

/// <summary>A finished sound.</summary>
sealed record SoundBuffer(Vector2[] Frames);
