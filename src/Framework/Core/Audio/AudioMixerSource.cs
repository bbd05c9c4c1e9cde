namespace Vrex;

/// <summary>A mixer channel. Its sound source is the template for all sources of the channel, and plays sounds requested by message.</summary>
public class AudioMixerSource
{
    public SoundMixer mixer = SoundMixer.UI;
    public SoundSource source = null!;

    /// <summary>Plays a clip once. Stops the one that this channel is playing.</summary>
    internal void Play(SoundClip? clip)
    {
        source.Loop = false;
        source.Clip = clip;
        source.Play();
    }

    /// <summary>Copies this channel's volume, pitch and other settings to another source.</summary>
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
