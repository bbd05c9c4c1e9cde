namespace Vrex;

/// <summary>Time warp: gives the player at once what a period of play would earn.</summary>
public class ReferenceTimeWarp : Reference
{
    public ReferencePriceResource price = new();

    /// <summary>Earnings that the player gets.</summary>
    public ReferenceRewardEarning reward = new();

    /// <summary>Text key of the description.</summary>
    public string description = "timeWarps.common.description";

    public ReferenceTimeWarp() => type = ReferenceType.TimeWarps;
}

/// <summary>All time warps that a game sells.</summary>
public class ReferenceTimeWarps : ReferenceList<ReferenceTimeWarp>;
