namespace Vrex;

/// <summary>The primary weapons that the player takes into battle, in their order.</summary>
public interface IStackController : IStatic
{
    /// <summary>As it was chosen in the lobby, one element a slot.</summary>
    List<StackItem> StackBase { get; }

    /// <summary>The first slot that holds the weapon, or -1.</summary>
    int GetSlotID(int weaponID);
}

/// <summary>One slot of the stack; -1 is an empty one.</summary>
public class StackItem(int weaponId = -1)
{
    public int weaponId = weaponId;
    public float weaponCharge = 1;
}
