using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

public enum ColliderForm2D { Box, Ball }

/// <summary>
/// A box or ball in the plane of x and y, which moves, turns and squashes with its object. It belongs to the
/// nearest <see cref="Body2D"/> at or above it; without one it stands fixed. Its object's layer says what it meets.
/// </summary>
public sealed class Collider2D : AnyCollider
{
    ColliderShape2D outline;
    (int Layer, bool Trigger, PhysicsMaterial Surface) sent;

    public ColliderForm2D Form { get; set; }

    /// <summary>Of a box.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>Of a ball.</summary>
    public float Radius { get; set; } = 0.5f;

    /// <summary>Its middle, seen from its object.</summary>
    public Vector2 Centre { get; set; }

    /// <summary>It stops nothing, and only tells of what enters and leaves it.</summary>
    public bool Trigger { get; set; }

    public PhysicsMaterial Surface
    {
        get;
        set => field = value == null ? PhysicsMaterial.Default : FiniteCheck.Validate(value.Friction + value.Bounce, "surface", this) ? value : field;
    } = PhysicsMaterial.Default;

    /// <summary>What it belonged to in the last step.</summary>
    public Body2D? Body { get; private set; }

    internal override SceneObject? BodyObject => Body?.Object;

    /// <summary>Nothing while it takes no part.</summary>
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

    /// <summary>Gives the solver what the game has changed since the last step.</summary>
    internal void BeforeStep()
    {
        var body = Object.GetAbove<Body2D>();
        var wanted = ColliderShape2D.Of(this, body);
        var takesPart = body is not { IsOn: false } && FiniteCheck.Validate(wanted.Reach, "size or place", this) && !wanted.IsEmpty;
        if (!takesPart || body != Body || wanted.Form != outline.Form) RemoveFromSolver();
        Body = body;
        if (!takesPart) return;

        var isNew = Fixture == null;
        Fixture ??= Attach(wanted);
        if (isNew || wanted != outline || Trigger != sent.Trigger) Reshape(Fixture, wanted);
        if (isNew || sent != (Object.Layer, Trigger, Surface)) Resurface(Fixture);
    }

    /// <summary>Leaves the solver until the next step at least.</summary>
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
        outline = wanted;
        outline.ApplyTo(fixture.Shape, weighs: !Trigger);
        Body?.MarkMassDirty();
        var holder = fixture.Body;
        holder.PutAt(Body == null ? outline.FixedAt : holder.Position.ToNumerics(), holder.Rotation);
    }

    /// <summary>A trigger stays in the solver on no layer: nothing touches it, but it can be found.</summary>
    void Resurface(Fixture fixture)
    {
        sent = (Object.Layer, Trigger, Surface);
        fixture.CollisionCategories = Trigger ? Category.None : (Category)LayerMask.Of(Object.Layer).Bits;
        fixture.CollidesWith = Trigger ? Category.None : (Category)Layers.CollidingWith(Object.Layer).Bits;
        fixture.Friction = Math.Max(Surface.Friction, 0);
        fixture.Restitution = Surface.Bounce;
        // A contact would keep the friction and bounce of its first moment.
        for (var edge = fixture.Body.ContactList; edge != null; edge = edge.Next)
        {
            edge.Contact.ResetFriction();
            edge.Contact.ResetRestitution();
        }
        fixture.Body.WakeWithNeighbours();
    }
}
