namespace Vrex;

/// <summary>How large the board of the merge game can become.</summary>
public class ReferenceSlots : ReferenceList<ReferenceSlot>
{
    public const string Usual = "slots.usual";

    public long maxSlots = 15;

    /// <summary>The most units that can be on the lanes at once.</summary>
    public long maxSpawns = 10;
}
