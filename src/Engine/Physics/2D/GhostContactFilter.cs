using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Dynamics;
using SolverContact = nkast.Aether.Physics2D.Dynamics.Contacts.Contact;

namespace Engine;

/// <summary>
/// Left to the solver, a box that slides over tiles catches on the side of the next one, and one that slides down
/// them finds ground on its top. Such contacts are passed over.
/// </summary>
static class GhostContactFilter
{
    /// <summary>Two boxes that share less than this of the side at which they touch meet only corner to corner.</summary>
    const float Graze = 0.04f;

    internal static void Filter(SolverContact contact, ref Manifold before)
    {
        if (contact.Manifold.PointCount == 0 || contact.FixtureA.Shape is not PolygonShape || contact.FixtureB.Shape is not PolygonShape) return;
        contact.GetWorldManifold(out var rough, out _);
        var normal = rough.SnapToAxis();
        if (normal is { X: not 0, Y: not 0 }) return;
        if (SlidesPast(contact.FixtureB, contact.FixtureA, normal) || SlidesPast(contact.FixtureA, contact.FixtureB, -normal)) contact.Enabled = false;
    }

    /// <summary>One that dives at the corner must be stopped, or it would end the step inside: unless the tile before this one stops it.</summary>
    /// <param name="normal">From the tile to the box.</param>
    static bool SlidesPast(Fixture box, Fixture tile, Vector2 normal)
    {
        if (box.Body.BodyType != BodyType.Dynamic) return false;
        var (one, other) = (box.Bounds(), tile.Bounds());
        var (from, to) = (Vector2.Max(one.LowerBound.ToNumerics(), other.LowerBound.ToNumerics()), Vector2.Min(one.UpperBound.ToNumerics(), other.UpperBound.ToNumerics()));
        var side = Vector2.Abs(new(normal.Y, normal.X));
        var shared = Vector2.Dot(to - from, side);
        if (shared >= Graze) return false;

        var inwards = Vector2.CopySign(side, (other.Center - one.Center).ToNumerics());
        var dive = Vector2.Dot((box.Body.LinearVelocity - tile.Body.LinearVelocity).ToNumerics(), inwards) * Clock.PhysicsStep;
        return shared + dive < Graze || HasNeighbourAt(box, (from + to) / 2 + (normal + inwards) * Graze);
    }

    static bool HasNeighbourAt(Fixture box, Vector2 place)
    {
        var point = place.ToSolver();
        for (var edge = box.Body.ContactList; edge != null; edge = edge.Next)
            if ((edge.Contact.FixtureA.Body == box.Body ? edge.Contact.FixtureB : edge.Contact.FixtureA).TestPoint(ref point)) return true;
        return false;
    }
}
