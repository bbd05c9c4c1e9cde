namespace Vrex;

/// <summary>Makes a unit's capsule low while it crouches.</summary>
public class CapsuleController : DescribedBehaviour, ISubscriber
{
    public float normalHeight = 1.8f, crouchHeight = 0.9f, normalCenterY = 0.9f, crouchCenterY = 0.45f;

    /// <summary>The capsule on its own object, unless told.</summary>
    public Collider? collider;

    /// <summary>Whether nothing hangs so low above it that it would stand in that.</summary>
    public bool HasHeadroom => !PhysicsWorld.Raycast(new(Transform.Position, Vector3.UnitY), normalHeight, out _, UnitLayers.Level);

    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.AnimationRequest || parameters.Get<AnimationType>(0) != AnimationType.Crouch) return;
        collider ??= Get<Collider>();
        var crouches = parameters.Get<bool>(0);
        collider?.Height = crouches ? crouchHeight : normalHeight;
        collider?.Centre = Vector3.UnitY * (crouches ? crouchCenterY : normalCenterY);
    }

    /// <summary>The handler looks for it too, since a figure may stand in the base long before it gets one.</summary>
    protected override void OnFirstFrame() => Get<IAnimatorHandler>()?.AddSubscriber(this);
}
