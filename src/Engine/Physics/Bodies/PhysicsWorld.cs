using System.Numerics;

namespace Engine;

/// <summary>What a ray has found: the very collider, where, and which way its surface faces there.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);

/// <summary>
/// Asks what is where. It knows colliders at their places of the last physics step, and new ones at once.
/// Without a word on layers it looks at all of them; triggers count only if they are asked for.
/// </summary>
public static class PhysicsWorld
{
    /// <summary>Metres a second, each second, downwards.</summary>
    public const float Gravity = 9.81f;

    static PhysicsSolver? solver;

    static PhysicsWorld() => Game.Resetting += () =>
    {
        solver?.Dispose();
        solver = null;
    };

    internal static PhysicsSolver Solver => solver ??= new();

    /// <summary>The nearest collider on the ray within that length, which may be infinite. One in which it begins does not count.</summary>
    public static bool Raycast(Ray ray, float length, out Hit hit, LayerMask? layers = null, bool triggers = false)
    {
        hit = default;
        if (solver == null || !FiniteCheck.IsFinite(ray.Origin) || !FiniteCheck.IsFinite(ray.Direction) || ray.Direction.Length() < ColliderQuery.Epsilon || !(length > 0)) return false;
        solver.ApplyChanges();
        return solver.Query.Raycast(ray with { Direction = Vector3.Normalize(ray.Direction) }, length, Wanted(layers, triggers), out hit);
    }

    public static bool RaycastBetween(Vector3 from, Vector3 to, out Hit hit, LayerMask? layers = null, bool triggers = false) =>
        Raycast(new(from, to - from), Vector3.Distance(from, to), out hit, layers, triggers);

    /// <summary>The colliders that reach into a ball, in the order in which they were switched on, as many as fit.</summary>
    public static int Overlap(Vector3 centre, float radius, Span<Collider> found, LayerMask? layers = null, bool triggers = false)
    {
        var all = Overlapping(centre, radius, Wanted(layers, triggers));
        if (all == null) return 0;
        all.Sort(static (a, b) => a.Number.CompareTo(b.Number));
        var count = Math.Min(all.Count, found.Length);
        for (var i = 0; i < count; i++) found[i] = all[i];
        return count;
    }

    /// <summary>Whether no collider reaches into the ball.</summary>
    public static bool IsFree(Vector3 centre, float radius, LayerMask? layers = null, bool triggers = false) =>
        Overlapping(centre, radius, Wanted(layers, triggers)) is null or [];

    static List<Collider>? Overlapping(Vector3 centre, float radius, QueryFilter queryFilter)
    {
        if (solver == null || !FiniteCheck.IsFinite(centre) || !float.IsFinite(radius) || radius < 0) return null;
        solver.ApplyChanges();
        // A point is a ball too, but the solver takes none without a size.
        var all = solver.Query.Overlapping(new(Math.Max(radius, ColliderQuery.Epsilon)), centre, queryFilter);
        solver.SlidingBodies.AddOverlapping(centre, radius, queryFilter, all);
        return all;
    }

    static QueryFilter Wanted(LayerMask? layers, bool triggers) => new(layers ?? LayerMask.All, triggers ? ColliderKinds.All : ColliderKinds.Solids);
}
