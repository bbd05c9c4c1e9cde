using System.Numerics;

namespace Engine;

/// <summary>How a 3D body moves.</summary>
public enum BodyKind
{
    /// <summary>Moved by gravity, forces and collisions.</summary>
    Dynamic,

    /// <summary>Moved only by the game. Pushes dynamic bodies out of its way.</summary>
    Kinematic,

    /// <summary>
    /// Moves at a constant height, makes way for other sliding bodies and stops at walls. Cheap enough for crowds. Its
    /// colliders are circles on the ground: triggers and overlap queries find them, rays and other bodies do not.
    /// </summary>
    Sliding,
}

/// <summary>How the strength of a force or torque is applied to a body.</summary>
public enum ForceKind
{
    /// <summary>Acts during one physics step. Heavier bodies react less.</summary>
    Force,

    /// <summary>Acts during one physics step, regardless of the mass.</summary>
    Acceleration,

    /// <summary>Changes the velocity at once, like a blow. Heavier bodies react less.</summary>
    Impulse,

    /// <summary>Added to the velocity or angular velocity, regardless of the mass.</summary>
    Velocity,
}

/// <summary>
/// Makes an object move by physics, together with all colliders on it and its children. Forces and moves take effect in
/// the next physics step. If the game sets the object's position itself, the body jumps there.
/// </summary>
public sealed class Body : Component
{
    /// <summary>Highest speeds, in metres and degrees a second. Beyond them the solver's results are useless.</summary>
    const float TopSpeed = 2000, TopSpin = 1440;
    const float LeastMass = 0.001f;

    Vector3 velocity, spin;

    /// <summary>How the body moves. A body that becomes kinematic loses its velocity.</summary>
    public BodyKind Kind
    {
        get;
        set
        {
            if (value == BodyKind.Kinematic && field != value) Rest();
            Change(ref field, value);
        }
    }

    /// <summary>Mass in kilograms, at least 0.001.</summary>
    public float Mass { get; set => Change(ref field, Math.Max(Checked(value, field, "mass"), LeastMass)); } = 1;

    /// <summary>How quickly the velocity fades, as a rate per second; 0 for no drag.</summary>
    public float Drag { get; set => Change(ref field, Checked(value, field, "drag")); }

    /// <summary>How quickly the angular velocity fades, as a rate per second; 0 for no drag.</summary>
    public float AngularDrag { get; set => Change(ref field, Checked(value, field, "angular drag")); } = 0.05f;

    /// <summary>Whether gravity acts on the body.</summary>
    public bool HasGravity { get; set => Change(ref field, value); } = true;

    /// <summary>Whether a dynamic body keeps its rotation in collisions. Only the game can turn it.</summary>
    public bool HasFixedRotation { get; set => Change(ref field, value); }

    /// <summary>Whether frames show the object between its last two physics positions. The object then moves evenly at any frame rate.</summary>
    public bool IsInterpolated { get; set; } = true;

    /// <summary>Velocity in metres a second, in world coordinates.</summary>
    public Vector3 Velocity
    {
        get => velocity;
        set => velocity = FiniteCheck.Validate(value, "velocity", this) ? AtMost(value, TopSpeed) : velocity;
    }

    /// <summary>World axis about which the body turns. Its length is the speed in degrees a second.</summary>
    public Vector3 AngularVelocity
    {
        get => spin;
        set => spin = FiniteCheck.Validate(value, "spin", this) ? AtMost(value, TopSpin) : spin;
    }

    internal BodyInterpolation Interpolation { get; } = new();

    /// <summary>The body in the physics library. Null for a sliding body or one that is off.</summary>
    internal RigidBodyAdapter? RigidBody { get; private set; }

    /// <summary>Forces and moves that the game has asked for since the last physics step.</summary>
    internal PendingMotion Pending;

    /// <summary>Changes that the next physics step applies to a body. Position and rotation are null if the game has not set them.</summary>
    internal record struct PendingMotion(Vector3 Velocity, Vector3 AngularVelocity, Vector3 Torque, Vector3? Position, Quaternion? Rotation);

    /// <summary>Pushes the body at its centre of mass, along a direction in the world.</summary>
    public void ApplyForce(Vector3 force, ForceKind kind = ForceKind.Force)
    {
        if (FiniteCheck.Validate(force, "force", this)) Pending.Velocity += force * SecondsOf(kind) / (IsAgainstMass(kind) ? Mass : 1);
    }

    /// <summary>Turns the body about an axis in the world. Kinds that ignore the mass take degrees instead of newton metres.</summary>
    public void ApplyTorque(Vector3 torque, ForceKind kind = ForceKind.Force)
    {
        if (!FiniteCheck.Validate(torque, "torque", this)) return;
        if (IsAgainstMass(kind)) Pending.Torque += torque * SecondsOf(kind);
        else Pending.AngularVelocity += torque * SecondsOf(kind);
    }

    /// <summary>Pushes the body away from an explosion. The force has full strength at the centre and falls to none at the radius, in metres.</summary>
    public void ApplyExplosionForce(float strength, Vector3 centre, float radius, ForceKind kind = ForceKind.Force)
    {
        if (!IsOn || !FiniteCheck.Validate(centre, "centre of an explosion", this) || !FiniteCheck.Validate(strength + radius, "explosion force", this)) return;
        PhysicsWorld.Solver.ApplyChanges();
        var middle = RigidBody?.CentreOfMass ?? Interpolation.Now.Position;
        var nearest = RigidBody?.ClosestPoint(centre) ?? middle;
        var distance = Vector3.Distance(nearest, centre);
        if (distance >= radius) return;
        var away = distance > ColliderQuery.Epsilon ? (nearest - centre) / distance : Vector3.UnitY;
        var force = away * strength * (1 - distance / radius);
        ApplyForce(force, kind);
        Pending.Torque += Vector3.Cross(nearest - middle, force) * SecondsOf(kind) * (IsAgainstMass(kind) ? 1 : Mass);
    }

    /// <summary>
    /// Moves the body to a world position in the next physics step. A dynamic body jumps there. A kinematic one pushes
    /// and carries what is in its way, and a sliding one stops at walls.
    /// </summary>
    public void MoveTo(Vector3 position)
    {
        if (FiniteCheck.Validate(position, "position", this)) Pending.Position = position;
    }

    /// <summary>Turns the body to a world rotation in the next physics step.</summary>
    public void TurnTo(Quaternion rotation)
    {
        if (FiniteCheck.Validate(rotation, this)) Pending.Rotation = Quaternion.Normalize(rotation);
    }

    protected override void OnEnabled()
    {
        Interpolation.Begin(this);
        PhysicsWorld.Solver.Add(this);
        MarkCollidersDirty(Transform);
    }

    /// <summary>Stops the body, so that an object taken from a pool again starts at rest.</summary>
    protected override void OnDisabled()
    {
        Interpolation.UndoInterpolation();
        PhysicsWorld.Solver.Remove(this);
        RemoveRigidBody();
        MarkCollidersDirty(Transform);
        Rest();
    }

    /// <summary>Passes changed settings, and a position set by the game, to the solver.</summary>
    internal void ApplyChanges()
    {
        Interpolation.ReadTransform(mayGlide: false);
        if (Kind == BodyKind.Sliding != (RigidBody == null))
        {
            if (RigidBody == null) RigidBody = new(this, Interpolation.Now);
            else RemoveRigidBody();
            MarkCollidersDirty(Transform);
        }
        RigidBody?.ApplySettings();
    }

    void Rest()
    {
        velocity = default;
        spin = default;
        Pending = default;
    }

    void RemoveRigidBody()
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

    static void MarkCollidersDirty(Transform at)
    {
        for (var i = 0; i < at.Object.Components.Count; i++) (at.Object.Components[i] as Collider)?.MarkDirty();
        for (var i = 0; i < at.Children.Count; i++) MarkCollidersDirty(at.Children[i]);
    }

    /// <summary>Duration for which a force acts: a physics step, or 1 for a change at once.</summary>
    static float SecondsOf(ForceKind kind) => kind is ForceKind.Force or ForceKind.Acceleration ? Clock.PhysicsStep : 1;
    static bool IsAgainstMass(ForceKind kind) => kind is ForceKind.Force or ForceKind.Impulse;
    static Vector3 AtMost(Vector3 value, float length) => value.LengthSquared() > length * length ? Vector3.Normalize(value) * length : value;
}
