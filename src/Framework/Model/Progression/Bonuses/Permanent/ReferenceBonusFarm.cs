namespace Vrex;

/// <summary>An upgrade that may belong to one plot of land, and whose grades may be worked out while the game runs.</summary>
public class ReferenceBonusFarm : ReferencePermanentBonus
{
    /// <summary>Whether its table moves on with the grade, so that the length of it says nothing of what is left to buy.</summary>
    public bool dynamic;

    /// <summary>The number of its plot; -1 for none.</summary>
    public int slotGroup = -1;

    public bool SlotAttachment => slotGroup >= 0;
}
