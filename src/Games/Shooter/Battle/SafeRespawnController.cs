namespace Vrex;

/// <summary>Chooses respawn points that no opponent can see, as long as the team has one.</summary>
public class SafeRespawnController : RespawnController
{
    /// <summary>Distance in metres within which an opponent makes a point unsafe even if he cannot see it.</summary>
    const float TooNear = 14;

    const float EyeHeight = 1.5f;

    public override Transform? GetPoint(int team, float checkDistance)
    {
        if (SpawnsOf(team) is not { } spawns) return null;
        var opponents = OpponentsOf(team);
        var free = spawns.FindAll(spawn => PhysicsWorld.IsFree(spawn.Transform.Position, checkDistance, UnitLayers.Living, triggers: true));
        var hidden = free.FindAll(spawn => !opponents.Exists(eye => IsExposed(spawn.Transform.Position, eye)));
        return (hidden.RandomElement() ?? (free.Count > 0 ? free : spawns).MaxBy(spawn => DistanceToNearest(opponents, spawn.Transform.Position)))!.Transform;
    }

    static List<Vector3> OpponentsOf(int team) =>
        [.. Scene.FindComponents<HitPointsSystem>().Where(unit => unit.Team != team && !unit.IsDead).Select(unit => unit.Transform.Position)];

    static float DistanceToNearest(List<Vector3> opponents, Vector3 point) => opponents.Select(eye => Vector3.Distance(eye, point)).DefaultIfEmpty().Min();

    static bool IsExposed(Vector3 point, Vector3 eye)
    {
        var height = Vector3.UnitY * EyeHeight;
        return Vector3.Distance(point, eye) < TooNear || !PhysicsWorld.RaycastBetween(eye + height, point + height, out _, UnitLayers.Level);
    }
}
