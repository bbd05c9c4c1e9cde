using System.Numerics;

namespace Engine.Synth;

/// <summary>The stereo samples of a rendered sound.</summary>
sealed record SoundBuffer(Vector2[] Frames);
