namespace Vrex;

/// <summary>Controller of a first-person unit. It walks relative to its view, jumps and crouches.</summary>
public class FPController : PController
{
    const float CrouchHeight = 1, FullHeight = 2;

    /// <summary>Upward speed of a jump in metres per second.</summary>
    public float jump = 100;

    /// <summary>Capsule that moves the unit through the level.</summary>
    public KinematicCapsule? character;

    /// <summary>Object whose forward direction is "ahead" for the player.</summary>
    public Transform? direction;

    public JumpState JumpState { get; private set; } = JumpState.Land;

    /// <summary>Whether the unit crouches. It can't stand up under a low ceiling.</summary>
    public bool IsCrouching
    {
        get => character?.Height == CrouchHeight;
        set
        {
            if (value || character?.HasRoomFor(FullHeight) == true) character?.Height = value ? CrouchHeight : FullHeight;
        }
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.Button when parameters.IsButton(ButtonKey.Sit): IsCrouching = !IsCrouching; break;
            case Message.Button when parameters.IsButton(ButtonKey.Jump): JumpState = JumpState.Start; break;
            case Message.Axis or Message.Destroy or Message.Respawn: base.Reaction(message, parameters); break;
            case Message.ModelInstantiated when IsMine: BindWeapon(); break;
        }
    }

    public override void CalculateMovement()
    {
        if (!IsMine || direction == null || axis == Vector3.Zero) base.CalculateMovement();
        else movement = Vector3.Transform(Vector3.Normalize(axis) * Speed, direction.Rotation) with { Y = 0 };
    }

    public override void Move(float deltaTime)
    {
        CalculateMovement();
        character?.Walk(movement * deltaTime, deltaTime);
    }

    /// <summary>Moves the unit one step on in its jump. It rises evenly while its fall gets faster, which makes an arc.</summary>
    public void Jump(float deltaTime)
    {
        if (character == null) return;
        if (JumpState == JumpState.Air && character.IsGrounded) JumpState = JumpState.Land;
        if (JumpState == JumpState.Land) return;
        character.Move(Vector3.UnitY * jump * deltaTime);
        if (!character.IsGrounded) JumpState = JumpState.Air;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Get<ModelSwitcher>()?.AddSubscriber(this);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (character == null || direction == null)
        {
            Log.Error(character == null ? "SET rigidbody!!!" : "SET direction!!!", this);
            ResetSender();
            Enabled = false;
        }
        else if (IsMine)
        {
            SetControlled(true);
            Get<IHitPointsSystem>()?.AddSubscriber(this);
        }
    }

    protected override void OnPhysics()
    {
        Move(Clock.PhysicsStep);
        Jump(Clock.PhysicsStep);
    }

    void BindWeapon()
    {
        if (Object.GetBelow<IWeaponBehaviour>() is not { } weapon) return;
        ExtensionsBase.AddSubscriber(StaticType.Input, weapon);
        ExtensionsBase.AddSubscriber(StaticType.UI, weapon);
        if (NetPlayer?.Sync is { } sync) weapon.PerformerId = sync.ViewID;
    }
}

/// <summary>Phase of a jump.</summary>
public enum JumpState { None = -1, Start = 0, Air = 1, Land = 2 }
