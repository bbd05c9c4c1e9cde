namespace Vrex;

/// <summary>Controls one unit. AI, weapons, animation and games reach a unit through its controller.</summary>
public interface IUnitController : ISender, ISubscriber
{
    /// <summary>Speed in metres per second.</summary>
    float Speed { get; set; }
    IAI? AI { get; set; }
    bool Enabled { get; set; }

    /// <summary>Whether the player on this computer controls the unit.</summary>
    bool IsMine { get; set; }
    Transform Transform { get; }
    string Name { get; }
    IWeaponSwitcher? WeaponSwitcher { get; }
    int Team { get; }
    ISettingsContainer SettingsContainer { get; }

    /// <summary>
    /// Sets the direction of movement along the axes of the world, as shares of the unit's speed. For the player's own unit
    /// they are relative to the camera.
    /// </summary>
    void SetAxis(float x, float z);

    /// <summary>Subscribes a receiver to the shots, hits and ammunition of all weapons of the unit.</summary>
    void AddSubscriberToWeapons(ISubscriber subscriber);
}
