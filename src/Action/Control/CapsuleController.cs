namespace Vrex;

/// <summary>Lowers the capsule collider of a unit while the unit crouches.</summary>
public class CapsuleController : DescribedBehaviour, ISubscriber
{
    /// <summary>Height of the capsule in metres while the unit stands and while it crouches.</summary>
    public float normalHeight = 1.8f, crouchHeight = 0.9f;

    /// <summary>Height of the capsule's centre above the feet in metres, while the unit stands and while it crouches.</summary>
    public float normalCenterY = 0.9f, crouchCenterY = 0.45f;

    /// <summary>The capsule to lower. By default the one on the component's own object.</summary>
    public Collider? collider;

    /// <summary>Whether there is enough room above the unit to stand up.</summary>
    public bool HasHeadroom => !PhysicsWorld.Raycast(new(Transform.Position, Vector3.UnitY), normalHeight, out _, UnitLayers.Level);

    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.AnimationRequest || parameters.Get<AnimationType>(0) != AnimationType.Crouch) return;
        collider ??= Get<Collider>();
        var crouches = parameters.Get<bool>(0);
        collider?.Height = crouches ? crouchHeight : normalHeight;
        collider?.Centre = Vector3.UnitY * (crouches ? crouchCenterY : normalCenterY);
    }

    /// <summary>Subscribes to the animator handler. The handler looks for this component, too, since a character may get its handler much later.</summary>
    protected override void OnFirstFrame() => Get<IAnimatorHandler>()?.AddSubscriber(this);
}
