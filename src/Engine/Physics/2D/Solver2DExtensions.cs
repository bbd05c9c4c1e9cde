using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;
using SolverBody = nkast.Aether.Physics2D.Dynamics.Body;
using SolverVector = nkast.Aether.Physics2D.Common.Vector2;

namespace Engine;

/// <summary>What the solver of flat bodies lacks, and the border between its vectors and ours.</summary>
static class Solver2DExtensions
{
    /// <summary>A part of a normal below this is the fault of the calculation.</summary>
    const float Hair = 0.001f;

    internal static SolverVector ToSolver(this Vector2 vector) => new(vector.X, vector.Y);
    internal static Vector2 ToNumerics(this SolverVector vector) => new(vector.X, vector.Y);

    /// <summary>Games compare the parts of a normal with 0 to tell floors from walls.</summary>
    internal static Vector2 SnapToAxis(this SolverVector normal) =>
        Math.Abs(normal.X) < Hair ? new(0, Math.Sign(normal.Y))
        : Math.Abs(normal.Y) < Hair ? new(Math.Sign(normal.X), 0)
        : normal.ToNumerics();

    internal static AABB Bounds(this Fixture fixture)
    {
        var place = fixture.Body.GetTransform();
        fixture.Shape.ComputeAABB(out var bounds, ref place, 0);
        return bounds;
    }

    /// <summary>No change wakes anybody by itself: what slept on a floor that has gone would hang in the air.</summary>
    internal static void WakeWithNeighbours(this SolverBody body)
    {
        body.Awake = true;
        for (var edge = body.ContactList; edge != null; edge = edge.Next) edge.Other.Awake = true;
    }

    /// <summary>Also lets the solver see the new size of its shapes.</summary>
    internal static void PutAt(this SolverBody body, Vector2 place, float angle)
    {
        body.WakeWithNeighbours();
        var there = place.ToSolver();
        body.SetTransformIgnoreContacts(ref there, angle);
    }
}
