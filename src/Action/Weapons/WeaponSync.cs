namespace Vrex;

/// <summary>Shows the weapon and the shots of a unit that another participant simulates.</summary>
public interface IWeaponSync : ISubscriber
{
    void Attack();
    void SetWeaponId(int id);
}
