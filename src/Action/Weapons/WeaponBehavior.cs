namespace Vrex;

/// <summary>A weapon, as its unit and the screens see it.</summary>
public interface IWeaponBehaviour : ISender, ISubscriber, ITeam
{
    IWeaponData? WeaponData { get; set; }
    ISettingsContainer SettingsContainer { get; }

    /// <summary>Who is credited with its hits.</summary>
    int PerformerId { get; set; }

    void SetParent(Transform? parent, bool worldPositionStays);

    /// <summary>Lets it hear of shots, hits and ammunition.</summary>
    void AddSubscriberToWeapon(ISubscriber subscriber);

    /// <summary>Fills the magazine and ends a reload.</summary>
    void Refresh();
    void SetActive(bool active);
}
