using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Dynamics;
using SolverContact = nkast.Aether.Physics2D.Dynamics.Contacts.Contact;

namespace Engine;

/// <summary>Finds out after a step which flat colliders touch and which overlap.</summary>
sealed class FlatContacts
{
    /// <summary>Two boxes that share less than this of the side at which they touch only pass a seam between tiles.</summary>
    const float Graze = 0.04f;

    /// <summary>A part of a normal below this is the fault of the calculation.</summary>
    const float Hair = 0.001f;

    readonly Meetings meetings;
    readonly List<Fixture> near = [];
    readonly QueryReportFixtureDelegate noteNear;

    internal FlatContacts(Meetings meetings)
    {
        this.meetings = meetings;
        noteNear = fixture =>
        {
            near.Add(fixture);
            return true;
        };
    }

    /// <summary>A box that slides over tiles would catch on the side of the next one, and one that slides down them on its top.</summary>
    internal static void PassSeams(SolverContact contact, ref Manifold before)
    {
        if (contact.Manifold.PointCount == 0 || contact.FixtureA.Shape is not PolygonShape || contact.FixtureB.Shape is not PolygonShape) return;
        contact.GetWorldManifold(out var rough, out _);
        var normal = Exact(rough.ToOurs());
        if (normal is { X: not 0, Y: not 0 }) return;
        var (one, other) = (BoundsOf(contact.FixtureA), BoundsOf(contact.FixtureB));
        var shared = Vector2.Min(one.UpperBound.ToOurs(), other.UpperBound.ToOurs()) - Vector2.Max(one.LowerBound.ToOurs(), other.LowerBound.ToOurs());
        if ((normal.Y == 0 ? shared.Y : shared.X) < Graze) contact.Enabled = false;
    }

    internal void FindTouching(FlatBody body)
    {
        for (var edge = body.Solved.ContactList; edge != null; edge = edge.Next)
            if (edge.Contact is { IsTouching: true, Enabled: true, Manifold.PointCount: > 0 } contact) meetings.Touch(Describe(contact));
    }

    /// <summary>The solver pairs nothing without a free body, so triggers look for themselves.</summary>
    internal void FindInside(FlatCollider trigger)
    {
        if (trigger.Fixture is not { } own) return;
        var bounds = BoundsOf(own);
        own.Body.World.QueryAABB(noteNear, ref bounds);
        foreach (var fixture in near)
            if (fixture.Tag is FlatCollider other && other.Body != trigger.Body && Layers.Meet(trigger.Object.Layer, other.Object.Layer) && Overlap(own, fixture))
                meetings.Overlap(trigger, other);
        near.Clear();
    }

    /// <summary>The solver's normal points from its first collider to its second, so the second is "mine".</summary>
    static Contact Describe(SolverContact contact)
    {
        var (other, mine) = ((FlatCollider)contact.FixtureA.Tag, (FlatCollider)contact.FixtureB.Tag);
        contact.GetWorldManifold(out var normal, out var points);
        var count = contact.Manifold.PointCount;
        var point = (points[0].ToOurs() + points[count - 1].ToOurs()) / 2;
        var velocity = (other.Body?.VelocityBefore ?? default) - (mine.Body?.VelocityBefore ?? default);
        return new(mine, other, new(point, 0), new(Exact(normal.ToOurs()), 0), new(velocity, 0), count);
    }

    /// <summary>Games compare the parts of a normal with 0 to tell floors from walls.</summary>
    static Vector2 Exact(Vector2 normal) =>
        Math.Abs(normal.X) < Hair ? new(0, Math.Sign(normal.Y))
        : Math.Abs(normal.Y) < Hair ? new(Math.Sign(normal.X), 0)
        : normal;

    static AABB BoundsOf(Fixture fixture)
    {
        var place = fixture.Body.GetTransform();
        fixture.Shape.ComputeAABB(out var bounds, ref place, 0);
        return bounds;
    }

    /// <summary>By way of the touching points: the solver's own test for overlaps leaves garbage.</summary>
    static bool Overlap(Fixture one, Fixture other)
    {
        var (here, there, touching) = (one.Body.GetTransform(), other.Body.GetTransform(), default(Manifold));
        switch (one.Shape, other.Shape)
        {
            case (PolygonShape box, PolygonShape otherBox): Collision.CollidePolygons(ref touching, box, ref here, otherBox, ref there); break;
            case (PolygonShape box, CircleShape ball): Collision.CollidePolygonAndCircle(ref touching, box, ref here, ball, ref there); break;
            case (CircleShape ball, PolygonShape box): Collision.CollidePolygonAndCircle(ref touching, box, ref there, ball, ref here); break;
            case (CircleShape ball, CircleShape otherBall): Collision.CollideCircles(ref touching, ball, ref here, otherBall, ref there); break;
        }
        return touching.PointCount > 0;
    }
}
