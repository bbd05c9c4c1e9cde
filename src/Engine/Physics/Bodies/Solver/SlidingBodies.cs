using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Engine;

/// <summary>
/// Moves all sliding bodies, such as crowds. They are circles that push each other apart. The physics library would
/// take five times as long, so it is asked only for walls and triggers.
/// </summary>
sealed class SlidingBodies(ColliderQuery colliderQuery)
{
    /// <summary>
    /// Heights in metres. Walls are looked for at the first one above a body's position, and stop the body if they
    /// reach within the second of that height.
    /// </summary>
    const float WallTestHeight = 0.5f, WallTestReach = 0.3f;

    /// <summary>Height in metres of the capsule that is used to leave a wall. It is so high that the shortest way out is sideways.</summary>
    const float Towering = 200;

    /// <summary>Distance in metres kept to walls.</summary>
    const float Gap = 0.01f;
    const int FreeingRounds = 4;

    /// <summary>Times that overlapping bodies push each other apart in a step. After only one, bodies in the middle of a crowd still overlap.</summary>
    const int YieldingRounds = 2;

    /// <summary>Overlaps for each circle for which room is made in advance, so that a dense crowd allocates no memory.</summary>
    const int OverlapsInCrowd = 16;

    /// <summary>Offsets of a millimetre in many directions. Without them, bodies on the same spot or exactly in line would never step aside.</summary>
    static readonly Vector2[] nudges = [.. Enumerable.Range(1, 16).Select(turn => new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * 0.001f)];

    readonly CircleBroadPhase solids = new(), all = new();

    /// <summary>Adds a collider of a sliding body.</summary>
    internal void Add(Collider collider)
    {
        ulong layer = LayerMask.Of(collider.Layer).Bits, met = Layers.CollidingWith(collider.Layer).Bits;
        var circle = new CircleBroadPhase.Circle(collider, layer, met, collider.AsCapsule.Radius, Flat(CentreOf(collider, collider.Body!.Interpolation.Now)));
        if (!collider.Trigger) solids.Add(circle);
        // In the search for overlaps, the upper half of the bits holds the layers of triggers.
        all.Add(collider.Trigger ? circle with { Category = layer << Layers.MaxCount, Mask = met << Layers.MaxCount | met } : circle with { Mask = met << Layers.MaxCount });
    }

    internal void Remove(Collider collider)
    {
        solids.Remove(collider);
        all.Remove(collider);
    }

    /// <summary>Moves the sliding bodies by one physics step. Until the step ends, each body's pending position holds its result so far.</summary>
    internal void Step(List<Body> bodies)
    {
        foreach (var body in bodies)
            if (body.Kind == BodyKind.Sliding) SetGoal(body);
        foreach (ref var circle in solids.Circles) circle.Centre = circle.Wanted = Flat(CentreOf(circle.Collider, GoalOf(circle.Collider.Body!)));
        var pairs = solids.FindPairs();
        for (var round = 0; round < YieldingRounds; round++)
            foreach (var (one, other) in pairs) GiveWay(ref solids.Circles[one], ref solids.Circles[other], nudges[(one + other) % nudges.Length]);
        foreach (ref var circle in solids.Circles) TakeShove(circle);
        foreach (ref var circle in solids.Circles) KeepOutOfWalls(circle);
        foreach (var body in bodies)
            if (body.Kind == BodyKind.Sliding) body.Interpolation.SetPose(GoalOf(body));
    }

    /// <summary>Reports overlaps of sliding bodies with each other and with triggers.</summary>
    /// <param name="anyTriggers">Whether the physics library holds any trigger.</param>
    internal void FindOverlaps(ContactTracker contactTracker, bool anyTriggers)
    {
        contactTracker.EnsureCapacity(all.Circles.Length * OverlapsInCrowd);
        foreach (ref var circle in all.Circles)
        {
            var collider = circle.Collider;
            var centre = CentreOf(collider, collider.Body!.Interpolation.Now);
            circle.Centre = Flat(centre);
            if (!collider.Trigger && !anyTriggers) continue;
            foreach (var other in colliderQuery.Overlapping(collider.AsCapsule, centre, PhysicsSolver.FilterFor(collider))) contactTracker.AddOverlap(collider, other);
        }
        foreach (var (first, second) in all.FindPairs())
        {
            var (one, other) = (all.Circles[first].Collider, all.Circles[second].Collider);
            if (one.Body != other.Body) contactTracker.AddOverlap(one, other);
        }
    }

    /// <summary>Adds the colliders of sliding bodies that overlap a ball to a list.</summary>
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

    static void SetGoal(Body body)
    {
        var (now, pending) = (body.Interpolation.Now, body.Pending);
        var velocity = (body.Velocity + pending.Velocity) with { Y = 0 };
        body.Velocity = velocity * Math.Clamp(1 - body.Drag * Clock.PhysicsStep, 0, 1);
        body.Pending.Position = pending.Position is { } goal ? goal with { Y = now.Position.Y } : now.Position + body.Velocity * Clock.PhysicsStep;
    }

    /// <summary>Pushes two overlapping circles apart, each by half the depth.</summary>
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

    /// <summary>Applies the push by other circles to a body. The push is limited, or bodies would shoot out of a dense crowd.</summary>
    static void TakeShove(in CircleBroadPhase.Circle circle)
    {
        var body = circle.Collider.Body!;
        var shove = circle.Centre - circle.Wanted;
        if (shove == Vector2.Zero) return;
        var most = body.Velocity.Length() * Clock.PhysicsStep + circle.Radius / 2;
        body.Pending.Position += new Vector3(shove.X, 0, shove.Y) * Math.Min(most / shove.Length(), 1);
    }

    /// <summary>Moves a body back out of walls, and takes away the part of its velocity that points into them.</summary>
    void KeepOutOfWalls(in CircleBroadPhase.Circle circle)
    {
        var collider = circle.Collider;
        var body = collider.Body!;
        var height = body.Interpolation.Now.Position.Y + WallTestHeight;
        var (from, to) = (CentreOf(collider, body.Interpolation.Now) with { Y = height }, CentreOf(collider, GoalOf(body)) with { Y = height });
        var reach = new Vector3(2 * circle.Radius, WallTestReach, 2 * circle.Radius);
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

    /// <summary>
    /// Returns where a straight movement ends: at its goal, or before the first wall on the way. Checking only the goal
    /// would let a dense crowd push its front row through thick walls.
    /// </summary>
    static Vector3 Stop(List<RigidBodyShape> walls, Vector3 from, Vector3 to)
    {
        var length = Vector3.Distance(from, to);
        if (length < ColliderQuery.Epsilon) return to;
        var way = new Ray(from, (to - from) / length);
        foreach (var wall in walls)
            if (IsWithin(wall, from, length + Gap) && wall.RayCast(from, way.Direction, out _, out var distance) && distance > 0) length = Math.Min(length, Math.Max(distance - Gap, 0));
        return way.At(length);
    }

    /// <summary>Moves a circle out of walls.</summary>
    /// <returns>False if the walls leave no room and keep pushing it to and fro.</returns>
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

    /// <summary>Whether the wall's bounding box is within a horizontal distance of a point. Saves most exact tests.</summary>
    static bool IsWithin(RigidBodyShape wall, Vector3 point, float distance) =>
        Vector3.DistanceSquared(Vector3.Clamp(point, wall.WorldBoundingBox.Min, wall.WorldBoundingBox.Max) with { Y = point.Y }, point) <= distance * distance;

    /// <summary>Returns the shortest horizontal move that takes a circle out of a wall, or zero if they don't overlap.</summary>
    static Vector3 WayOut(RigidBodyShape wall, Vector3 centre, float radius)
    {
        if (ColliderShapes.ClosestPoint(wall, centre) is not { } nearest) return ColliderShapes.Separation(wall, new(radius, Towering), centre) with { Y = 0 };
        var away = (centre - nearest) with { Y = 0 };
        var distance = away.Length();
        return Math.Abs(nearest.Y - centre.Y) < WallTestReach && distance > ColliderQuery.Epsilon && distance < radius - ColliderQuery.Epsilon ? away * (radius / distance - 1) : Vector3.Zero;
    }

    static Pose GoalOf(Body body) => new(body.Pending.Position!.Value, body.Pending.Rotation ?? body.Interpolation.Now.Rotation);
    static Vector3 CentreOf(Collider collider, in Pose body) => body.Position + Vector3.Transform(collider.LocalPose.Position, body.Rotation);

    /// <summary>Returns the point seen from above, as x and z.</summary>
    static Vector2 Flat(Vector3 point) => new(point.X, point.Z);
}
