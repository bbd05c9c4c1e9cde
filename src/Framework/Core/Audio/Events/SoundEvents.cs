namespace Vrex;

/// <summary>Base of events that play the next one in the chain and may change its sound.</summary>
public abstract class SoundEventSimple : SoundEventBase
{
    /// <summary>Next event in the chain.</summary>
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

/// <summary>Last event of a chain: plays a sound by number.</summary>
public class SoundEventOneShot : SoundEventBase
{
    /// <summary>Id of the sound. Must be set: -1 logs an error.</summary>
    public int soundId = -1;

    public override SoundSource? Play(params object?[] parameters)
    {
        if (soundId != -1) return MonoBehaviourBase.Sounds?.Play(soundId, parameters.Get<Vector3>(0));
        Log.Error($"{name} sound is -1!");
        return null;
    }
}

/// <summary>Plays the next event without changes.</summary>
public class SoundEventPlay : SoundEventSimple;

/// <summary>Plays a list of events in turn, one on each call.</summary>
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

/// <summary>Plays a random event from a list.</summary>
public class SoundEventRandomList : SoundEventList
{
    /// <summary>Number of consecutive plays that all differ.</summary>
    public int uniqueRandomElementsCount = 1;

    /// <summary>Events played last. They are not drawn again yet.</summary>
    readonly List<SoundEventBase> denyEvents = [];

    protected override SoundEventBase Next() => events.RandomElement(denyEvents, uniqueRandomElementsCount)!;
}

/// <summary>Plays the next event again each time its sound ends. Stops when it plays nothing or its source was destroyed.</summary>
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
