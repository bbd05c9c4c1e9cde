namespace Vrex;

/// <summary>Holds a unit's weapons, one of them in hand.</summary>
public interface IWeaponSwitcher : ISubscriber
{
    bool IsMine { get; }
    IWeaponBehaviour? CurrentWeapon { get; }

    /// <summary>Takes it in hand, unless the inventory refuses.</summary>
    bool GetWeapon(SceneObject weapon, bool dropCurrent);
}
