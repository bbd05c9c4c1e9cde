namespace Vrex.QUESTS;

/// <summary>Ids of the quests that the player knows, follows and has completed. Not saved.</summary>
public class Diary : IDiary
{
    /// <summary>Ids of the known quests that are not completed.</summary>
    public List<int> Available { get; } = [];

    /// <summary>Ids of the quests that the player follows.</summary>
    public List<int> Current { get; } = [];

    public List<int> Completed { get; } = [];

    /// <summary>Starts following the quest, or stops if it is followed already. Adds the quest to the known ones.</summary>
    public void Switch(int id)
    {
        if (!Available.Contains(id)) Available.Add(id);
        if (!Current.Remove(id)) Current.Add(id);
    }

    /// <summary>Marks the quest as completed. A quest completed twice is listed twice.</summary>
    public void Complete(int id)
    {
        Available.Remove(id);
        Current.Remove(id);
        Completed.Add(id);
    }
}

/// <summary>Marker for a diary of quests.</summary>
public interface IDiary;
