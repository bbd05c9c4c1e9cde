namespace Vrex;

/// <summary>Shows the player the arc that a projectile will take, while the trigger is held.</summary>
public class LocalLine : MonoBehaviourBase, ISubscriber
{
    /// <summary>The weapon whose arc is shown. By default the one above this object.</summary>
    public WeaponBehavior? weapon;

    public string Description { get => "[Weapon]"; set { } }

    Polyline Line => field ??= Object.GetOrAdd<Polyline>();

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.WeaponUsed || (message == Message.Button && parameters.Get<ButtonMode>(0) is ButtonMode.Up or ButtonMode.Lost)) Line.Points.Clear();
        if (message != Message.WeaponPrepared || parameters.Get<Vector3[]>(0) is not { } arc || weapon?.Holder is not { IsMine: true }) return;
        Line.Points.Clear();
        Line.Points.AddRange(arc);
    }

    protected override void OnFirstFrame()
    {
        weapon ??= Object.GetAbove<WeaponBehavior>();
        weapon?.AddSubscriber(this);
        weapon?.AddSubscriberToWeapon(this);
    }
}
