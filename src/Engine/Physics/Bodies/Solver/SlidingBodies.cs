using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Engine;

/// <summary>
/// Moves the sliding bodies. They never enter the library, which would take five times as long over a crowd:
/// they are circles that give way to each other, and that ask it only for walls and triggers.
/// </summary>
sealed class SlidingBodies(ColliderQuery colliderQuery)
{
    /// <summary>Walls are felt at this height above a body; what stays a kerb below it is walked over.</summary>
    const float Knee = 0.5f, Kerb = 0.3f;

    /// <summary>A capsule so high can leave a house only sideways.</summary>
    const float Towering = 200;

    const float Gap = 0.01f;
    const int FreeingRounds = 4;

    /// <summary>After a single one, those in the middle of a pressing crowd still stand in each other.</summary>
    const int YieldingRounds = 2;

    /// <summary>For each circle. Room for them is made when the crowd comes, not in the middle of its first brawl.</summary>
    const int OverlapsInBrawl = 16;

    /// <summary>A millimetre in many directions: those on one spot, or exactly in line, need a reason to step aside.</summary>
    static readonly Vector2[] nudges = [.. Enumerable.Range(1, 16).Select(turn => new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * 0.001f)];

    readonly CircleBroadPhase solids = new(), all = new();

    /// <summary>In the sweep for overlaps, the layers of triggers are the upper half of the bits.</summary>
    internal void Add(Collider collider)
    {
        ulong layer = LayerMask.Of(collider.Layer).Bits, met = Layers.CollidingWith(collider.Layer).Bits;
        var circle = new CircleBroadPhase.Circle(collider, layer, met, collider.AsCapsule.Radius, Flat(CentreOf(collider, collider.Body!.Interpolation.Now)));
        if (!collider.Trigger) solids.Add(circle);
        all.Add(collider.Trigger ? circle with { Category = layer << Layers.MaxCount, Mask = met << Layers.MaxCount | met } : circle with { Mask = met << Layers.MaxCount });
    }

    internal void Remove(Collider collider)
    {
        solids.Remove(collider);
        all.Remove(collider);
    }

    /// <summary>While the step lasts, each body's wished position is where it has got to so far.</summary>
    internal void Step(List<Body> bodies)
    {
        foreach (var body in bodies)
            if (body.Kind == BodyKind.Sliding) Aim(body);
        foreach (ref var circle in solids.Circles) circle.Centre = circle.Wanted = Flat(CentreOf(circle.Collider, GoalOf(circle.Collider.Body!)));
        var pairs = solids.FindPairs();
        for (var round = 0; round < YieldingRounds; round++)
            foreach (var (one, other) in pairs) GiveWay(ref solids.Circles[one], ref solids.Circles[other], nudges[(one + other) % nudges.Length]);
        foreach (ref var circle in solids.Circles) TakeShove(circle);
        foreach (ref var circle in solids.Circles) KeepOutOfWalls(circle);
        foreach (var body in bodies)
            if (body.Kind == BodyKind.Sliding) body.Interpolation.SetPose(GoalOf(body));
    }

    /// <param name="anyTriggers">Whether the library holds a trigger at all.</param>
    internal void FindOverlaps(ContactTracker contactPairs, bool anyTriggers)
    {
        contactPairs.EnsureCapacity(all.Circles.Length * OverlapsInBrawl);
        foreach (ref var circle in all.Circles)
        {
            var collider = circle.Collider;
            var centre = CentreOf(collider, collider.Body!.Interpolation.Now);
            circle.Centre = Flat(centre);
            if (!collider.Trigger && !anyTriggers) continue;
            foreach (var other in colliderQuery.Overlapping(collider.AsCapsule, centre, PhysicsSolver.FilterFor(collider))) contactPairs.AddOverlap(collider, other);
        }
        foreach (var (first, second) in all.FindPairs())
        {
            var (one, other) = (all.Circles[first].Collider, all.Circles[second].Collider);
            if (one.Body != other.Body) contactPairs.AddOverlap(one, other);
        }
    }

    internal void AddOverlapping(Vector3 centre, float radius, in QueryFilter queryFilter, List<Collider> found)
    {
        foreach (ref var circle in all.Circles)
        {
            var collider = circle.Collider;
            var reach = radius + circle.Radius;
            if (Vector2.DistanceSquared(circle.Centre, Flat(centre)) > reach * reach || !queryFilter.Passes(collider)) continue;
            var apart = centre - CentreOf(collider, collider.Body!.Interpolation.Now);
            apart.Y = Math.Max(Math.Abs(apart.Y) - collider.AsCapsule.HalfLength, 0);
            if (apart.Length() <= reach) found.Add(collider);
        }
    }

    static void Aim(Body body)
    {
        var (now, wished) = (body.Interpolation.Now, body.Pending);
        var velocity = (body.Velocity + wished.Velocity) with { Y = 0 };
        body.Velocity = velocity * Math.Clamp(1 - body.Drag * Clock.PhysicsStep, 0, 1);
        body.Pending.Position = wished.Position is { } goal ? goal with { Y = now.Position.Y } : now.Position + body.Velocity * Clock.PhysicsStep;
    }

    /// <summary>Each by half.</summary>
    static void GiveWay(ref CircleBroadPhase.Circle one, ref CircleBroadPhase.Circle other, Vector2 nudge)
    {
        var apart = other.Centre - one.Centre + nudge;
        var distance = apart.Length();
        var depth = one.Radius + other.Radius - distance;
        if (depth <= 0 || distance == 0 || one.Collider.Body == other.Collider.Body) return;
        var away = apart / distance;
        one.Centre -= away * depth / 2;
        other.Centre += away * depth / 2;
    }

    /// <summary>Not much further than he goes by himself, or a jam would spit people out a metre at a step.</summary>
    static void TakeShove(in CircleBroadPhase.Circle circle)
    {
        var body = circle.Collider.Body!;
        var shove = circle.Centre - circle.Wanted;
        if (shove == Vector2.Zero) return;
        var most = body.Velocity.Length() * Clock.PhysicsStep + circle.Radius / 2;
        body.Pending.Position += new Vector3(shove.X, 0, shove.Y) * Math.Min(most / shove.Length(), 1);
    }

    void KeepOutOfWalls(in CircleBroadPhase.Circle circle)
    {
        var collider = circle.Collider;
        var body = collider.Body!;
        var knee = body.Interpolation.Now.Position.Y + Knee;
        var (from, to) = (CentreOf(collider, body.Interpolation.Now) with { Y = knee }, CentreOf(collider, GoalOf(body)) with { Y = knee });
        var reach = new Vector3(2 * circle.Radius, Kerb, 2 * circle.Radius);
        var walls = colliderQuery.ShapesInBounds(Vector3.Min(from, to) - reach, Vector3.Max(from, to) + reach, new(Layers.CollidingWith(collider.Layer)));
        if (walls.Count == 0) return;
        var end = Stop(walls, from, to);
        if (!Free(walls, ref end, circle.Radius))
        {
            end = from;
            Free(walls, ref end, circle.Radius);
        }
        var held = end - to;
        if (held.Length() < ColliderQuery.Epsilon) return;
        var away = Vector3.Normalize(held);
        body.Pending.Position += held;
        body.Velocity -= away * Math.Min(Vector3.Dot(body.Velocity, away), 0);
    }

    /// <summary>Without this, those in front of a pressing crowd are squeezed through walls a metre thick.</summary>
    static Vector3 Stop(List<RigidBodyShape> walls, Vector3 from, Vector3 to)
    {
        var length = Vector3.Distance(from, to);
        if (length < ColliderQuery.Epsilon) return to;
        var way = new Ray(from, (to - from) / length);
        foreach (var wall in walls)
            if (IsWithin(wall, from, length + Gap) && wall.RayCast(from, way.Direction, out _, out var distance) && distance > 0) length = Math.Min(length, Math.Max(distance - Gap, 0));
        return way.At(length);
    }

    /// <returns>False if walls push him to and fro: there is no room for him.</returns>
    static bool Free(List<RigidBodyShape> walls, ref Vector3 centre, float radius)
    {
        for (var round = 0; round < FreeingRounds; round++)
        {
            var pushes = 0;
            foreach (var wall in walls)
            {
                if (!IsWithin(wall, centre, radius)) continue;
                var way = WayOut(wall, centre, radius);
                centre += way;
                if (way.Length() > Gap) pushes++;
            }
            if (pushes == 0 || walls.Count == 1) return true;
        }
        return false;
    }

    /// <summary>By its box alone, which spares most of the exact questions.</summary>
    static bool IsWithin(RigidBodyShape wall, Vector3 point, float distance) =>
        Vector3.DistanceSquared(Vector3.Clamp(point, wall.WorldBoundingBox.Min, wall.WorldBoundingBox.Max) with { Y = point.Y }, point) <= distance * distance;

    static Vector3 WayOut(RigidBodyShape wall, Vector3 centre, float radius)
    {
        if (ColliderShapes.ClosestPoint(wall, centre) is not { } nearest) return ColliderShapes.Separation(wall, new(radius, Towering), centre) with { Y = 0 };
        var away = (centre - nearest) with { Y = 0 };
        var distance = away.Length();
        return Math.Abs(nearest.Y - centre.Y) < Kerb && distance > ColliderQuery.Epsilon && distance < radius - ColliderQuery.Epsilon ? away * (radius / distance - 1) : Vector3.Zero;
    }

    static Pose GoalOf(Body body) => new(body.Pending.Position!.Value, body.Pending.Rotation ?? body.Interpolation.Now.Rotation);
    static Vector3 CentreOf(Collider collider, in Pose body) => body.Position + Vector3.Transform(collider.LocalPose.Position, body.Rotation);
    static Vector2 Flat(Vector3 point) => new(point.X, point.Z);
}
