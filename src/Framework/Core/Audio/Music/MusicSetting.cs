namespace Vrex;

/// <summary>The music of one place in the game, with a source of its own, so that it can fade while other music begins.</summary>
public class MusicSetting
{
    public string placement = "";

    /// <summary>Numbers in the table of sounds. One of them is picked at each start.</summary>
    public List<int> sounds = [];
    public SoundSource source = null!;

    internal void Play(float time)
    {
        // What has not quite faded out yet comes back as it was.
        if (!source.IsPlaying && !Begin()) return;
        Fade(1, time);
    }

    internal void Stop(float time) => Fade(0, time);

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
