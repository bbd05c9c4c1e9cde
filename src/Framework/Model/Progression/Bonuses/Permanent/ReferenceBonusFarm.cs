namespace Vrex;

/// <summary>Permanent bonus for a farm, or for a single plot of it. Its grades may be calculated while the game is running.</summary>
public class ReferenceBonusFarm : ReferencePermanentBonus
{
    /// <summary>Whether the grades are calculated while the game is running. Their number then does not tell how many are left to buy.</summary>
    public bool dynamic;

    /// <summary>Number of the plot to which the bonus belongs; -1 if it belongs to none.</summary>
    public int slotGroup = -1;

    /// <summary>Whether the bonus belongs to a single plot.</summary>
    public bool SlotAttachment => slotGroup >= 0;
}
