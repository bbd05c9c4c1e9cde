using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

public enum ColliderForm2D { Box, Ball }

/// <summary>
/// Solid or trigger area of an object in the plane of x and y: a box or a ball that moves, turns and scales with its
/// object. Belongs to the nearest <see cref="Body2D"/> on the object or its parents; without one it is fixed. The
/// object's layer decides what it collides with.
/// </summary>
public sealed class Collider2D : AnyCollider
{
    ColliderShape2D shape;
    (int Layer, bool Trigger, PhysicsMaterial Surface) sent;

    public ColliderForm2D Form { get; set; }

    /// <summary>Width and height of a box in metres, before the object's scale.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>Radius of a ball in metres, before the object's scale.</summary>
    public float Radius { get; set; } = 0.5f;

    /// <summary>Position of the collider's centre in its object's local coordinates.</summary>
    public Vector2 Centre { get; set; }

    /// <summary>Whether other colliders pass through this one. A trigger only reports what enters and leaves.</summary>
    public bool Trigger { get; set; }

    public PhysicsMaterial Surface
    {
        get;
        set => field = value == null ? PhysicsMaterial.Default : FiniteCheck.Validate(value.Friction + value.Bounce, "surface", this) ? value : field;
    } = PhysicsMaterial.Default;

    /// <summary>Body that the collider belonged to in the last step, or null if it was fixed.</summary>
    public Body2D? Body { get; private set; }

    internal override SceneObject? BodyObject => Body?.Object;

    /// <summary>The collider in the solver, or null while it takes no part.</summary>
    internal Fixture? Fixture { get; private set; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        PhysicsSolver2D.Current.Add(this);
    }

    protected override void OnDisabled()
    {
        RemoveFromSolver();
        PhysicsSolver2D.Current.Remove(this);
    }

    /// <summary>Passes the game's changes since the last step to the solver.</summary>
    internal void BeforeStep()
    {
        var body = Object.GetAbove<Body2D>();
        var wanted = ColliderShape2D.Of(this, body);
        var takesPart = body is not { IsOn: false } && FiniteCheck.Validate(wanted.Reach, "size or place", this) && !wanted.IsEmpty;
        if (!takesPart || body != Body || wanted.Form != shape.Form) RemoveFromSolver();
        Body = body;
        if (!takesPart) return;

        var isNew = Fixture == null;
        Fixture ??= Attach(wanted);
        if (isNew || wanted != shape || Trigger != sent.Trigger) Reshape(Fixture, wanted);
        if (isNew || sent != (Object.Layer, Trigger, Surface)) Resurface(Fixture);
    }

    /// <summary>Takes the collider out of the solver. The next step adds it again if it is still on.</summary>
    internal void RemoveFromSolver()
    {
        if (Fixture?.Body is not { } holder) return;
        holder.WakeWithNeighbours();
        holder.Remove(Fixture);
        Fixture = null;
        if (Body != null) Body.MarkMassDirty();
        else holder.World.Remove(holder);
    }

    Fixture Attach(in ColliderShape2D wanted)
    {
        var holder = Body?.Raw ?? PhysicsSolver2D.Current.World.CreateBody(wanted.FixedAt.ToSolver());
        var made = holder.CreateFixture(wanted.NewShape());
        made.Tag = this;
        return made;
    }

    void Reshape(Fixture fixture, in ColliderShape2D wanted)
    {
        shape = wanted;
        shape.ApplyTo(fixture.Shape, weighs: !Trigger);
        Body?.MarkMassDirty();
        var holder = fixture.Body;
        holder.PutAt(Body == null ? shape.FixedAt : holder.Position.ToNumerics(), holder.Rotation);
    }

    /// <summary>Passes layer, friction and bounce to the solver. A trigger is on no layer there: nothing touches it, but queries find it.</summary>
    void Resurface(Fixture fixture)
    {
        sent = (Object.Layer, Trigger, Surface);
        fixture.CollisionCategories = Trigger ? Category.None : (Category)LayerMask.Of(Object.Layer).Bits;
        fixture.CollidesWith = Trigger ? Category.None : (Category)Layers.CollidingWith(Object.Layer).Bits;
        fixture.Friction = Math.Max(Surface.Friction, 0);
        fixture.Restitution = Surface.Bounce;
        // The solver sets friction and bounce when a contact begins and would keep them.
        for (var edge = fixture.Body.ContactList; edge != null; edge = edge.Next)
        {
            edge.Contact.ResetFriction();
            edge.Contact.ResetRestitution();
        }
        fixture.Body.WakeWithNeighbours();
    }
}
