namespace Vrex;

/// <summary>Brings nobody back under an opponent's eyes, as long as his side has a point that none of them sees.</summary>
public class SafeRespawnController : RespawnController
{
    /// <summary>Metres within which an opponent need not even see the point.</summary>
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
