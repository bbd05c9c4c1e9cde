using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Dynamics;
using SolverContact = nkast.Aether.Physics2D.Dynamics.Contacts.Contact;

namespace Engine;

/// <summary>Finds the 2D colliders that touch or overlap after a physics step.</summary>
sealed class ContactFinder2D
{
    readonly ContactTracker contactTracker;
    readonly List<Fixture> near = [];
    readonly QueryReportFixtureDelegate noteNear;

    internal ContactFinder2D(ContactTracker contactTracker)
    {
        this.contactTracker = contactTracker;
        noteNear = fixture =>
        {
            near.Add(fixture);
            return true;
        };
    }

    internal void FindTouching(Body2D body)
    {
        for (var edge = body.Raw.ContactList; edge != null; edge = edge.Next)
            if (edge.Contact is { IsTouching: true, Enabled: true, Manifold.PointCount: > 0 } contact) contactTracker.AddContact(Describe(contact));
    }

    /// <summary>Reports what overlaps a trigger. The solver reports no pair without a dynamic body, so triggers search for themselves.</summary>
    internal void FindInside(Collider2D trigger)
    {
        if (trigger.Fixture is not { } own) return;
        var bounds = own.Bounds();
        own.Body.World.QueryAABB(noteNear, ref bounds);
        foreach (var fixture in near)
            if (fixture.Tag is Collider2D other && other.Body != trigger.Body && Layers.CanCollide(trigger.Object.Layer, other.Object.Layer) && Overlap(own, fixture))
                contactTracker.AddOverlap(trigger, other);
        near.Clear();
    }

    /// <summary>
    /// Returns a contact of the solver as a <see cref="Contact"/>. The solver's normal points from its first collider
    /// to its second, so the second one is "mine".
    /// </summary>
    static Contact Describe(SolverContact contact)
    {
        var (other, mine) = ((Collider2D)contact.FixtureA.Tag, (Collider2D)contact.FixtureB.Tag);
        contact.GetWorldManifold(out var normal, out var points);
        var count = contact.Manifold.PointCount;
        var point = (points[0].ToNumerics() + points[count - 1].ToNumerics()) / 2;
        var velocity = (other.Body?.VelocityBefore ?? default) - (mine.Body?.VelocityBefore ?? default);
        return new(mine, other, new(point, 0), new(normal.SnapToAxis(), 0), new(velocity, 0), count);
    }

    /// <summary>Whether two colliders overlap. Tests for touching points, because the solver's own overlap test allocates memory.</summary>
    static bool Overlap(Fixture one, Fixture other)
    {
        var here = one.Body.GetTransform();
        var there = other.Body.GetTransform();
        var touching = default(Manifold);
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
