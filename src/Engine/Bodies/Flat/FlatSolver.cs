using System.Numerics;
using SolverBody = nkast.Aether.Physics2D.Dynamics.Body;
using SolverVector = nkast.Aether.Physics2D.Common.Vector2;

namespace Engine;

/// <summary>What the solver of flat bodies lacks, and the border between its vectors and ours.</summary>
static class FlatSolver
{
    internal static SolverVector ToSolver(this Vector2 vector) => new(vector.X, vector.Y);
    internal static Vector2 ToOurs(this SolverVector vector) => new(vector.X, vector.Y);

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
