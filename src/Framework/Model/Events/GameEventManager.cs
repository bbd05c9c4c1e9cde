namespace Vrex;

/// <summary>Starts timed game events one after another, picked at random by weight.</summary>
public class GameEventManager
{
    DataGameEvents? DataEvents => field ??= ExtensionsBase.GetDatas<DataGameEvents>(ReferenceType.GameEvents);

    public DataGameEvent? Current { get => DataEvents?.Current; set => DataEvents?.Current = value; }

    /// <summary>Starts a new event, unless one is running or the pause after the last one is not over.</summary>
    public void Init()
    {
        if (DataEvents is not { Reference: { } records } days || Current?.TimeLeft >= -records.delay) return;
        if (NewEvent(days) is not { } next) return;
        Current = next;
        next.Start();
    }

    static DataGameEvent? NewEvent(DataGameEvents days)
    {
        List<DataGameEvent> all = [.. days.Items.OfType<DataGameEvent>()];
        foreach (var day in all) day.Reset();
        return all.PickByWeight(day => day.Reference?.weight ?? 0);
    }
}
