namespace Vrex;

/// <summary>
/// Reports each shot of the player's weapon to the match and the screen. Plays a click if the player presses the trigger while
/// the weapon reloads. Belongs on the weapon, and on the gun of a turret, whose shots only count for the player's accuracy.
/// </summary>
public class ShotReporter : DescribedBehaviour, ISubscriber
{
    public void Reaction(Message message, object?[] parameters)
    {
        if (Get<WeaponBehavior>() is not { } weapon || ActionServices.Master is not LocalMaster master) return;
        var isShot = message == Message.WeaponUsed;
        if (isShot && weapon.type != WeaponType.Spawner && master.GetPlayerByOwnerID(weapon.PerformerId) is { IsMine: true }) master.CountShot();
        if (weapon.Holder is not { IsMine: true }) return;
        if (message == Message.Button && parameters.IsButton(weapon.keyShoot) && weapon.Weapon.Cooldown) Sounds?.Play((int)BattleSound.Empty);
        if (isShot) SendToUI(Message.Shot);
    }

    protected override void OnCreated() => Get<WeaponBehavior>()?.AddSubscriber(this);
}
