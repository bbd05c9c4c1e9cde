namespace Vrex;

/// <summary>Plays the next event again and again, until that gives no sound or the source of the last one is gone.</summary>
public class SoundEventRepeater : SoundEventSimple
{
    protected override void Change(SoundSource source, object?[] parameters) =>
        MonoBehaviourBase.Coroutines?.StartStaticCoroutine(this, Repeat(source, parameters));

    IEnumerator<Wait> Repeat(SoundSource? source, object?[] parameters)
    {
        while (source.IsAlive())
        {
            yield return Wait.Until(() => !source.IsAlive() || source.IsOver);
            if (source.IsAlive()) source = output?.Play(parameters);
        }
    }
}
