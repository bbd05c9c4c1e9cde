namespace Vrex;

/// <summary>
/// Reports each shot of the player's weapon to the match and the screen. Plays a click if the player presses the trigger while
/// the weapon reloads. Belongs on the weapon.
/// </summary>
public class ShotReporter : DescribedBehaviour, ISubscriber
{
    public void Reaction(Message message, object?[] parameters)
    {
        if (Get<WeaponBehavior>() is not { Holder.IsMine: true } weapon) return;
        if (message == Message.Button && parameters.IsButton(weapon.keyShoot) && weapon.Weapon.Cooldown) Sounds?.Play((int)BattleSound.Empty);
        if (message != Message.WeaponUsed) return;
        (ActionServices.Master as LocalMaster)?.CountShot();
        SendToUI(Message.Shot);
    }

    protected override void OnCreated() => Get<WeaponBehavior>()?.AddSubscriber(this);
}
