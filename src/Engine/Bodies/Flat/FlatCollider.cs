using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;
using SolverBody = nkast.Aether.Physics2D.Dynamics.Body;

namespace Engine;

public enum FlatForm { Box, Ball }

/// <summary>
/// A box or ball in the plane of x and y, which moves, turns and squashes with its object. It belongs to the
/// nearest <see cref="FlatBody"/> at or above it; without one it stands fixed. Its object's layer says what it meets.
/// </summary>
public sealed class FlatCollider : AnyCollider
{
    Fixture? fixture;
    FlatOutline outline;
    (int Layer, bool Trigger, float Friction, float Bounce) surface;
    bool isRefused;

    public FlatForm Form { get; set; }

    /// <summary>Of a box.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>Of a ball.</summary>
    public float Radius { get; set; } = 0.5f;

    /// <summary>Its middle, seen from its object.</summary>
    public Vector2 Centre { get; set; }

    /// <summary>It stops nothing, and only tells of what enters and leaves it.</summary>
    public bool Trigger { get; set; }

    /// <summary>At 0 everything slides on it without end.</summary>
    public float Friction { get; set => field = Finite.Allows(value, "friction", this) ? Math.Max(value, 0) : field; } = 0.4f;

    /// <summary>The share of the speed that an impact gives back; of two colliders the higher one counts.</summary>
    public float Bounce { get; set => field = Finite.Allows(value, "bounce", this) ? value : field; }

    /// <summary>What it belonged to in the last step.</summary>
    public FlatBody? Body { get; private set; }

    internal override SceneObject? BodyObject => Body?.Object;

    /// <summary>Nothing while it takes no part.</summary>
    internal Fixture? Fixture => fixture;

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
        var takesPart = body is not { IsOn: false } && IsFinite(wanted) && !wanted.IsEmpty;
        if (!takesPart || body != Body || wanted.Form != outline.Form) Release();
        Body = body;
        if (!takesPart) return;

        var isNew = fixture == null;
        fixture ??= Attach(wanted);
        if (isNew || wanted != outline || Trigger != surface.Trigger) Reshape(fixture, wanted);
        if (isNew || surface != (Object.Layer, Trigger, Friction, Bounce)) Resurface(fixture);
    }

    /// <summary>Leaves the solver until the next step at least.</summary>
    internal void Release()
    {
        if (fixture?.Body is not { } holder) return;
        holder.WakeWithNeighbours();
        holder.Remove(fixture);
        fixture = null;
        if (Body != null) Body.Reshaped();
        else holder.World.Remove(holder);
    }

    bool IsFinite(in FlatOutline wanted)
    {
        isRefused = isRefused ? !Finite.Is(wanted.Reach) : !Finite.Allows(wanted.Reach, "size or place", this);
        return !isRefused;
    }

    Fixture Attach(in FlatOutline wanted)
    {
        SolverBody holder = Body?.Solved ?? FlatSpace.Current.World.CreateBody(wanted.FixedAt.ToSolver());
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
        surface = (Object.Layer, Trigger, Friction, Bounce);
        fixture.CollisionCategories = Trigger ? Category.None : (Category)LayerSet.Of(Object.Layer).Bits;
        fixture.CollidesWith = Trigger ? Category.None : (Category)Layers.MetBy(Object.Layer).Bits;
        (fixture.Friction, fixture.Restitution) = (Friction, Bounce);
        // A contact would keep the friction and bounce of its first moment.
        for (var edge = fixture.Body.ContactList; edge != null; edge = edge.Next)
        {
            edge.Contact.ResetFriction();
            edge.Contact.ResetRestitution();
        }
        fixture.Body.WakeWithNeighbours();
    }
}
