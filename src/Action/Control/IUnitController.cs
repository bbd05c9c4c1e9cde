namespace Vrex;

/// <summary>Steers one unit. Brains, weapons, animation and games reach a unit through it.</summary>
public interface IUnitController : ISender, ISubscriber
{
    /// <summary>Metres a second.</summary>
    float Speed { get; set; }
    IAI? AI { get; set; }
    bool Enabled { get; set; }

    /// <summary>It is the unit of the player at this screen.</summary>
    bool IsMine { get; set; }
    Transform Transform { get; }
    string Name { get; }
    IWeaponSwitcher? WeaponSwitcher { get; }
    int Team { get; }
    ISettingsContainer SettingsContainer { get; }

    /// <summary>Along the axes of the world, as shares of the unit's speed. Only the player's own unit reads them as its camera sees them.</summary>
    void SetAxis(float x, float z);
    void AddSubscriberToWeapons(ISubscriber subscriber);
}
