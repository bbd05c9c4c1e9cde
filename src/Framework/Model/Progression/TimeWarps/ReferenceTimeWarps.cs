namespace Vrex;

/// <summary>All jumps in time that the game sells.</summary>
public class ReferenceTimeWarps : ReferenceList<ReferenceTimeWarp>;
