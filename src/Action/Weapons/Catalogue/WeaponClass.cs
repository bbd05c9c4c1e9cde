namespace Vrex;

/// <summary>Class of a weapon. It decides how a character holds the weapon and where the model is mounted.</summary>
public enum WeaponClass
{
    None = 0,
    AssaultRifle = 1,
    MachineGun = 2,
    Rifle = 3,
    RocketLauncher = 4,
    Shotgun = 5,
    SniperRifle = 6,
    Grenade = 7,
    Turret = 8,
    HandGun = 9,
    Melee = 10,
}
