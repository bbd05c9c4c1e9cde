using System.Numerics;

namespace Engine;

/// <summary>Where a ray or a moving shape meets a collider.</summary>
/// <param name="Normal">Direction in which the surface faces at that point.</param>
/// <param name="Distance">Distance in metres from the start.</param>
public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);

/// <summary>
/// Queries on 3D colliders: rays, overlaps and free places. They use the positions of the last physics step, and also
/// find new colliders. If no layers are given, all count. Triggers count only on request.
/// </summary>
public static class PhysicsWorld
{
    /// <summary>Acceleration by gravity, downwards, in metres per second squared.</summary>
    public const float Gravity = 9.81f;

    static PhysicsSolver? solver;

    static PhysicsWorld() => Game.Resetting += () =>
    {
        solver?.Dispose();
        solver = null;
    };

    internal static PhysicsSolver Solver => solver ??= new();

    /// <summary>
    /// Whether a ray hits a collider within a length in metres, which may be infinite. Returns the nearest hit. A
    /// collider in which the ray starts does not count.
    /// </summary>
    public static bool Raycast(Ray ray, float length, out Hit hit, LayerMask? layers = null, bool triggers = false)
    {
        hit = default;
        if (solver == null || !CanCast(ray, length)) return false;
        solver.ApplyChanges();
        return solver.Query.Raycast(ray with { Direction = Vector3.Normalize(ray.Direction) }, length, Wanted(layers, triggers), out hit);
    }

    /// <summary>Whether a collider lies between two points. Returns the hit nearest to the first point.</summary>
    public static bool RaycastBetween(Vector3 from, Vector3 to, out Hit hit, LayerMask? layers = null, bool triggers = false) =>
        Raycast(new(from, to - from), Vector3.Distance(from, to), out hit, layers, triggers);

    /// <summary>Whether a ball that moves along a ray hits a collider within a length in metres. Returns the nearest hit, whose distance is how far the ball comes.</summary>
    public static bool Spherecast(Ray ray, float radius, float length, out Hit hit, LayerMask? layers = null, bool triggers = false)
    {
        hit = default;
        if (solver == null || !CanCast(ray, length)) return false;
        solver.ApplyChanges();
        return solver.Query.Sweep(new(radius), ray with { Direction = Vector3.Normalize(ray.Direction) }, length, Wanted(layers, triggers), out hit);
    }

    /// <summary>Finds the colliders that overlap a ball, in the order in which they were switched on.</summary>
    /// <param name="found">Receives as many colliders as fit.</param>
    /// <returns>The number of colliders written.</returns>
    public static int Overlap(Vector3 centre, float radius, Span<Collider> found, LayerMask? layers = null, bool triggers = false)
    {
        var all = Overlapping(centre, radius, Wanted(layers, triggers));
        if (all == null) return 0;
        all.Sort(static (a, b) => a.Number.CompareTo(b.Number));
        var count = Math.Min(all.Count, found.Length);
        for (var i = 0; i < count; i++) found[i] = all[i];
        return count;
    }

    /// <summary>Whether no collider overlaps the ball.</summary>
    public static bool IsFree(Vector3 centre, float radius, LayerMask? layers = null, bool triggers = false) =>
        Overlapping(centre, radius, Wanted(layers, triggers)) is null or [];

    static bool CanCast(Ray ray, float length) =>
        FiniteCheck.IsFinite(ray.Origin) && FiniteCheck.IsFinite(ray.Direction) && ray.Direction.Length() >= ColliderQuery.Epsilon && length > 0;

    static List<Collider>? Overlapping(Vector3 centre, float radius, QueryFilter queryFilter)
    {
        if (solver == null || !FiniteCheck.IsFinite(centre) || !float.IsFinite(radius) || radius < 0) return null;
        solver.ApplyChanges();
        // The solver needs a size, so a point becomes a tiny ball.
        var all = solver.Query.Overlapping(new(Math.Max(radius, ColliderQuery.Epsilon)), centre, queryFilter);
        solver.SlidingBodies.AddOverlapping(centre, radius, queryFilter, all);
        return all;
    }

    static QueryFilter Wanted(LayerMask? layers, bool triggers) => new(layers ?? LayerMask.All, triggers ? ColliderKinds.All : ColliderKinds.Solids);
}
