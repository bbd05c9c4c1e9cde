namespace Vrex;

/// <summary>A counter, or a number that can be tuned from afar, such as "longs.ads.freq".</summary>
public class ReferenceLong : ReferenceBase
{
    [Saved] public long defaultValue;

    /// <summary>The key of a text in which {0} stands for the value and {1} for the upper bound.</summary>
    public string description = "";

    /// <summary>The upper bound, if it is greater than 0.</summary>
    public long maxValue = -1;

    public ReferenceLong() => type = ReferenceType.Longs;
}

/// <summary>All whole numbers that the game keeps.</summary>
public class ReferenceLongs : ReferenceList<ReferenceLong>;
