using System.Numerics;

namespace Engine;

public enum BodyKind
{
    /// <summary>Falls, tumbles, and is pushed by what it meets.</summary>
    Dynamic,

    /// <summary>Goes only where the game moves it, and pushes free bodies out of its way.</summary>
    Kinematic,

    /// <summary>
    /// One of a crowd: it keeps its height, gives way to its like and stops at walls. Its colliders are circles on
    /// the ground that take part in triggers and overlaps; rays and the other kinds pass through them.
    /// </summary>
    Sliding,
}

/// <summary>What the strength of a push or a twist means.</summary>
public enum ForceKind
{
    /// <summary>Works for one physics step, against the mass.</summary>
    Force,

    /// <summary>Works for one physics step, whatever the mass.</summary>
    Acceleration,

    /// <summary>One blow, against the mass.</summary>
    Impulse,

    /// <summary>Is added to the velocity or the spin as it is.</summary>
    Velocity,
}

/// <summary>
/// Lets the physics steps move its object, with the colliders on it and below it. Pushes and moves take effect in the
/// next step. The game may still put the object anywhere: the body jumps there.
/// </summary>
public sealed class Body : Component
{
    /// <summary>Metres and degrees a second. Beyond these the solver's results mean nothing.</summary>
    const float TopSpeed = 2000, TopSpin = 1440;
    const float LeastMass = 0.001f;

    Vector3 velocity, spin;

    /// <summary>A body that becomes driven comes to rest.</summary>
    public BodyKind Kind
    {
        get;
        set
        {
            if (value == BodyKind.Kinematic && field != value) Rest();
            Change(ref field, value);
        }
    }

    public float Mass { get; set => Change(ref field, Math.Max(Checked(value, field, "mass"), LeastMass)); } = 1;

    /// <summary>The share of its velocity, and of its spin, that it loses in a second.</summary>
    public float Drag { get; set => Change(ref field, Checked(value, field, "drag")); }
    public float SpinDrag { get; set => Change(ref field, Checked(value, field, "spin drag")); } = 0.05f;

    public bool Falls { get; set => Change(ref field, value); } = true;

    /// <summary>Only the game turns it.</summary>
    public bool Upright { get; set => Change(ref field, value); }

    /// <summary>Frames show it between its last two places, so that it moves evenly at any frame rate.</summary>
    public bool Smooth { get; set; } = true;

    /// <summary>Metres a second.</summary>
    public Vector3 Velocity
    {
        get => velocity;
        set => velocity = FiniteCheck.Validate(value, "velocity", this) ? AtMost(value, TopSpeed) : velocity;
    }

    /// <summary>The axis in the world about which it turns, as long as the degrees a second.</summary>
    public Vector3 AngularVelocity
    {
        get => spin;
        set => spin = FiniteCheck.Validate(value, "spin", this) ? AtMost(value, TopSpin) : spin;
    }

    internal BodyInterpolation Interpolation { get; } = new();

    /// <summary>Nothing for a sliding body.</summary>
    internal RigidBodyAdapter? RigidBody { get; private set; }

    /// <summary>What the game has asked for since the last step.</summary>
    internal PendingMotion Pending;

    internal record struct PendingMotion(Vector3 Velocity, Vector3 AngularVelocity, Vector3 Torque, Vector3? Position, Quaternion? Rotation);

    /// <summary>Along a direction in the world, through its centre of mass.</summary>
    public void ApplyForce(Vector3 push, ForceKind kind = ForceKind.Force)
    {
        if (FiniteCheck.Validate(push, "push", this)) Pending.Velocity += push * SecondsOf(kind) / (IsAgainstMass(kind) ? Mass : 1);
    }

    /// <summary>About an axis in the world. The kinds that know no mass count in degrees.</summary>
    public void ApplyTorque(Vector3 twist, ForceKind kind = ForceKind.Force)
    {
        if (!FiniteCheck.Validate(twist, "twist", this)) return;
        if (IsAgainstMass(kind)) Pending.Torque += twist * SecondsOf(kind);
        else Pending.AngularVelocity += twist * SecondsOf(kind);
    }

    /// <summary>Pushes its nearest point away from the centre: with all the strength there, with none at the radius.</summary>
    public void ApplyExplosionForce(float strength, Vector3 centre, float radius, ForceKind kind = ForceKind.Force)
    {
        if (!IsOn || !FiniteCheck.Validate(centre, "centre of a blast", this) || !FiniteCheck.Validate(strength + radius, "blast", this)) return;
        PhysicsWorld.Solver.ApplyChanges();
        var middle = RigidBody?.CentreOfMass ?? Interpolation.Now.Position;
        var nearest = RigidBody?.ClosestPoint(centre) ?? middle;
        var distance = Vector3.Distance(nearest, centre);
        if (distance >= radius) return;
        var away = distance > ColliderQuery.Epsilon ? (nearest - centre) / distance : Vector3.UnitY;
        var push = away * strength * (1 - distance / radius);
        ApplyForce(push, kind);
        Pending.Torque += Vector3.Cross(nearest - middle, push) * SecondsOf(kind) * (IsAgainstMass(kind) ? 1 : Mass);
    }

    /// <summary>Goes there in the next step. A driven body pushes and carries what is on its way, a sliding one stops at walls.</summary>
    public void MoveTo(Vector3 position)
    {
        if (FiniteCheck.Validate(position, "position", this)) Pending.Position = position;
    }

    public void TurnTo(Quaternion rotation)
    {
        if (FiniteCheck.Validate(rotation, this)) Pending.Rotation = Quaternion.Normalize(rotation);
    }

    protected override void OnEnabled()
    {
        Interpolation.Begin(this);
        PhysicsWorld.Solver.Add(this);
        UnsettleColliders(Transform);
    }

    /// <summary>What comes out of a pool again is at rest.</summary>
    protected override void OnDisabled()
    {
        Interpolation.UndoInterpolation();
        PhysicsWorld.Solver.Remove(this);
        DropRig();
        UnsettleColliders(Transform);
        Rest();
    }

    /// <summary>Hands the settings to the solver.</summary>
    internal void ApplyChanges()
    {
        Interpolation.ReadTransform(mayGlide: false);
        if (Kind == BodyKind.Sliding != (RigidBody == null))
        {
            if (RigidBody == null) RigidBody = new(this, Interpolation.Now);
            else DropRig();
            UnsettleColliders(Transform);
        }
        RigidBody?.ApplySettings();
    }

    void Rest()
    {
        velocity = default;
        spin = default;
        Pending = default;
    }

    void DropRig()
    {
        RigidBody?.Remove();
        RigidBody = null;
    }

    void Change<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value)) return;
        setting = value;
        if (IsOn) PhysicsWorld.Solver.MarkDirty(this);
    }

    float Checked(float value, float before, string what) => FiniteCheck.Validate(value, what, this) ? value : before;

    static void UnsettleColliders(Transform at)
    {
        for (var i = 0; i < at.Object.Components.Count; i++) (at.Object.Components[i] as Collider)?.MarkDirty();
        for (var i = 0; i < at.Children.Count; i++) UnsettleColliders(at.Children[i]);
    }

    static float SecondsOf(ForceKind kind) => kind is ForceKind.Force or ForceKind.Acceleration ? Clock.PhysicsStep : 1;
    static bool IsAgainstMass(ForceKind kind) => kind is ForceKind.Force or ForceKind.Impulse;
    static Vector3 AtMost(Vector3 value, float length) => value.LengthSquared() > length * length ? Vector3.Normalize(value) * length : value;
}
