namespace Vrex.BOTS;

/// <summary>
/// AI of everybody in a match but the player. A stroller wanders between nearby points. A leader gathers strollers, and also hunts
/// smaller crowds once the crowd is large enough.
/// </summary>
public class AIGangs(SceneObject unit) : AI(unit)
{
    /// <summary>Duration of a follow action that never ends.</summary>
    public const float ForGood = -1;

    /// <summary>Distance in metres at which a stroller or follower has reached its target.</summary>
    public const float PersonReach = 3;

    /// <summary>Distance in metres at which a leader has reached the stroller that it wants to recruit.</summary>
    public const float LeaderReach = 7;

    const float Thought = 0.01f, StrollSeconds = 5, RoamSeconds = 10, ChaseSeconds = 13;
    const int NeutralRings = 19, EnemyRings = 9, MostNoticed = 8;
    const float EnemyRingWidth = 30, Glance = 10;

    /// <summary>If a leader needs more followers than this before hunting, it roams half of the time instead of gathering strollers.</summary>
    const int Dawdling = 200;

    /// <summary>Distance in metres from its place at which a follower starts to run faster than the crowd.</summary>
    const float Late = 4;

    /// <summary>Distance in metres from its place at which a follower runs fastest.</summary>
    const float VeryLate = 10;

    /// <summary>Highest extra speed of a follower who lags behind, as a share of the crowd's speed.</summary>
    const float Haste = 0.4f;

    PlayerCrowd? playerCrowdTarget, joined;
    bool staysHome;

    /// <summary>What a leader is heading for.</summary>
    public Transform? Target { get; private set; }

    PlayerCrowd? Player => field ??= Unit.Get<PlayerCrowd>();
    Collider[] Noticed => field ??= new Collider[MostNoticed];

    public void SearchSoon(bool enemy) => AddAction(AIStatus.Calmness, ActionsFactory.CreateSearch(enemy, Thought, this));

    /// <summary>Makes a leader only walk between these points, as strollers do. Its crowd stays small and hunts nobody.</summary>
    public void StayHome(List<Transform>? points)
    {
        staysHome = true;
        Spawns = points;
    }

    /// <summary>Makes this person a follower of a crowd, and ends the watch on any crowd that was hunted.</summary>
    public void Join(PlayerCrowd crowd)
    {
        Watch(null);
        joined = crowd;
        AttackDistance = PersonReach;
    }

    public override bool Search(bool enemy)
    {
        if (Neutral || staysHome) return Stroll();
        var isKeen = enemy || AgressionCount <= Dawdling || ExtensionMethods._50x50();
        if (!isKeen || !Chase(enemy)) GetRandomSpawn();
        return true;
    }

    public override void EndAction(AIActionBase action)
    {
        base.EndAction(action);
        if (action.ActionType == AIAction.Follow) SearchSoon(!Neutral && Player?.Count >= AgressionCount && FindEnemy);
    }

    /// <summary>Walks towards a point. A follower who lags behind runs faster than the leader; otherwise the crowd would grow a tail.</summary>
    public override bool Follow(Vector3 point)
    {
        if (Owner == null) return base.Follow(point);
        point = WithinTown(point);
        base.Follow(point);
        var way = (point - Transform.Position) with { Y = 0 };
        if (way.Length() is > Late and var lag)
        {
            way *= (1 + Haste * Math.Min((lag - Late) / (VeryLate - Late), 1)) / lag;
            Controller?.SetAxis(way.X, way.Z);
        }
        return false;
    }

    /// <summary>Takes over the crowd's speed if this person joined on appearing. A timed effect may have changed that speed.</summary>
    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (Owner != null && joined != null) Controller?.Speed = joined.Controller.Speed;
    }

    public override void OnDestroyed() => Watch(null);

    /// <summary>Clamps a point to the town. A large crowd's formation reaches beyond the wall, and lagging followers would walk through it.</summary>
    static Vector3 WithinTown(Vector3 point)
    {
        if (NavigationArea.Current is not { } town) return point;
        var half = new Vector3(town.size.X, float.PositiveInfinity, town.size.Y) / 2;
        return Vector3.Clamp(point, town.Transform.Position - half, town.Transform.Position + half);
    }

    bool Stroll()
    {
        if (Spawns.RandomElement() is not { } point) return false;
        AddAction(AIStatus.Calmness, ActionsFactory.CreateFollow(point, this, StrollSeconds));
        return true;
    }

    bool Chase(bool enemy)
    {
        var prey = enemy ? GetEnemy() : null;
        FindEnemy = prey == null;
        if ((prey ?? GetNeutral()) is not { } found) return false;
        Target = found.Transform;
        AddAction(AIStatus.Calmness, ActionsFactory.CreateFollow(found, this, ChaseSeconds));
        return true;
    }

    void GetRandomSpawn()
    {
        Target = MonoBehaviourGangs.FreePoint();
        AddAction(AIStatus.Calmness, ActionsFactory.CreateFollow(Target, this, RoamSeconds));
    }

    IUnitController? GetNeutral()
    {
        (AttackDistance, MinimalDistance) = (LeaderReach, 0);
        for (var ring = 1; ring <= NeutralRings; ring++)
            if (NoticeStrollers(SearchDistance * ring) > 0)
                return Noticed[GameRandom.Generator.Next(NoticeNearest(SearchDistance * ring))].Get<IUnitController>();
        return null;
    }

    /// <summary>
    /// Fills <see cref="Noticed"/> with strollers, nearest first. A full buffer would otherwise hold the oldest ones, and all bots would
    /// chase the same few.
    /// </summary>
    int NoticeNearest(float range)
    {
        for (var near = Glance; near < range; near += Glance)
            if (NoticeStrollers(near) == MostNoticed) return MostNoticed;
        return NoticeStrollers(range);
    }

    int NoticeStrollers(float range) => PhysicsWorld.Overlap(Transform.Position, range, Noticed, LayerMask.Of(UnitLayers.Neutral));

    /// <summary>Returns the leader of a smaller crowd, or null if there is none. The crowd that was checked last stays watched in both cases.</summary>
    IUnitController? GetEnemy()
    {
        for (var ring = 1; ring <= EnemyRings; ring++)
        {
            var count = PhysicsWorld.Overlap(Transform.Position, EnemyRingWidth * ring, Noticed, LayerMask.Of(CrowdLayers.ActionSphere), triggers: true);
            foreach (var sphere in Noticed.AsSpan(0, count))
            {
                if (sphere.Get<Recruiter>()?.Player is not { IsDead: false } other || other == Player) continue;
                Watch(other);
                if (!IsPrey(other)) continue;
                (AttackDistance, MinimalDistance) = (0, 0);
                return other.Controller;
            }
        }
        return null;
    }

    bool IsPrey(PlayerCrowd other) => !other.IsDead && other.Count < Player?.Count;

    void Watch(PlayerCrowd? crowd)
    {
        if (crowd == playerCrowdTarget) return;
        playerCrowdTarget?.OnChange -= OnChangePlayer;
        playerCrowdTarget = crowd;
        crowd?.OnChange += OnChangePlayer;
    }

    /// <summary>Ends the hunt once the hunted crowd is dead or no longer smaller.</summary>
    void OnChangePlayer()
    {
        if (playerCrowdTarget == null || IsPrey(playerCrowdTarget)) return;
        Watch(null);
        ClearActions();
        SearchSoon(enemy: false);
    }
}
