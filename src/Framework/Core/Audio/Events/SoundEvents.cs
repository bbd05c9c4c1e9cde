namespace Vrex;

/// <summary>Has another event play, and may change what comes of it.</summary>
public abstract class SoundEventSimple : SoundEventBase
{
    public SoundEventBase? output;

    public override SoundSource? Play(params object?[] parameters)
    {
        if (output == null) Log.Error($"{name} sound event is null!");
        var source = output?.Play(parameters);
        if (source != null) Change(source, parameters);
        return source;
    }

    protected virtual void Change(SoundSource source, object?[] parameters) { }
}

/// <summary>Ends a chain: plays a sound by its number.</summary>
public class SoundEventOneShot : SoundEventBase
{
    public int soundId = -1;

    public override SoundSource? Play(params object?[] parameters)
    {
        if (soundId != -1) return MonoBehaviourBase.Sounds?.Play(soundId, parameters.Get<Vector3>(0));
        Log.Error($"{name} sound is -1!");
        return null;
    }
}

/// <summary>Plays the next event as it is.</summary>
public class SoundEventPlay : SoundEventSimple;

/// <summary>Plays one of several events, each in its turn.</summary>
public class SoundEventList : SoundEventBase
{
    public List<SoundEventBase> events = [];

    int index;

    public override SoundSource? Play(params object?[] parameters)
    {
        if (events.Count > 0) return Next().Play(parameters);
        Log.Error($"{name} events is null!");
        return null;
    }

    protected virtual SoundEventBase Next() => events[index++ % events.Count];
}

/// <summary>Plays one of several events by chance.</summary>
public class SoundEventRandomList : SoundEventList
{
    /// <summary>So many plays in a row all differ.</summary>
    public int uniqueRandomElementsCount = 1;

    readonly List<SoundEventBase> denyEvents = [];

    protected override SoundEventBase Next() => events.RandomElement(denyEvents, uniqueRandomElementsCount)!;
}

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
