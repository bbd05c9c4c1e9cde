namespace Vrex;

/// <summary>Lets the sound wait a moment.</summary>
public class SoundEventDelay : SoundEventSimple
{
    /// <summary>In seconds.</summary>
    public MinMaxRandomize delay = new(0.05f, 0.1f);

    protected override void Change(SoundSource source, object?[] parameters)
    {
        source.Pause();
        MonoBehaviourBase.Coroutines?.StartStaticCoroutine(source, Resume(source));
    }

    IEnumerator<Wait> Resume(SoundSource source)
    {
        yield return Wait.Seconds(delay.Random);
        if (source.IsAlive()) source.Resume();
    }
}
