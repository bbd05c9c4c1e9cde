namespace Vrex;

/// <summary>Sits on a weapon, and tells referee and screen of each shot that the player fires with it.</summary>
public class ShotReporter : DescribedBehaviour, ISubscriber
{
    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.WeaponUsed || Get<WeaponBehavior>()?.Holder is not { IsMine: true }) return;
        (ActionServices.Master as LocalMaster)?.CountShot();
        ExtensionsBase.Reaction(StaticType.UI, Message.Shot);
    }

    protected override void OnCreated() => Get<WeaponBehavior>()?.AddSubscriber(this);
}
