namespace Vrex.BOTS;

/// <summary>Senses of a fighting bot. It notices an enemy only after the time that a person would need.</summary>
sealed class BotPerception(CombatAI combatAI)
{
    const float EyeHeight = 1.2f;

    /// <summary>Metres that a bot sees.</summary>
    const float Sight = 32;

    /// <summary>Metres that a bot sees for a moment after it was hit.</summary>
    const float AlarmedSight = 60;

    /// <summary>Metres within which a bot also notices enemies behind it.</summary>
    const float Hearing = 7;

    /// <summary>
    /// Metres that a bot sees if it can't respawn. It keeps out of fights, since otherwise one fight across the level would
    /// decide the match.
    /// </summary>
    const float WarySight = 10;

    /// <summary>Degrees to each side that the bot sees.</summary>
    const float FieldOfView = 75;

    /// <summary>
    /// For <c>Alarmed</c> seconds after a hit the bot looks all around. An enemy who was out of sight for more than
    /// <c>Remembered</c> seconds must be noticed anew.
    /// </summary>
    const float Alarmed = 2.5f, Remembered = 1.2f;

    /// <summary>Factor on the distance of the current enemy. Another enemy must be so much nearer to be chosen instead.</summary>
    const float CurrentTargetBias = 0.6f;

    const float WholeLevel = 300;
    const int MostColliders = 64;

    /// <summary><c>reaction</c>: seconds that the least and the most skilled bot need to notice an enemy. <c>mood</c>: random factor on them.</summary>
    static readonly FloatRange reaction = new(0.9f, 0.3f), mood = new(0.8f, 1.3f);

    readonly Collider[] found = new Collider[MostColliders];
    readonly LayerMask level = LayerMask.Of("Default", "Wall", "Terrain");
    EnemyTarget? watched;
    double seenAt = double.NegativeInfinity, noticedAt, hurtAt = double.NegativeInfinity;
    float health = 1;

    /// <summary>The enemy that the bot sees and has noticed; null if there is none.</summary>
    public EnemyTarget? Enemy { get; private set; }

    /// <summary>Last position at which the bot saw an enemy.</summary>
    public Vector3 LastSeen { get; private set; }

    /// <summary>Whether the enemy that the bot saw last is still alive.</summary>
    public bool HasLastKnownTarget => watched is { IsLiving: true };

    /// <summary>The nearest enemy, seen or not; null if there is none. Only used to find the way to the battle.</summary>
    public EnemyTarget? Nearest { get; private set; }

    /// <summary>Whether the bot was hit in the last few seconds.</summary>
    public bool IsUnderFire => Clock.Time - hurtAt < Alarmed;

    /// <summary>Looks for enemies. Called at each tick.</summary>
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

    /// <summary>Whether somebody who stands at this place can see the point, with nothing of the level in between.</summary>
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

/// <summary>An enemy, and the solid collider at which a bot aims.</summary>
public readonly record struct EnemyTarget(IHitPointsSystem Unit, Collider Body)
{
    /// <summary>Whether the enemy is alive and can be hit.</summary>
    public bool IsLiving => Body.IsAlive() && Body.IsOn && !Unit.IsDead;
    public Vector3 Position => Unit.Object.Transform.Position;

    /// <summary>Middle of the enemy's body in world space. It is lower while the enemy crouches.</summary>
    public Vector3 Chest => Body.Transform.PointToWorld(Body.Centre);

    /// <summary>Metres from the middle of the body at which a shot surely misses.</summary>
    public float HalfWidth => Body.Transform.WorldScale.X * (Body.Form == ColliderForm.Box ? (Body.Size with { Y = 0 }).Length() / 2 : Body.Radius);
}
