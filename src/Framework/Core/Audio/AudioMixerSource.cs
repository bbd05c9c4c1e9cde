namespace Vrex;

/// <summary>A channel: its source says how everything in it is played, and itself plays what others request.</summary>
public class AudioMixerSource
{
    public SoundMixer mixer = SoundMixer.UI;
    public SoundSource source = null!;

    internal void Play(SoundClip? clip)
    {
        source.Loop = false;
        source.Clip = clip;
        source.Play();
    }

    /// <summary>Makes another source sound as this channel does.</summary>
    internal void Prepare(SoundSource other)
    {
        other.Volume = source.Volume;
        other.Loop = source.Loop;
        other.Group = source.Group;
        other.Pitch = source.Pitch;
        other.SpatialBlend = source.SpatialBlend;
        other.Range = source.Range;
    }
}
