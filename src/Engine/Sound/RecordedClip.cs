using System.Numerics;
using Engine.Synth;

namespace Engine;

/// <summary>A finished sound, such as one from a WAV file.</summary>
/// <param name="frames">Left and right.</param>
/// <param name="rate">Frames a second.</param>
public sealed class RecordedClip(string name, Vector2[] frames, int rate = Mixer.Rate) : SoundClip(name)
{
    readonly Task<SoundBuffer> soundBuffer = Task.FromResult(new SoundBuffer(frames));

    internal override ISoundStream Open() => new ClipStream(() => soundBuffer, () => frames.Length, rate: rate);
}
