using System.Numerics;
using Engine.Synth;

namespace Engine;

/// <summary>A finished sound, such as one from a WAV file.</summary>
/// <param name="frames">Left and right.</param>
/// <param name="rate">Frames a second.</param>
public sealed class Recording(string name, Vector2[] frames, int rate = Mixer.Rate) : SoundClip(name)
{
    readonly Task<Clip> clip = Task.FromResult(new Clip(frames));

    internal override ISoundStream Open() => new ClipStream(() => clip, () => frames.Length, rate: rate);
}
