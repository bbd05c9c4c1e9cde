namespace Vrex;

/// <summary>The ranks, from the first. Where only two or three are given, the others follow from them.</summary>
public class ReferenceRanks : ReferenceList<ReferenceRank>
{
    const int Full = 100;

    /// <summary>How much more each generated rank costs than the one before.</summary>
    public double coeff = 1.1;

    /// <summary>Taken off the cost of every rank but the first once all are generated.</summary>
    public int startError;

    /// <summary>Generates the ranks that are missing.</summary>
    public void Complete()
    {
        if (items.Count is not (2 or 3)) return;
        var all = new List<ReferenceRank>(items);
        while (all.Count < Full) all.Add(all[^1].Next(coeff));
        foreach (var rank in all.Skip(1)) rank.exp -= startError;
        Save([.. all]);
    }
}
