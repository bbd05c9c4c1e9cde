namespace Vrex;

/// <summary>Sits on a weapon, and tells referee and screen of each shot that the player fires with it. While it reloads, its trigger clicks.</summary>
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
