namespace Vrex;

/// <summary>Music of one place in the game. Has its own sound source, so that it can fade out while other music fades in.</summary>
public class MusicSetting
{
    /// <summary>Name of the place, by which the music is played.</summary>
    public string placement = "";

    /// <summary>Numbers of the pieces. A random one is played at each start.</summary>
    public List<int> sounds = [];
    public SoundSource source = null!;

    /// <summary>Starts the music and fades it in over some seconds.</summary>
    internal void Play(float time)
    {
        // Music that has not finished fading out continues where it is.
        if (!source.IsPlaying && !Begin()) return;
        Fade(1, time);
    }

    /// <summary>Fades the music out over some seconds.</summary>
    internal void Stop(float time) => Fade(0, time);

    /// <summary>Starts a random piece at volume 0. Returns false if its clip is missing.</summary>
    bool Begin()
    {
        var id = sounds.RandomElement();
        if (MonoBehaviourBase.Sounds?.GetClip(id) is not { } clip)
        {
            Log.Error($"clip '{id}' was not found!");
            return false;
        }
        source.Clip = clip;
        source.Volume = 0;
        source.Play();
        return true;
    }

    void Fade(float volume, float time) => MonoBehaviourBase.Coroutines?.StartStaticCoroutine(this, source.Fade(volume, time));
}
