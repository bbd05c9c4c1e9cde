namespace Vrex;

/// <summary>How far the player is with a quest.</summary>
public class DataQuest : Data
{
    public DataQuest(string id, IReference reference) : base(id, reference) { }

    public DataQuest(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>The present grade; those below it are done.</summary>
    public long Level { get; set; }

    /// <summary>How much of the target is done.</summary>
    public double Amount { get; set; }
}
