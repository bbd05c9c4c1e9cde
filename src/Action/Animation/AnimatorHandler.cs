namespace Vrex;

/// <summary>Turns the buttons and axes of a unit's controller into animations. It also makes the unit jump, and keeps it on the ground.</summary>
public class AnimatorHandler : SteeredAnimatorHandler
{
    /// <summary>Metres above the feet at which the ray starts that looks for the ground.</summary>
    const float RayStart = 1;

    /// <summary>Length in metres of the ray that looks for the ground.</summary>
    const float RayLength = 5;

    /// <summary>Metres from the start of the ray within which the unit stands on the ground.</summary>
    const float Standing = 1.2f;

    const float PressFactor = 1.2f, LandingSeconds = 0.05f;

    /// <summary>Metres per physics step below which a rise or a fall was stopped by something.</summary>
    const float Stuck = 0.005f;

    const int NoJump = -1, TakingOff = 0, Falling = 1, Landing = 2;

    static readonly object?[] holdingFire = [AnimationType.Shoot, 0], firing = [AnimationType.Shoot, 1];

    /// <summary>Layers that count as ground. By default "Default" and "Terrain".</summary>
    public LayerMask jumpMask;

    /// <summary>Force that lifts the unit in a jump, and height of the jump in metres.</summary>
    public float jumpForce = 250, jumpHeight = 1.5f;

    /// <summary>How <see cref="jumpForce"/> is applied to the body.</summary>
    public ForceKind jumpMode = ForceKind.Impulse;

    Body? rigidbody;
    Routine? jumpRoutine, shootRoutine;
    float currentSpeed;
    bool rises, crouch;

    bool IsOnGround => PhysicsWorld.Raycast(new(Transform.Position + Vector3.UnitY * RayStart, -Vector3.UnitY), RayLength, out var hit, jumpMask) && hit.Distance <= Standing;
    bool CanStandUp => Get<CapsuleController>() is not { HasHeadroom: false };

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            case Message.Button when parameters.IsButton(ButtonKey.Jump) && jumpRoutine is not { IsRunning: true }: jumpRoutine = StartRoutine(Jump()); break;
            case Message.Button when parameters.IsButton(ButtonKey.Sit) && (!crouch || CanStandUp): Crouch(!crouch); break;
            case Message.WeaponUsed:
                shootRoutine?.Stop();
                shootRoutine = StartRoutine(Shoot());
                break;
            case Message.Destroy: Request(AnimationType.Death); break;
            case Message.Respawn when crouch: Crouch(false); break;
            case Message.AnimationRequest: Event(message, parameters); break;
            case Message.SpeedChanged: currentSpeed = (int)parameters.Get<SpeedState>(0); break;
        }
    }

    protected override void OnFirstFrame()
    {
        rigidbody = Get<Body>();
        if (jumpMask == LayerMask.None) jumpMask = LayerMask.Of("Default", "Terrain");
    }

    /// <summary>
    /// Pushes the unit up in a jump, and down while it is in the air. The push is added to the velocity that the controller
    /// sets in the same step.
    /// </summary>
    protected override void OnPhysics()
    {
        SendMovement(axis, Math.Min(axis.Length(), 1) * currentSpeed);
        if (rises) rigidbody?.ApplyForce(Vector3.UnitY * jumpForce, jumpMode);
        else if (!IsOnGround) rigidbody?.ApplyForce(-Vector3.UnitY * jumpForce * PressFactor, jumpMode);
    }

    protected override void OnDisabled() => rises = false;

    void Crouch(bool down)
    {
        crouch = down;
        Request(AnimationType.Crouch, down);
    }

    IEnumerator<Wait> Shoot()
    {
        Event(Message.AnimationRequest, holdingFire);
        yield return Wait.FrameEnd;
        Event(Message.AnimationRequest, firing);
        yield return Wait.FrameEnd;
        Event(Message.AnimationRequest, holdingFire);
    }

    /// <summary>Runs a jump. A roof ends the rise, and an edge that the ground ray misses ends the fall.</summary>
    IEnumerator<Wait> Jump()
    {
        Request(AnimationType.Jump, TakingOff);
        yield return Wait.NextFrame;
        rises = true;
        yield return Wait.PhysicsStep;
        var top = Transform.Position.Y + jumpHeight - (rigidbody?.Velocity.Y ?? 0) * Clock.PhysicsStep;
        for (var before = float.NegativeInfinity; Height < top && Height > before + Stuck;)
        {
            before = Height;
            yield return Wait.PhysicsStep;
        }
        rises = false;
        Request(AnimationType.Jump, Falling);
        for (var before = float.PositiveInfinity; !IsOnGround && Height < before - Stuck;)
        {
            before = Height;
            yield return Wait.PhysicsStep;
        }
        Request(AnimationType.Jump, Landing);
        yield return Wait.Seconds(LandingSeconds);
        Request(AnimationType.Jump, NoJump);
    }

    float Height => Transform.Position.Y;
}
