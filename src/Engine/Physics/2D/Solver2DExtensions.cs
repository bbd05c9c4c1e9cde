using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;
using SolverBody = nkast.Aether.Physics2D.Dynamics.Body;
using SolverVector = nkast.Aether.Physics2D.Common.Vector2;

namespace Engine;

/// <summary>Extensions to the 2D physics library, and conversions between its vectors and those of .NET.</summary>
static class Solver2DExtensions
{
    /// <summary>Parts of a normal below this count as rounding errors.</summary>
    const float Epsilon = 0.001f;

    internal static SolverVector ToSolver(this Vector2 vector) => new(vector.X, vector.Y);
    internal static Vector2 ToNumerics(this SolverVector vector) => new(vector.X, vector.Y);

    /// <summary>Returns a normal without tiny rounding errors. Games compare its parts with 0 to tell floors from walls.</summary>
    internal static Vector2 SnapToAxis(this SolverVector normal) =>
        Math.Abs(normal.X) < Epsilon ? new(0, Math.Sign(normal.Y))
        : Math.Abs(normal.Y) < Epsilon ? new(Math.Sign(normal.X), 0)
        : normal.ToNumerics();

    internal static AABB Bounds(this Fixture fixture)
    {
        var place = fixture.Body.GetTransform();
        fixture.Shape.ComputeAABB(out var bounds, ref place, 0);
        return bounds;
    }

    /// <summary>
    /// Wakes a body and all that touches it. The solver doesn't do this after changes: a body asleep on a floor that is
    /// removed would hang in the air.
    /// </summary>
    internal static void WakeWithNeighbours(this SolverBody body)
    {
        body.Awake = true;
        for (var edge = body.ContactList; edge != null; edge = edge.Next) edge.Other.Awake = true;
    }

    /// <summary>Moves a body, and has the solver notice the new size of its shapes.</summary>
    internal static void PutAt(this SolverBody body, Vector2 place, float angle)
    {
        body.WakeWithNeighbours();
        var there = place.ToSolver();
        body.SetTransformIgnoreContacts(ref there, angle);
    }
}
