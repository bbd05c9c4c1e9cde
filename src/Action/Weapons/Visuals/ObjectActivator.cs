namespace Vrex;

/// <summary>Shows its object while a weapon's trigger is held.</summary>
public class ObjectActivator : MonoBehaviourBase, ISubscriber
{
    /// <summary>The weapon whose trigger shows the object.</summary>
    public WeaponBehavior? weaponBehavior;

    public string Description { get => Object.Name; set => Object.Name = value; }

    public void Enable(bool shown) => Object.Active = shown;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Button && parameters.Get<ButtonKey>(0) == ButtonKey.Fire1) Enable(parameters.Get<ButtonMode>(0) is ButtonMode.Down or ButtonMode.Press);
    }

    protected override void OnFirstFrame()
    {
        weaponBehavior?.AddSubscriber(this);
        Enable(false);
    }
}
