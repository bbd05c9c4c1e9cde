namespace Vrex;

/// <summary>Shows its object only while the weapon has a shot in its magazine, such as a missile in its tube.</summary>
public class LoadedAmmoVisual : DescribedBehaviour, ISubscriber
{
    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.UpdateAmmo && parameters.Get<Settings>(0) is { } settings) Object.Active = settings.ValueOf(SettingName.Cage) > 0;
    }

    protected override void OnFirstFrame() => Object.GetAbove<WeaponBehavior>()?.AddSubscriberToWeapon(this);
}
