namespace Vrex;

/// <summary>Physics queries for what a shot, a blow or a blast hits.</summary>
public static class LineOfFire
{
    const string Head = "Head";

    /// <summary>Metres into a hit collider at which the ray continues, so that it doesn't find the same collider again.</summary>
    const float Skin = 0.01f;

    /// <summary>Most metres between the surface of a body collider and the head inside it.</summary>
    const float BodyDepth = 2;

    /// <summary>Most colliders that one ray passes, and most that one overlap query finds.</summary>
    const int MostPassed = 16, MostReached = 256;

    static readonly Collider[] reached = new Collider[MostReached];

    /// <summary>Returns the unit or prop that takes the hits on this collider; null if there is none.</summary>
    public static ICollider? OwnerOf(Collider collider) => ActionServices.CollidersContainer?.GetCollider(collider);

    /// <summary>Whether a shot stops at this collider. A trigger stops shots only if it is part of something that can be hit.</summary>
    public static bool Stops(Collider collider) => !collider.Trigger || OwnerOf(collider) != null;

    /// <summary>
    /// Finds the first thing on the ray that isn't part of the shooter. If that is a unit's body, the ray goes on to look
    /// for the head, which lies inside the body collider.
    /// </summary>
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

    /// <summary>Returns everything within the sphere except the shooter. Each target is listed once, a unit with its body collider.</summary>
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
