namespace Vrex;

/// <summary>Finds what a shot, a blow or a blast reaches.</summary>
public static class LineOfFire
{
    const string Head = "Head";

    /// <summary>How far into a collider a ray goes on, so that it does not find the same one again.</summary>
    const float Skin = 0.01f;

    /// <summary>How far behind a body's surface its head may lie.</summary>
    const float BodyDepth = 2;
    const int MostPassed = 16, MostReached = 256;

    static readonly Collider[] reached = new Collider[MostReached];

    /// <summary>What takes the hits on this collider, if anything does.</summary>
    public static ICollider? OwnerOf(Collider collider) => ActionServices.CollidersContainer?.GetCollider(collider);

    /// <summary>Triggers count only as parts of something that can be hit.</summary>
    public static bool Stops(Collider collider) => !collider.Trigger || OwnerOf(collider) != null;

    /// <summary>The first thing on the ray that is no part of the shooter. A ray that enters a unit goes on to its head, which lies inside the body.</summary>
    public static bool Cast(Ray ray, float length, LayerMask mask, Transform? shooter, out Hit hit)
    {
        ray = ray with { Direction = Vector3.Normalize(ray.Direction) };
        var from = 0f;
        for (var passed = 0; passed < MostPassed && Next(ray, ref from, length, mask, out hit); passed++)
        {
            if (!Stops(hit.Collider) || IsPartOf(hit.Collider, shooter)) continue;
            if (OwnerOf(hit.Collider) is IHitPointsSystem unit && !IsHead(hit.Collider)) hit = HeadOf(unit, ray, from, mask) ?? hit;
            return true;
        }
        hit = default;
        return false;
    }

    /// <summary>All that reaches into the ball, but for the shooter: each target once, and a unit by its body.</summary>
    public static List<(Collider Collider, ICollider? Owner)> Overlap(Vector3 centre, float radius, LayerMask mask, Transform? shooter = null)
    {
        List<(Collider Collider, ICollider? Owner)> found = [];
        foreach (var collider in reached.AsSpan(0, PhysicsWorld.Overlap(centre, radius, reached, mask, triggers: true)))
        {
            var owner = OwnerOf(collider);
            if (!Stops(collider) || IsPartOf(collider, shooter) || (owner != null && found.Exists(other => other.Owner == owner))) continue;
            found.Add((owner is IHitPointsSystem unit ? BodyOf(unit) ?? collider : collider, owner));
        }
        Array.Clear(reached);
        return found;
    }

    static bool Next(Ray ray, ref float from, float length, LayerMask mask, out Hit hit)
    {
        if (!PhysicsWorld.Raycast(ray with { Origin = ray.At(from) }, length - from, out hit, mask, triggers: true)) return false;
        hit = hit with { Distance = from + hit.Distance };
        from = hit.Distance + Skin;
        return true;
    }

    static Hit? HeadOf(IHitPointsSystem unit, Ray ray, float from, LayerMask mask)
    {
        var end = from + BodyDepth;
        for (var passed = 0; passed < MostPassed && Next(ray, ref from, end, mask, out var hit); passed++)
            if (IsHead(hit.Collider) && OwnerOf(hit.Collider) == unit) return hit;
        return null;
    }

    static Collider? BodyOf(IHitPointsSystem unit) => unit.Object.GetAllBelow<Collider>().Find(part => !IsHead(part) && OwnerOf(part) == unit);
    static bool IsHead(Collider collider) => collider.Object.Name == Head;
    static bool IsPartOf(Collider collider, Transform? shooter) => shooter != null && (collider.Transform == shooter || collider.Transform.IsBelow(shooter));
}
