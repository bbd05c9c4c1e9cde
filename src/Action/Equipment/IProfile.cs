namespace Vrex;

/// <summary>What the player has earned and chosen to wear, in a game that has equipment.</summary>
public interface IProfile : IStatic
{
    /// <summary>How many weapons he takes into a battle.</summary>
    int Slots { get; }
    int Expa { get; set; }
    int Credits { get; set; }
    string Login { get; set; }

    void AddExpa(int delta);
    int GetWeaponIdInSlot(WeaponSlot slot);

    /// <summary>Whether it is in any slot.</summary>
    bool ItemUsed(int itemID);
    int GetItemIdInSlot(CustomizeType type);
    void SetItemIdToSlot(CustomizeType type, int id);
}
