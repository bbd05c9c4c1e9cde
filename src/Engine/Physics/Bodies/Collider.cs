using System.Numerics;

namespace Engine;

public enum ColliderForm
{
    Box,
    Ball,

    /// <summary>Capsule along the y axis of its object.</summary>
    Capsule,

    /// <summary>Convex hull of a mesh, without its hollows.</summary>
    Hull,

    /// <summary>Exact triangles of a mesh, for the ground. Only fixed, solid colliders can use them; others get the convex hull instead.</summary>
    Mesh,
}

/// <summary>Friction and bounce of a collider. Two colliders that touch use the larger bounce, and slide freely if either has no friction.</summary>
public sealed record PhysicsMaterial
{
    /// <summary>Medium friction and no bounce.</summary>
    public static PhysicsMaterial Default { get; } = new();

    /// <summary>Name by which games choose a sound or an effect. Physics ignores it.</summary>
    public string Name { get; init; } = "";

    /// <summary>Friction coefficient: 0 slides freely.</summary>
    public float Friction { get; init; } = 0.5f;

    /// <summary>Share of the speed that remains after a bounce, 0 to 1.</summary>
    public float Bounce { get; init; }
}

/// <summary>
/// Solid or trigger volume of an object, scaled and turned with it. Belongs to the nearest body on the object or its
/// parents; without a body it is fixed. The object's layer decides what it collides with.
/// </summary>
public sealed class Collider : AnyCollider
{
    /// <summary>Smallest size or radius in metres. The solver refuses thinner forms.</summary>
    const float Thinnest = 0.001f;

    Transform? parent;
    Matrix4x4 toWorld;
    bool isDirty;

    public ColliderForm Form { get; set => Change(ref field, value); }

    /// <summary>Size of a box in metres, before the object's scale.</summary>
    public Vector3 Size { get; set => Change(ref field, value); } = Vector3.One;

    /// <summary>Radius of a ball or capsule in metres, before the object's scale.</summary>
    public float Radius { get; set => Change(ref field, value); } = 0.5f;

    /// <summary>Height of a capsule from tip to tip in metres, before the object's scale.</summary>
    public float Height { get; set => Change(ref field, value); } = 2;

    /// <summary>Position of the collider's centre in its object's local coordinates.</summary>
    public Vector3 Centre { get; set => Change(ref field, value); }

    /// <summary>Mesh of a hull or mesh collider. If null, the mesh of the object's <see cref="MeshView"/> is used.</summary>
    public Mesh? Mesh { get; set => Change(ref field, value); }

    /// <summary>Whether other colliders pass through this one. A trigger only reports what enters and leaves.</summary>
    public bool Trigger { get; set => Change(ref field, value); }

    public PhysicsMaterial Surface { get; set => field = value ?? PhysicsMaterial.Default; } = PhysicsMaterial.Default;

    /// <summary>Body that the collider belongs to, or null if it is fixed. Updated by physics steps and by queries of <see cref="PhysicsWorld"/>.</summary>
    public Body? Body { get; private set; }

    internal override SceneObject? BodyObject => Body?.Object;

    /// <summary>Layer of the object when the collider was last passed to the solver.</summary>
    internal int Layer { get; private set; }

    /// <summary>Position of the centre, in metres, and rotation, both relative to the body. A fixed collider's pose is relative to its own object.</summary>
    internal Pose LocalPose { get; private set; }

    /// <summary>World scale of the collider.</summary>
    internal Vector3 Scale { get; private set; }

    /// <summary>The body in the physics library that holds the collider's shapes. Null if the collider is off or sliding.</summary>
    internal RigidBodyAdapter? RigidBody { get; private set; }

    /// <summary>Whether the collider belongs to a sliding body. If so, it is not in the physics library.</summary>
    internal bool IsSliding { get; private set; }

    /// <summary>Size of a box with its object's scale, in metres. Never too thin for the solver.</summary>
    internal Vector3 ScaledSize => Vector3.Max(Vector3.Abs(Size * Scale), new(Thinnest));

    /// <summary>The collider as an upright capsule, with its object's scale. A box or mesh gets a capsule as wide and as high as its size.</summary>
    internal Capsule AsCapsule { get; private set; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        PhysicsWorld.Solver.Add(this);
        MarkDirty();
    }

    protected override void OnDisabled()
    {
        RemoveFromSolver();
        PhysicsWorld.Solver.Remove(this);
    }

    /// <summary>Has the collider rebuilt before the solver is next used. Waiting saves work, since code sets a new component's fields one by one.</summary>
    internal void MarkDirty()
    {
        if (!IsOn || isDirty) return;
        isDirty = true;
        PhysicsWorld.Solver.MarkDirty(this);
    }

    /// <summary>Rebuilds the collider in the solver with its current settings.</summary>
    internal void ApplyChanges()
    {
        isDirty = false;
        RemoveFromSolver();
        if (!IsOn) return;
        Body = NearestBody();
        Layer = Object.Layer;
        parent = Transform.Parent;
        toWorld = Transform.ToWorld;
        (LocalPose, Scale) = Measure();
        if (!IsSound()) return;
        AsCapsule = ToCapsule();
        IsSliding = Body is { Kind: BodyKind.Sliding };
        RigidBody = Body == null ? new(null, new(Transform.Position, Transform.Rotation)) : Body.RigidBody;
        if (IsSliding) PhysicsWorld.Solver.SlidingBodies.Add(this);
        else RigidBody!.Attach(this);
    }

    /// <summary>Updates the collider if the game has moved, scaled or re-parented its object. Called before each physics step.</summary>
    internal void CheckTransform()
    {
        if (Object.Layer != Layer || Transform.Parent != parent) MarkDirty();
        else if (Body == null ? !Transform.ToWorld.Equals(toWorld) : Measure() != (LocalPose, Scale)) Move();
    }

    internal void RemoveFromSolver()
    {
        if (IsSliding) PhysicsWorld.Solver.SlidingBodies.Remove(this);
        RigidBody?.Detach(this);
        if (Body == null) RigidBody?.Remove();
        RigidBody = null;
        IsSliding = false;
    }

    void Move()
    {
        var (localPose, scale) = Measure();
        LocalPose = localPose;
        toWorld = Transform.ToWorld;
        if (CanRescaleInPlace) Rescale(scale);
        if (scale != Scale || NearestBody() != Body || !IsSound() || RigidBody == null && !IsSliding) MarkDirty();
        else if (Body == null) RigidBody!.SetPose(new(Transform.Position, Transform.Rotation));
        else RigidBody?.UpdateLocalPose(this);
    }

    /// <summary>
    /// Whether a new scale can be applied without a rebuild. True for ball triggers on bodies, which may be scaled by
    /// animations in every step and have no weight.
    /// </summary>
    bool CanRescaleInPlace => Form == ColliderForm.Ball && Trigger && Body != null && RigidBody != null;

    void Rescale(Vector3 scale)
    {
        Scale = scale;
        AsCapsule = ToCapsule();
    }

    bool IsSound() =>
        FiniteCheck.Validate(Size * Scale * (1 + Radius + Height) + LocalPose.Position, "form", this) && FiniteCheck.Validate(LocalPose.Rotation, this)
        && (Body != null || FiniteCheck.Validate(Transform.Position, "position", this) && FiniteCheck.Validate(Transform.Rotation, this));

    Body? NearestBody()
    {
        for (var at = Transform; at != null; at = at.Parent)
            if (at.Object.Get<Body>() is { IsOn: true } body) return body;
        return null;
    }

    /// <summary>
    /// Returns the pose relative to the body, and the world scale. Uses local positions only: world positions would
    /// differ by rounding errors whenever the body moves.
    /// </summary>
    (Pose LocalPose, Vector3 Scale) Measure()
    {
        var position = Centre;
        var rotation = Quaternion.Identity;
        var scale = Vector3.One;
        var top = Body?.Transform ?? Transform;
        for (var at = Transform; at != top && at != null; at = at.Parent)
        {
            position = at.LocalPosition + Vector3.Transform(position * at.LocalScale, at.LocalRotation);
            (rotation, scale) = (at.LocalRotation * rotation, at.LocalScale * scale);
        }
        var topScale = top.WorldScale;
        return (new(position * topScale, rotation), scale * topScale);
    }

    /// <summary>Returns the capsule for <see cref="AsCapsule"/>.</summary>
    Capsule ToCapsule()
    {
        var scale = Vector3.Abs(Scale);
        var (radius, height) = Form switch
        {
            ColliderForm.Ball => (Radius * Math.Max(scale.Y, Math.Max(scale.X, scale.Z)), 0),
            ColliderForm.Capsule => (Radius * Math.Max(scale.X, scale.Z), Height * scale.Y),
            _ => (Math.Max(ScaledSize.X, ScaledSize.Z) / 2, ScaledSize.Y),
        };
        return new(Math.Max(radius, Thinnest), height);
    }

    void Change<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value)) return;
        setting = value;
        MarkDirty();
    }
}

/// <summary>An upright capsule, in metres. It is a ball if its height is not larger than its diameter.</summary>
readonly record struct Capsule(float Radius, float Height = 0)
{
    /// <summary>Distance from the middle to the centre of either cap.</summary>
    internal float HalfLength => Math.Max(Height / 2 - Radius, 0);

    internal Vector3 HalfExtents => new(Radius, HalfLength + Radius, Radius);
}
