using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Dynamics;
using SolverContact = nkast.Aether.Physics2D.Dynamics.Contacts.Contact;

namespace Engine;

/// <summary>
/// Drops false contacts at the seams between tiles. Otherwise a box that slides over a row of tiles catches on the next
/// one. A box that slides down a wall of tiles would land on their tops.
/// </summary>
static class GhostContactFilter
{
    /// <summary>Length in metres. Boxes whose touching sides share less than this only touch at a corner.</summary>
    const float MaxCornerContact = 0.04f;

    /// <summary>Disables a contact if it is a false one. Called by the solver before it resolves the contact.</summary>
    internal static void Filter(SolverContact contact, ref Manifold before)
    {
        if (contact.Manifold.PointCount == 0 || contact.FixtureA.Shape is not PolygonShape || contact.FixtureB.Shape is not PolygonShape) return;
        contact.GetWorldManifold(out var rough, out _);
        var normal = rough.SnapToAxis();
        if (normal is { X: not 0, Y: not 0 }) return;
        if (SlidesPast(contact.FixtureB, contact.FixtureA, normal) || SlidesPast(contact.FixtureA, contact.FixtureB, -normal)) contact.Enabled = false;
    }

    /// <summary>
    /// Whether a box slides past a tile and only touches its corner. A box that moves into the corner must be stopped,
    /// unless a neighbouring tile already stops it.
    /// </summary>
    /// <param name="normal">Direction from the tile to the box.</param>
    static bool SlidesPast(Fixture box, Fixture tile, Vector2 normal)
    {
        if (box.Body.BodyType != BodyType.Dynamic) return false;
        var (one, other) = (box.Bounds(), tile.Bounds());
        var (from, to) = (Vector2.Max(one.LowerBound.ToNumerics(), other.LowerBound.ToNumerics()), Vector2.Min(one.UpperBound.ToNumerics(), other.UpperBound.ToNumerics()));
        var side = Vector2.Abs(new(normal.Y, normal.X));
        var shared = Vector2.Dot(to - from, side);
        if (shared >= MaxCornerContact) return false;

        var inwards = Vector2.CopySign(side, (other.Center - one.Center).ToNumerics());
        var dive = Vector2.Dot((box.Body.LinearVelocity - tile.Body.LinearVelocity).ToNumerics(), inwards) * Clock.PhysicsStep;
        return shared + dive < MaxCornerContact || HasNeighbourAt(box, (from + to) / 2 + (normal + inwards) * MaxCornerContact);
    }

    static bool HasNeighbourAt(Fixture box, Vector2 place)
    {
        var point = place.ToSolver();
        for (var edge = box.Body.ContactList; edge != null; edge = edge.Next)
            if ((edge.Contact.FixtureA.Body == box.Body ? edge.Contact.FixtureB : edge.Contact.FixtureA).TestPoint(ref point)) return true;
        return false;
    }
}
