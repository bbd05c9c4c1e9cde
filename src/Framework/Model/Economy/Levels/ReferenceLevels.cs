namespace Vrex;

/// <summary>The levels in the order in which they are played. After the last one a part of them comes again for ever.</summary>
public class ReferenceLevels : ReferenceList<ReferenceLevel>
{
    /// <summary>The position of the first level that comes again. The last level of the list does not.</summary>
    public int startCycle = 20;

    /// <summary>The level played by someone who has finished that many, or none where too few can come again.</summary>
    public ReferenceLevel? After(long finished)
    {
        if (finished < items.Count) return items.ElementAtOrDefault((int)finished);
        var cycle = items.Count - startCycle - 1;
        return cycle > 0 ? items[startCycle + (int)(finished % cycle)] : null;
    }

    /// <summary>The new level goes to the end of the list, whatever its number was. Its stage is still to be chosen.</summary>
    public override IReference? CreateItem(Dictionary<string, object?> dictionary)
    {
        if (base.CreateItem(dictionary) is not ReferenceLevel level) return null;
        level.Order = items.Count;
        level.id = $"levels.{level.Order}";
        level.Prefab = "";
        return level;
    }
}
