using System.Numerics;

namespace Engine;

public enum ColliderForm
{
    Box,
    Ball,

    /// <summary>Along its object's y.</summary>
    Capsule,

    /// <summary>A mesh without its hollows.</summary>
    Hull,

    /// <summary>A mesh's very triangles, for grounds. Only what stands fixed and solid can be one; the rest takes the hull.</summary>
    Mesh,
}

/// <summary>What a collider is made of. Two that touch take the larger bounce, and slide freely if either has no friction.</summary>
public sealed record PhysicsMaterial
{
    public static PhysicsMaterial Default { get; } = new();

    /// <summary>For those who choose a sound or an effect by it.</summary>
    public string Name { get; init; } = "";

    public float Friction { get; init; } = 0.5f;

    /// <summary>The share of its speed with which a thing comes back.</summary>
    public float Bounce { get; init; }
}

/// <summary>
/// The room that its object takes up, scaled and turned with it. It belongs to the nearest body at or above it;
/// without one it stands fixed. It meets what its object's layer meets.
/// </summary>
public sealed class Collider : AnyCollider
{
    const float Thinnest = 0.001f;

    Transform? parent;
    Matrix4x4 toWorld;
    bool isUnsettled;

    public ColliderForm Form { get; set => Change(ref field, value); }

    /// <summary>Of a box.</summary>
    public Vector3 Size { get; set => Change(ref field, value); } = Vector3.One;

    /// <summary>Of a ball or a capsule.</summary>
    public float Radius { get; set => Change(ref field, value); } = 0.5f;

    /// <summary>Of a capsule, from tip to tip.</summary>
    public float Height { get; set => Change(ref field, value); } = 2;

    public Vector3 Centre { get; set => Change(ref field, value); }

    /// <summary>Of a hull or a mesh; if none is named, that of the object's view.</summary>
    public Mesh? Mesh { get; set => Change(ref field, value); }

    /// <summary>Stops nothing, and only tells what enters and leaves it.</summary>
    public bool Trigger { get; set => Change(ref field, value); }

    public PhysicsMaterial Surface { get; set => field = value ?? PhysicsMaterial.Default; } = PhysicsMaterial.Default;

    /// <summary>The body that it belongs to, as of the last physics step or question to <see cref="PhysicsWorld"/>.</summary>
    public Body? Body { get; private set; }

    internal override SceneObject? BodyObject => Body?.Object;

    /// <summary>The layer that the solver knows it by.</summary>
    internal int Layer { get; private set; }

    /// <summary>Of its centre, seen from its body in metres; for a fixed one, from its own object.</summary>
    internal Pose LocalPose { get; private set; }

    internal Vector3 Scale { get; private set; }
    internal RigidBodyAdapter? RigidBody { get; private set; }
    internal bool IsSliding { get; private set; }

    /// <summary>The forms with their object's scale, never so thin that a solver would refuse them.</summary>
    internal Vector3 ScaledSize => Vector3.Max(Vector3.Abs(Size * Scale), new(Thinnest));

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

    /// <summary>It is made anew before the solver is next used: code sets a new component's fields one by one.</summary>
    internal void MarkDirty()
    {
        if (!IsOn || isUnsettled) return;
        isUnsettled = true;
        PhysicsWorld.Solver.MarkDirty(this);
    }

    internal void ApplyChanges()
    {
        isUnsettled = false;
        RemoveFromSolver();
        if (!IsOn) return;
        Body = NearestBody();
        Layer = Object.Layer;
        parent = Transform.Parent;
        toWorld = Transform.ToWorld;
        (LocalPose, Scale) = Measure();
        if (!IsSound()) return;
        AsCapsule = RoundForm();
        IsSliding = Body is { Kind: BodyKind.Sliding };
        RigidBody = Body == null ? new(null, new(Transform.Position, Transform.Rotation)) : Body.RigidBody;
        if (IsSliding) PhysicsWorld.Solver.SlidingBodies.Add(this);
        else RigidBody!.Attach(this);
    }

    /// <summary>Before each step: takes over what the game has done to its object.</summary>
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
        var (seat, scale) = Measure();
        LocalPose = seat;
        toWorld = Transform.ToWorld;
        if (SwellsInPlace) Swell(scale);
        if (scale != Scale || NearestBody() != Body || !IsSound() || RigidBody == null && !IsSliding) MarkDirty();
        else if (Body == null) RigidBody!.SetPose(new(Transform.Position, Transform.Rotation));
        else RigidBody?.UpdateLocalPose(this);
    }

    /// <summary>A head that breathes with its figure has another size in every step. It has no weight, so nothing else changes with it.</summary>
    bool SwellsInPlace => Form == ColliderForm.Ball && Trigger && Body != null && RigidBody != null;

    void Swell(Vector3 scale)
    {
        Scale = scale;
        AsCapsule = RoundForm();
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

    /// <summary>From the local places alone: those in the world would differ by rounding whenever the body moves.</summary>
    (Pose Seat, Vector3 Scale) Measure()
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

    /// <summary>A ball or capsule as it is; of a box, the capsule that is as wide and as high.</summary>
    Capsule RoundForm()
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

/// <summary>An upright capsule about its middle; one no higher than it is wide is a ball.</summary>
readonly record struct Capsule(float Radius, float Height = 0)
{
    /// <summary>From the middle to the centre of either cap.</summary>
    internal float HalfLength => Math.Max(Height / 2 - Radius, 0);

    internal Vector3 HalfExtents => new(Radius, HalfLength + Radius, Radius);
}
