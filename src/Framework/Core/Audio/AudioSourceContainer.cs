namespace Vrex;

/// <summary>A group of sound sources of one type, whose volume is set together.</summary>
public class AudioSourceContainer : MonoBehaviourBase
{
    public AudioSourceType type = AudioSourceType.None;
    public List<SoundSource> audioSources = [];

    public void SetVolume(float volume)
    {
        foreach (var source in audioSources) source.Volume = volume;
    }
}

/// <summary>Purposes of a sound source.</summary>
public enum AudioSourceType { None = -1, Interface = 0, Music = 1, Speech = 2, Sound3D = 3 }
