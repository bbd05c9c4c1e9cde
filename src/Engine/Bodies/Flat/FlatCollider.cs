using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

public enum FlatForm { Box, Ball }

/// <summary>
/// A box or ball in the plane of x and y, which moves, turns and squashes with its object. It belongs to the
/// nearest <see cref="FlatBody"/> at or above it; without one it stands fixed. Its object's layer says what it meets.
/// </summary>
public sealed class FlatCollider : AnyCollider
{
    FlatOutline outline;
    (int Layer, bool Trigger, Substance Surface) sent;

    public FlatForm Form { get; set; }

    /// <summary>Of a box.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>Of a ball.</summary>
    public float Radius { get; set; } = 0.5f;

    /// <summary>Its middle, seen from its object.</summary>
    public Vector2 Centre { get; set; }

    /// <summary>It stops nothing, and only tells of what enters and leaves it.</summary>
    public bool Trigger { get; set; }

    public Substance Surface
    {
        get;
        set => field = value == null ? Substance.Plain : Finite.Allows(value.Friction + value.Bounce, "surface", this) ? value : field;
    } = Substance.Plain;

    /// <summary>What it belonged to in the last step.</summary>
    public FlatBody? Body { get; private set; }

    internal override SceneObject? BodyObject => Body?.Object;

    /// <summary>Nothing while it takes no part.</summary>
    internal Fixture? Fixture { get; private set; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        FlatSpace.Current.Add(this);
    }

    protected override void OnDisabled()
    {
        Release();
        FlatSpace.Current.Remove(this);
    }

    /// <summary>Gives the solver what the game has changed since the last step.</summary>
    internal void BeforeStep()
    {
        var body = Object.GetAbove<FlatBody>();
        var wanted = FlatOutline.Of(this, body);
        var takesPart = body is not { IsOn: false } && Finite.Allows(wanted.Reach, "size or place", this) && !wanted.IsEmpty;
        if (!takesPart || body != Body || wanted.Form != outline.Form) Release();
        Body = body;
        if (!takesPart) return;

        var isNew = Fixture == null;
        Fixture ??= Attach(wanted);
        if (isNew || wanted != outline || Trigger != sent.Trigger) Reshape(Fixture, wanted);
        if (isNew || sent != (Object.Layer, Trigger, Surface)) Resurface(Fixture);
    }

    /// <summary>Leaves the solver until the next step at least.</summary>
    internal void Release()
    {
        if (Fixture?.Body is not { } holder) return;
        holder.WakeWithNeighbours();
        holder.Remove(Fixture);
        Fixture = null;
        if (Body != null) Body.Reshaped();
        else holder.World.Remove(holder);
    }

    Fixture Attach(in FlatOutline wanted)
    {
        var holder = Body?.Solved ?? FlatSpace.Current.World.CreateBody(wanted.FixedAt.ToSolver());
        var made = holder.CreateFixture(wanted.NewShape());
        made.Tag = this;
        return made;
    }

    void Reshape(Fixture fixture, in FlatOutline wanted)
    {
        outline = wanted;
        outline.Fill(fixture.Shape, weighs: !Trigger);
        Body?.Reshaped();
        var holder = fixture.Body;
        holder.PutAt(Body == null ? outline.FixedAt : holder.Position.ToOurs(), holder.Rotation);
    }

    /// <summary>A trigger stays in the solver on no layer: nothing touches it, but it can be found.</summary>
    void Resurface(Fixture fixture)
    {
        sent = (Object.Layer, Trigger, Surface);
        fixture.CollisionCategories = Trigger ? Category.None : (Category)LayerSet.Of(Object.Layer).Bits;
        fixture.CollidesWith = Trigger ? Category.None : (Category)Layers.MetBy(Object.Layer).Bits;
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
