namespace Vrex;

/// <summary>Audio sources of one kind, which are made louder and softer together.</summary>
public class AudioSourceContainer : MonoBehaviourBase
{
    public AudioSourceType type = AudioSourceType.None;
    public List<SoundSource> audioSources = [];

    public void SetVolume(float volume)
    {
        foreach (var source in audioSources) source.Volume = volume;
    }
}

/// <summary>What an audio source is for.</summary>
public enum AudioSourceType { None = -1, Interface = 0, Music = 1, Speech = 2, Sound3D = 3 }
