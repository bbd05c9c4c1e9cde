namespace Vrex;

/// <summary>Fires shots at a rate.</summary>
public interface IWeapon
{
    void Use();

    /// <summary>The wait for the next shot begins now.</summary>
    void UpdateTimer();
}

/// <summary>One step of a shot.</summary>
public interface IWeaponAction
{
    void Execute();
}

/// <summary>How a weapon reaches its target.</summary>
public enum WeaponType { Melee = 0, Ray = 1, Shell = 2, Grenader = 3, Spawner = 4 }
