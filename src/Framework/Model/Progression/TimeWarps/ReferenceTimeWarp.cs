namespace Vrex;

/// <summary>A jump in time: the player gets at once what a stretch of play would earn.</summary>
public class ReferenceTimeWarp : Reference
{
    public ReferencePriceResource price = new();
    public ReferenceRewardEarning reward = new();

    /// <summary>The key of a text.</summary>
    public string description = "timeWarps.common.description";

    public ReferenceTimeWarp() => type = ReferenceType.TimeWarps;
}

/// <summary>All jumps in time that the game sells.</summary>
public class ReferenceTimeWarps : ReferenceList<ReferenceTimeWarp>;
