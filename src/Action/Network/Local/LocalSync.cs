namespace Vrex;

/// <summary>Network state of a unit in a match on this computer. <see cref="LocalConnector"/> or the scene adds it to a unit.</summary>
public class LocalSync : Component, ISync, IPlayerData
{
    static int lastViewID;

    public int Team { get; set; }
    public string nickName = "";

    /// <summary>Whether the unit is a player. A turret or a dummy can be hit, but isn't on the score board and is nobody's frag.</summary>
    public bool isPlayer;

    static LocalSync() => Game.Resetting += () => lastViewID = 0;

    public bool IsLocal => true;
    public bool IsMine => Get<IUnitController>()?.IsMine == true;

    /// <summary>Network id of the unit. Never 0, since that is what a unit without an id returns.</summary>
    public int ViewID => field == 0 ? field = ++lastViewID : field;
    public string NickName => nickName == "" ? Object.Name : nickName;

    /// <summary>Weapon in hand, for the result. All but pistols and shotguns count as rifles, since a result knows only three kinds.</summary>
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
