namespace Vrex;

/// <summary>A unit's place in a match on this machine. It gets it from <see cref="LocalConnector"/>, or from its scene.</summary>
public class LocalSync : Component, ISync, IPlayerData
{
    static int lastViewID;

    public int Team { get; set; }
    public string nickName = "";

    /// <summary>A turret or a dummy can be hit, but is on no score board and is nobody's frag.</summary>
    public bool isPlayer;

    static LocalSync() => Game.Resetting += () => lastViewID = 0;

    public bool IsLocal => true;
    public bool IsMine => Get<IUnitController>()?.IsMine == true;

    /// <summary>Never 0, which is what a unit without one reads as.</summary>
    public int ViewID => field == 0 ? field = ++lastViewID : field;
    public string NickName => nickName == "" ? Object.Name : nickName;

    /// <summary>Of the one in hand. A result knows only three kinds: all that is neither pistol nor shotgun counts as a rifle.</summary>
    public WeaponName Weapon => (Get<IWeaponSwitcher>()?.CurrentWeapon?.WeaponData as WeaponSettings)?.weaponClass switch
    {
        WeaponClass.HandGun => WeaponName.Pistol,
        WeaponClass.Shotgun => WeaponName.Shotgun,
        _ => WeaponName.Rifle,
    };

    public void Suicide()
    {
        if (Get<IHitPointsSystem>() is { IsDead: false, HitPoints: var left } unit) unit.Damage(HitPointsSystem.Nobody, (int)ColliderType.None, left.current - left.min + 1);
    }

    protected override void OnFirstFrame()
    {
        if (Get<INetPlayer>() is { } player) (ActionServices.Connector as LocalConnector)?.Register(player);
    }

    protected override void OnDestroyed() => (ActionServices.Connector as LocalConnector)?.Unregister(ViewID);
}
