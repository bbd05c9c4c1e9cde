namespace Vrex;

/// <summary>What the player has earned and equipped, in a game with equipment.</summary>
public interface IProfile : IStatic
{
    /// <summary>Number of weapons that the player takes into a battle.</summary>
    int Slots { get; }

    /// <summary>Experience points of the player.</summary>
    int Expa { get; set; }

    /// <summary>Money of the player, spent in the shop.</summary>
    int Credits { get; set; }

    /// <summary>Name of the player.</summary>
    string Login { get; set; }

    /// <summary>Adds experience points.</summary>
    void AddExpa(int delta);

    /// <summary>Returns the id of the weapon in this slot.</summary>
    int GetWeaponIdInSlot(WeaponSlot slot);

    /// <summary>Whether the item is in any slot.</summary>
    bool ItemUsed(int itemID);

    /// <summary>Returns the id of the item that dresses this part of the body.</summary>
    int GetItemIdInSlot(CustomizeType type);
    void SetItemIdToSlot(CustomizeType type, int id);
}
