namespace Vrex;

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
