using System.Numerics;
using Engine.Synth;

namespace Engine;

/// <summary>A finished sound, for example from a WAV file.</summary>
/// <param name="frames">The stereo samples, left as x and right as y.</param>
/// <param name="rate">Stereo samples per second.</param>
public sealed class RecordedClip(string name, Vector2[] frames, int rate = Mixer.Rate) : SoundClip(name)
{
    readonly Task<SoundBuffer> soundBuffer = Task.FromResult(new SoundBuffer(frames));

    internal override ISoundStream Open() => new ClipStream(() => soundBuffer, () => frames.Length, rate: rate);
}
