namespace Vrex;

/// <summary>Data of the player on this computer, read from the player's unit.</summary>
public class LocalPlayerData : StaticBehaviour, IPlayerData
{
    public override StaticType StaticType => StaticType.PlayerData;
    public WeaponName Weapon => Unit?.Weapon ?? default;

    static IPlayerData? Unit => (ActionServices.Connector as LocalConnector)?.Players.FirstOrDefault(player => player.IsMine)?.Sync as IPlayerData;

    public void Suicide() => Unit?.Suicide();
}
