namespace Vrex;

/// <summary>Levels in the order in which they are played. After the last one, some of them are repeated endlessly.</summary>
public class ReferenceLevels : ReferenceList<ReferenceLevel>
{
    /// <summary>Index of the first level to repeat. The last level of the list is never repeated.</summary>
    public int startCycle = 20;

    /// <summary>Returns the next level after the given number of finished levels. Null if the list is too short to repeat levels.</summary>
    public ReferenceLevel? LevelAfter(long finished)
    {
        if (finished < items.Count) return items.ElementAtOrDefault((int)finished);
        var cycle = items.Count - startCycle - 1;
        return cycle > 0 ? items[startCycle + (int)(finished % cycle)] : null;
    }

    /// <summary>Creates a level with the next number, whatever the dictionary says. Its stage still has to be chosen.</summary>
    public override IReference? CreateItem(Dictionary<string, object?> dictionary)
    {
        if (base.CreateItem(dictionary) is not ReferenceLevel level) return null;
        level.Order = items.Count;
        level.id = $"levels.{level.Order}";
        level.Prefab = "";
        return level;
    }
}
