namespace Vrex;

/// <summary>What the player has earned and chosen to wear, in a game that has equipment.</summary>
public interface IProfile : IStatic
{
    int Credits { get; set; }

    int GetWeaponIdInSlot(WeaponSlot slot);
    int GetItemIdInSlot(CustomizeType type);
    void SetItemIdToSlot(CustomizeType type, int id);
    void AddExpa(int delta);
}
