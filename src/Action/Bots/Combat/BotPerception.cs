namespace Vrex.BOTS;

/// <summary>A fighter's eyes and ears: whom it sees, after the moment that a person would need to notice.</summary>
sealed class BotPerception(CombatAI combatAI)
{
    const float EyeHeight = 1.2f;

    /// <summary>Metres: how far it sees, how far after a hit, and how near it hears those behind it.</summary>
    const float Sight = 32, AlarmedSight = 60, Hearing = 7;

    /// <summary>How far one sees who will not come back. He lies low, or all would be decided in one fight across the level.</summary>
    const float WarySight = 10;

    /// <summary>Degrees to either side.</summary>
    const float FieldOfView = 75;

    /// <summary>Seconds for which it looks all round after a hit, and for which one who was out of sight needs no new noticing.</summary>
    const float Alarmed = 2.5f, Remembered = 1.2f;

    /// <summary>Another must be so much nearer for it to turn from the one that it fights.</summary>
    const float CurrentTargetBias = 0.6f;

    const float WholeLevel = 300;
    const int MostColliders = 64;

    /// <summary>Seconds, from the least skilled to the best, and by what a single reaction differs from that.</summary>
    static readonly FloatRange reaction = new(0.9f, 0.3f), mood = new(0.8f, 1.3f);

    readonly Collider[] found = new Collider[MostColliders];
    readonly LayerMask level = LayerMask.Of("Default", "Wall", "Terrain");
    EnemyTarget? watched;
    double seenAt = double.NegativeInfinity, noticedAt, hurtAt = double.NegativeInfinity;
    float health = 1;

    public EnemyTarget? Enemy { get; private set; }

    /// <summary>Where the last one was when it lost sight of him.</summary>
    public Vector3 LastSeen { get; private set; }

    /// <summary>Whether that one may still be there.</summary>
    public bool HasLastKnownTarget => watched is { IsLiving: true };

    /// <summary>The nearest enemy, seen or not. It is only for finding the way to where the battle is.</summary>
    public EnemyTarget? Nearest { get; private set; }

    public bool IsUnderFire => Clock.Time - hurtAt < Alarmed;

    public void Look()
    {
        if (combatAI.Health < health) hurtAt = Clock.Time;
        health = combatAI.Health;
        Enemy = null;
        if (PickOne() is not { } seen) return;
        if (seen.Unit != watched?.Unit || Clock.Time - seenAt > Remembered) noticedAt = Clock.Time + reaction.Lerp(combatAI.skill) * mood.RandomValue();
        watched = seen;
        seenAt = Clock.Time;
        LastSeen = seen.Position;
        if (Clock.Time >= noticedAt) Enemy = seen;
    }

    public void Forget() => (Enemy, watched) = (null, null);

    /// <summary>Whether one who stands at that place has nothing of the level between him and the point.</summary>
    public bool HasLineOfSight(Vector3 place, Vector3 point) =>
        !PhysicsWorld.RaycastBetween(place + Vector3.UnitY * EyeHeight, point, out var hit, level) || hit.Collider.Transform.IsBelow(combatAI.Transform);

    EnemyTarget? PickOne()
    {
        var place = combatAI.Transform.Position;
        EnemyTarget? best = null;
        var bestDistance = float.PositiveInfinity;
        var leastDistance = float.PositiveInfinity;
        Nearest = null;
        foreach (var collider in found.AsSpan(0, PhysicsWorld.Overlap(place, WholeLevel, found, UnitLayers.Living)))
        {
            if (ActionServices.CollidersContainer?.GetCollider(collider) is not IHitPointsSystem unit || unit.Team == combatAI.Team) continue;
            if (new EnemyTarget(unit, collider) is not { IsLiving: true } enemyTarget) continue;
            var distance = PlanarMath.Distance(place, enemyTarget.Position);
            if (distance < leastDistance) (Nearest, leastDistance) = (enemyTarget, distance);
            var felt = unit == watched?.Unit ? distance * CurrentTargetBias : distance;
            if (felt < bestDistance && Sees(enemyTarget, distance)) (best, bestDistance) = (enemyTarget, felt);
        }
        return best;
    }

    bool Sees(EnemyTarget enemyTarget, float distance)
    {
        var (place, forward) = (combatAI.Transform.Position, combatAI.Transform.Forward);
        var looksRound = combatAI.Controller == null || combatAI.IsVehicle || IsUnderFire || (enemyTarget.Unit == watched?.Unit && Clock.Time - seenAt < Alarmed);
        if (distance > (IsUnderFire ? AlarmedSight : combatAI.IsWary ? WarySight : Sight)) return false;
        return (looksRound || distance < Hearing || Math.Abs(PlanarMath.AngleBetween(forward, enemyTarget.Position - place)) < FieldOfView) && HasLineOfSight(place, enemyTarget.Chest);
    }
}

/// <summary>An enemy, and the solid part of him at which one aims.</summary>
public readonly record struct EnemyTarget(IHitPointsSystem Unit, Collider Body)
{
    public bool IsLiving => Body.IsAlive() && Body.IsOn && !Unit.IsDead;
    public Vector3 Position => Unit.Object.Transform.Position;

    /// <summary>The middle of his body, which is lower while he crouches.</summary>
    public Vector3 Chest => Body.Transform.PointToWorld(Body.Centre);

    /// <summary>How far beside his middle a shot surely misses.</summary>
    public float HalfWidth => Body.Transform.WorldScale.X * (Body.Form == ColliderForm.Box ? (Body.Size with { Y = 0 }).Length() / 2 : Body.Radius);
}
