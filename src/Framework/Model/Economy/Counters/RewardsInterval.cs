using System.Numerics;

namespace Vrex;

/// <summary>Up to four ranks whose rewards are shown together.</summary>
public class RewardsInterval
{
    const int Size = 4;

    readonly List<IRank> ranks = new(Size);

    /// <returns>Whether there is room for another one.</returns>
    public bool FillRank(IRank rank)
    {
        if (ranks.Count < Size) ranks.Add(rank);
        return ranks.Count < Size;
    }

    /// <summary>The levels of the ranks, and 0 for each that is missing.</summary>
    public Vector4 GetLevels() => new(Level(0), Level(1), Level(2), Level(3));

    float Level(int index) => index < ranks.Count ? ranks[index].Level : 0;
}
