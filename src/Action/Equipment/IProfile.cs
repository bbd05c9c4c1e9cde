namespace Vrex;

/// <summary>What the player has earned and equipped, in a game with equipment.</summary>
public interface IProfile : IStatic
{
    /// <summary>Number of weapons that the player takes into a battle.</summary>
    int Slots { get; }

    /// <summary>Experience points of the player.</summary>
    int Expa { get; set; }
    int Credits { get; set; }
    string Login { get; set; }

    void AddExpa(int delta);
    int GetWeaponIdInSlot(WeaponSlot slot);

    /// <summary>Whether the item is in any slot.</summary>
    bool ItemUsed(int itemID);
    int GetItemIdInSlot(CustomizeType type);
    void SetItemIdToSlot(CustomizeType type, int id);
}
