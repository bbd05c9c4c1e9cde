namespace Vrex;

/// <summary>Base of the components that tell a unit's <see cref="AnimatorSystemBase"/> what the unit does.</summary>
public abstract class AnimatorHandlerBase : SenderBehaviour, IAnimatorHandler
{
    // The last message is sent again if nothing has changed, so that a steady frame leaves no garbage.
    object?[] movement = [], aiming = [];

    /// <summary>Sets the sender whose messages are turned into animations. The base class does nothing.</summary>
    public virtual void SetSender(ISender? sender) { }

    /// <summary>Sets the net player whose movement and aim are shown. The base class does nothing.</summary>
    public virtual void SetPlayer(INetPlayer player) { }
    public abstract void Reaction(Message message, object?[] parameters);

    protected override void OnCreated() => AddSubscriber(Get<CapsuleController>());

    protected void Request(AnimationType type, params object?[] values) => Event(Message.AnimationRequest, [type, .. values]);

    protected void SendMovement(Vector3 direction, float speed) =>
        Event(Message.Movement, movement is [Vector3 way, float pace] && (way, pace) == (direction, speed) ? movement : movement = [direction, speed]);

    protected void SendAiming(Vector3 point) => Event(Message.Aiming, aiming is [Vector3 last] && last == point ? aiming : aiming = [point]);
}

/// <summary>Base of the handlers for a unit that is controlled with buttons and axes.</summary>
public abstract class SteeredAnimatorHandler : AnimatorHandlerBase
{
    /// <summary>Key with which the unit changes its stance.</summary>
    public ButtonKey stanceKey = ButtonKey.Tab;

    /// <summary>Direction of movement that the input asks for, along x and z.</summary>
    protected Vector3 axis;

    AnimationState state;

    public override string Description => $"[AnimatorHangler] {Object.Name}";

    /// <summary>
    /// Whether the unit has a grenade that is ready. Also true without a <see cref="WeaponSwitcher"/>. A grenade passes its key on before
    /// it is thrown, so it is still ready when the handler hears of the key.
    /// </summary>
    bool CanThrow => Get<WeaponSwitcher>()?.Sidearms.Any(static sidearm => sidearm is { keyShoot: ButtonKey.Grenade, Weapon.CanUse: true }) ?? true;

    public override void SetSender(ISender? sender) => sender?.AddSubscriber(this);

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.Axis: axis = new(parameters.GetAxis(Axis.Horizontal) ?? axis.X, 0, parameters.GetAxis(Axis.Vertical) ?? axis.Z); break;
            case Message.Hit: Request(AnimationType.Hit); break;
            case Message.Button when parameters.IsButton(ButtonKey.Grenade) && CanThrow: Request(AnimationType.Grenade, 1); break;
            case Message.Button when parameters.IsButton(ButtonKey.Grenade, ButtonMode.Up): Request(AnimationType.Grenade, 0); break;
            case Message.Button when parameters.IsButton(stanceKey):
                state = state == AnimationState.Normal ? AnimationState.Guard : AnimationState.Normal;
                Request(AnimationType.State, (int)state);
                break;
        }
    }
}

/// <summary>Stance of a soldier.</summary>
public enum AnimationState { Normal = 0, Guard = 1 }
