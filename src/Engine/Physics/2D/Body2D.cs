using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Joints;
using SolverBody = nkast.Aether.Physics2D.Dynamics.Body;

namespace Engine;

public enum BodyKind2D
{
    /// <summary>Falls, pushes and is pushed.</summary>
    Dynamic,

    /// <summary>Keeps its velocity and spin whatever it meets. While it has none it goes where its parent goes.</summary>
    Kinematic,
}

/// <summary>
/// Moves its object in the plane of x and y, with the <see cref="Collider2D"/>s on and below it. The depth stays
/// the game's. Switched off, it stands still and its colliders meet nothing.
/// </summary>
public sealed class Body2D : Component
{
    const float LeastMass = 0.001f;

    SolverBody? solved;
    WheelJoint? rail;
    Vector2 velocity;
    float spin;
    bool unweighed, goesToSleep;

    public Body2D() => Interpolation = new(this);

    public BodyKind2D Kind { get; set; }

    public float Mass
    {
        get;
        set
        {
            if (!Allows(value, "mass")) return;
            field = Math.Max(value, LeastMass);
            unweighed = true;
        }
    } = 1;

    /// <summary>The share of its speed that it loses in a second, at first.</summary>
    public float Drag { get; set => field = Allows(value, "drag") ? Math.Max(value, 0) : field; }

    /// <summary>The same for its spin.</summary>
    public float SpinDrag { get; set => field = Allows(value, "spin drag") ? Math.Max(value, 0) : field; }

    /// <summary>At 1 it falls as on earth, at 0 not at all.</summary>
    public float GravityScale
    {
        get;
        set
        {
            if (value == field || !Allows(value, "gravity scale")) return;
            field = value;
            Wake();
        }
    } = 1;

    /// <summary>It does not turn, and has no spin.</summary>
    public bool Upright { get; set; }

    /// <summary>It moves only up and down.</summary>
    public bool HoldsX { get; set; }

    /// <summary>Between the physics steps it is shown on its way, up to one step behind its true place.</summary>
    public bool Smooth { get; set; } = true;

    /// <summary>It stops at other free bodies in the middle of a step, as every body does at fixed and driven ones.</summary>
    public bool Fast { get; set; }

    /// <summary>Metres a second; the solver allows 100.</summary>
    public Vector2 Velocity
    {
        get => velocity;
        set
        {
            if (!FiniteCheck.Validate(new Vector3(value, 0), "velocity", this)) return;
            velocity = value;
            if (value != Vector2.Zero) Wake();
        }
    }

    /// <summary>Degrees a second, against the clock.</summary>
    public float AngularVelocity
    {
        get => spin;
        set
        {
            if (!Allows(value, "spin")) return;
            spin = value;
            if (value != 0) Wake();
        }
    }

    public bool IsAsleep => goesToSleep || solved is { Awake: false };

    internal BodyInterpolation2D Interpolation { get; }
    internal SolverBody Raw => solved!;

    /// <summary>What it had when the last step began, before anything stopped it.</summary>
    internal Vector2 VelocityBefore { get; private set; }

    /// <summary>A blow: it changes the velocity of a free body at once, the less the heavier that is.</summary>
    public void ApplyImpulse(Vector2 impulse)
    {
        if (Kind == BodyKind2D.Dynamic) Velocity += impulse / Mass;
    }

    /// <summary>Rests where it is, even in the air, until it is woken, pushed or hit.</summary>
    public void Sleep()
    {
        velocity = Vector2.Zero;
        spin = 0;
        goesToSleep = true;
    }

    public void Wake()
    {
        goesToSleep = false;
        solved?.Awake = true;
    }

    /// <summary>Whether it touched or overlapped something on one of these layers in the last step.</summary>
    public bool Touches(LayerMask layers) => IsOn && PhysicsSolver2D.Current.ContactTracker.Touches(Object, layers.Bits);

    protected override void OnEnabled()
    {
        Interpolation.Begin();
        solved = PhysicsSolver2D.Current.Add(this);
        unweighed = true;
    }

    protected override void OnDisabled()
    {
        while (Raw.FixtureList.Count > 0) ((Collider2D)Raw.FixtureList[0].Tag).RemoveFromSolver();
        LeaveRail();
        PhysicsSolver2D.Current.Remove(this);
        solved = null;
    }

    /// <summary>The solver forgets the mass at each change of the colliders.</summary>
    internal void MarkMassDirty() => unweighed = true;

    /// <summary>Gives the solver what the game has changed since the last step.</summary>
    internal void BeforeStep()
    {
        SendKind();
        if (unweighed) Weigh();
        SendPlace();
        SendRail();
        SendMotion();
    }

    internal void AfterStep()
    {
        (velocity, spin) = (Raw.LinearVelocity.ToNumerics(), float.RadiansToDegrees(Raw.AngularVelocity));
        Interpolation.SetPose(new(Raw.Position.ToNumerics(), Raw.Rotation));
    }

    void SendKind()
    {
        var type = Kind == BodyKind2D.Dynamic ? BodyType.Dynamic : BodyType.Kinematic;
        if (Raw.BodyType == type && Raw.FixedRotation == Upright) return;
        Raw.WakeWithNeighbours();
        Raw.BodyType = type;
        Raw.FixedRotation = Upright;
        unweighed = true;
    }

    /// <summary>The colliders say how the mass is spread, and so how hard it is to turn.</summary>
    void Weigh()
    {
        unweighed = false;
        Raw.ResetMassData();
        if (Kind != BodyKind2D.Dynamic) return;
        var inertia = Raw.Inertia * Mass / Raw.Mass;
        (Raw.Mass, Raw.Inertia) = (Mass, inertia);
    }

    void SendPlace()
    {
        if (Interpolation.Now == new Vector3(Raw.Position.ToNumerics(), Raw.Rotation)) return;
        LeaveRail();
        Raw.PutAt(Interpolation.Now.AsVector2(), Interpolation.Now.Z);
    }

    /// <summary>Setting x back after each step would not do: whoever runs into the body would pass through it.</summary>
    void SendRail()
    {
        var isOnRail = HoldsX && Kind == BodyKind2D.Dynamic;
        if (!isOnRail) LeaveRail();
        if (!isOnRail || rail != null) return;
        rail = new(PhysicsSolver2D.Current.Ground, Raw, Raw.Position, new(0, 1), useWorldCoordinates: true) { Frequency = 0 };
        Raw.World.Add(rail);
    }

    void LeaveRail()
    {
        if (rail != null) Raw.World.Remove(rail);
        rail = null;
    }

    void SendMotion()
    {
        Raw.LinearDamping = Drag;
        Raw.AngularDamping = SpinDrag;
        Raw.IsBullet = Fast;
        Raw.LinearVelocity = (VelocityBefore = velocity).ToSolver();
        Raw.AngularVelocity = Upright ? 0 : float.DegreesToRadians(spin);
        if (goesToSleep)
        {
            Raw.Awake = false;
            goesToSleep = false;
        }
        if (Raw.Awake) Raw.ApplyForce(new Vector2(0, -PhysicsWorld.Gravity * GravityScale * Mass).ToSolver());
    }

    bool Allows(float value, string what) => FiniteCheck.Validate(value, what, this);
}
