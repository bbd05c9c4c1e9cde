namespace Vrex;

/// <summary>Starts timed game events one after another, picked at random by weight.</summary>
public class GameEventManager
{
    /// <summary>
    /// Longest time in seconds by which an event can have started in the future, because the clock was set back. Such an event
    /// waits until the clock reaches its start. One that would have to wait longer gives way to the next.
    /// </summary>
    const double LongestWait = TimeParts.Hour;

    DataGameEvents? DataEvents => field ??= ExtensionsBase.GetDatas<DataGameEvents>(ReferenceType.GameEvents);

    public DataGameEvent? Current { get => DataEvents?.Current; set => DataEvents?.Current = value; }

    /// <summary>Starts a new event, unless one is running or the pause after the last one is not over.</summary>
    public void Init()
    {
        if (DataEvents is not { Reference: { } records } events) return;
        if (Current is { } last && IsTooEarlyAfter(last, records.delay)) return;
        if (NewEvent(events) is not { } next) return;
        Current = next;
        next.Start();
    }

    /// <summary>Returns whether an event would bring the player anything now. Others are not picked.</summary>
    protected virtual bool IsOfUse(DataGameEvent candidate) => true;

    static bool IsTooEarlyAfter(DataGameEvent last, double delay)
    {
        var wait = last.StartTS - ExtensionsBase.CurrentTime();
        return wait > 0 ? wait <= LongestWait : last.TimeLeft >= -delay;
    }

    DataGameEvent? NewEvent(DataGameEvents events)
    {
        List<DataGameEvent> all = [.. events.Items.OfType<DataGameEvent>()];
        foreach (var former in all) former.Reset();
        return all.FindAll(IsOfUse).PickByWeight(candidate => candidate.Reference?.weight ?? 0);
    }
}
