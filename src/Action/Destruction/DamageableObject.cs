namespace Vrex;

/// <summary>Prop that explodes when it breaks, or kills a unit that touches it.</summary>
public class DamageableObject : DescribedBehaviour, IDamageableObject, IContactListener, ITriggerListener
{
    const int Nobody = -1;

    /// <summary>How the prop does harm.</summary>
    public InteractDamageType damageType;

    /// <summary>Settings of the explosion, or the <c>Speed</c> above which a moving prop kills. By default those on the prop's own object.</summary>
    public SettingsContainer? container;
    public Body? rigidbody;

    float speed;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.Destroy || damageType != InteractDamageType.Explosion) return;
        if (container == null) Log.Error($"'{Object.Name}' settings container is null!!!", this);
        else ActionServices.ExplosionSystem?.Explosion(Nobody, Transform.Position, container.GetSettings(), Spawn.NoTeam);
    }

    public void OnContact(in Contact contact) => CheckCollision(contact.Other);
    public void OnEntered(AnyCollider mine, AnyCollider other) => CheckCollision(other);

    protected override void OnCreated()
    {
        container ??= Get<SettingsContainer>();
        rigidbody ??= Get<Body>();
    }

    /// <summary>Saves the speed of the prop. A contact is reported only after it has slowed the body, so the speed before the step counts.</summary>
    protected override void OnPhysics() => speed = rigidbody?.Velocity.Length() ?? 0;

    bool IsDeadly => damageType switch
    {
        InteractDamageType.StaticCollision => true,
        InteractDamageType.DynamicCollision => container != null && speed > container.GetSetting(SettingName.Speed).current,
        _ => false,
    };

    void CheckCollision(AnyCollider other)
    {
        if (IsDeadly) other.Object.GetAbove<IPlayerData>()?.Suicide();
    }
}

/// <summary>Prop that does harm. It listens for its own destruction.</summary>
public interface IDamageableObject : ISubscriber;

/// <summary>How a prop does harm: by its explosion, by any contact, or by a contact at high speed.</summary>
public enum InteractDamageType { None = 0, Explosion = 1, StaticCollision = 2, DynamicCollision = 3 }
