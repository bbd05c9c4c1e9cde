using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Joints;
using SolverBody = nkast.Aether.Physics2D.Dynamics.Body;

namespace Engine;

/// <summary>How a 2D body moves.</summary>
public enum BodyKind2D
{
    /// <summary>Moved by gravity, impulses and collisions.</summary>
    Dynamic,

    /// <summary>Keeps its velocity whatever it hits. While its velocity is zero, it moves with its parent object.</summary>
    Kinematic,
}

/// <summary>
/// Moves its object in the plane of x and y by physics, together with all <see cref="Collider2D"/>s on it and its
/// children. The game keeps control of z. A body that is switched off stands still, and its colliders touch nothing.
/// </summary>
public sealed class Body2D : Component
{
    const float LeastMass = 0.001f;

    SolverBody? raw;
    WheelJoint? rail;
    Vector2 velocity;
    float spin;
    bool isMassDirty, goesToSleep;

    public Body2D() => Interpolation = new(this);

    public BodyKind2D Kind { get; set; }

    /// <summary>Mass in kilograms, at least 0.001.</summary>
    public float Mass
    {
        get;
        set
        {
            if (!Allows(value, "mass")) return;
            field = Math.Max(value, LeastMass);
            isMassDirty = true;
        }
    } = 1;

    /// <summary>How quickly the velocity fades, as a rate per second; 0 for no drag.</summary>
    public float Drag { get; set => field = Allows(value, "drag") ? Math.Max(value, 0) : field; }

    /// <summary>How quickly the angular velocity fades, as a rate per second; 0 for no drag.</summary>
    public float AngularDrag { get; set => field = Allows(value, "angular drag") ? Math.Max(value, 0) : field; }

    /// <summary>Factor on gravity: 1 falls as on earth, 0 not at all.</summary>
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

    /// <summary>Whether the body never rotates by itself. Its <see cref="AngularVelocity"/> then has no effect.</summary>
    public bool HasFixedRotation { get; set; }

    /// <summary>Whether a dynamic body moves only up and down.</summary>
    public bool IsFixedInX { get; set; }

    /// <summary>Whether frames show the object between its last two physics positions. It then moves evenly, up to one physics step late.</summary>
    public bool IsInterpolated { get; set; } = true;

    /// <summary>Whether collisions with other dynamic bodies are checked along the whole path of a step. Those with fixed and kinematic bodies always are.</summary>
    public bool HasContinuousCollision { get; set; }

    /// <summary>Velocity in metres a second. The solver limits it to 100.</summary>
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

    /// <summary>Rotation speed in degrees a second, counter-clockwise.</summary>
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

    /// <summary>Whether the body is at rest and skipped by the solver until something wakes it.</summary>
    public bool IsAsleep => goesToSleep || raw is { Awake: false };

    internal BodyInterpolation2D Interpolation { get; }

    /// <summary>The solver's own object. Available only while the body is on.</summary>
    internal SolverBody Raw => raw!;

    /// <summary>Velocity at the start of the last step, before collisions changed it.</summary>
    internal Vector2 VelocityBefore { get; private set; }

    /// <summary>Changes the velocity of a dynamic body at once, by an impulse in newton seconds. Heavier bodies react less.</summary>
    public void ApplyImpulse(Vector2 impulse)
    {
        if (Kind == BodyKind2D.Dynamic) Velocity += impulse / Mass;
    }

    /// <summary>Stops the body where it is, even in the air, until it is woken, pushed or hit.</summary>
    public void Sleep()
    {
        velocity = Vector2.Zero;
        spin = 0;
        goesToSleep = true;
    }

    public void Wake()
    {
        goesToSleep = false;
        raw?.Awake = true;
    }

    /// <summary>Whether the body touched or overlapped something on the given layers in the last step.</summary>
    public bool Touches(LayerMask layers) => IsOn && PhysicsSolver2D.Current.ContactTracker.Touches(Object, layers.Bits);

    protected override void OnEnabled()
    {
        Interpolation.Begin();
        raw = PhysicsSolver2D.Current.Add(this);
        isMassDirty = true;
    }

    protected override void OnDisabled()
    {
        while (Raw.FixtureList.Count > 0) ((Collider2D)Raw.FixtureList[0].Tag).RemoveFromSolver();
        LeaveRail();
        PhysicsSolver2D.Current.Remove(this);
        raw = null;
    }

    /// <summary>Has the mass passed to the solver again before the next step. The solver loses it with each change of the colliders.</summary>
    internal void MarkMassDirty() => isMassDirty = true;

    /// <summary>Passes the game's changes since the last step to the solver.</summary>
    internal void BeforeStep()
    {
        SendKind();
        if (isMassDirty) UpdateMass();
        SendPlace();
        SendRail();
        SendMotion();
    }

    /// <summary>Takes over position and velocity from the solver.</summary>
    internal void AfterStep()
    {
        (velocity, spin) = (Raw.LinearVelocity.ToNumerics(), float.RadiansToDegrees(Raw.AngularVelocity));
        Interpolation.SetPose(new(Raw.Position.ToNumerics(), Raw.Rotation));
    }

    void SendKind()
    {
        var type = Kind == BodyKind2D.Dynamic ? BodyType.Dynamic : BodyType.Kinematic;
        if (Raw.BodyType == type && Raw.FixedRotation == HasFixedRotation) return;
        Raw.WakeWithNeighbours();
        Raw.BodyType = type;
        Raw.FixedRotation = HasFixedRotation;
        isMassDirty = true;
    }

    /// <summary>Sets mass and inertia in the solver. The colliders decide how the mass is spread.</summary>
    void UpdateMass()
    {
        isMassDirty = false;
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

    /// <summary>Ties a body with <see cref="IsFixedInX"/> to a vertical line. Setting x back after each step would let others pass through the body.</summary>
    void SendRail()
    {
        var isOnRail = IsFixedInX && Kind == BodyKind2D.Dynamic;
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
        Raw.AngularDamping = AngularDrag;
        Raw.IsBullet = HasContinuousCollision;
        Raw.LinearVelocity = (VelocityBefore = velocity).ToSolver();
        Raw.AngularVelocity = HasFixedRotation ? 0 : float.DegreesToRadians(spin);
        if (goesToSleep)
        {
            Raw.Awake = false;
            goesToSleep = false;
        }
        if (Raw.Awake) Raw.ApplyForce(new Vector2(0, -PhysicsWorld.Gravity * GravityScale * Mass).ToSolver());
    }

    bool Allows(float value, string what) => FiniteCheck.Validate(value, what, this);
}
