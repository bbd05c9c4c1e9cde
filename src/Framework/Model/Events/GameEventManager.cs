namespace Vrex;

/// <summary>Lets one special day follow another, each drawn by its weight.</summary>
public class GameEventManager
{
    DataGameEvents? DataEvents => field ??= ExtensionsBase.GetDatas<DataGameEvents>(ReferenceType.GameEvents);

    public DataGameEvent? Current { get => DataEvents?.Current; set => DataEvents?.Current = value; }

    /// <summary>Begins a new day, unless one is on or the pause after it is not over.</summary>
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
