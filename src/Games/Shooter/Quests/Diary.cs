namespace Vrex.QUESTS;

/// <summary>The ids of the quests that the player knows, follows and has done. Nothing of it is saved.</summary>
public class Diary : IDiary
{
    public List<int> Available { get; } = [];
    public List<int> Current { get; } = [];
    public List<int> Completed { get; } = [];

    /// <summary>Follows the quest, or stops following it. Either way it is known from now on.</summary>
    public void Switch(int id)
    {
        if (!Available.Contains(id)) Available.Add(id);
        if (!Current.Remove(id)) Current.Add(id);
    }

    /// <summary>A quest that is done twice is listed twice.</summary>
    public void Complete(int id)
    {
        Available.Remove(id);
        Current.Remove(id);
        Completed.Add(id);
    }
}

/// <summary>Marks what keeps a player's quests.</summary>
public interface IDiary;
