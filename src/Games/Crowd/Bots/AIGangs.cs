namespace Vrex.BOTS;

/// <summary>
/// Decides where somebody goes next. A stroller wanders between the points near him. A leader gathers strollers, and once
/// his crowd is large enough hunts smaller crowds in between.
/// </summary>
public class AIGangs(SceneObject unit) : AI(unit)
{
    /// <summary>As the time of a follow: it never ends.</summary>
    public const float ForGood = -1;

    /// <summary>How near is near enough: to a point or a place in a crowd, and to a stroller who is to join.</summary>
    public const float PersonReach = 3, LeaderReach = 7;

    const float Thought = 0.01f, StrollSeconds = 5, RoamSeconds = 10, ChaseSeconds = 13;
    const int NeutralRings = 19, EnemyRings = 9, MostNoticed = 8;
    const float EnemyRingWidth = 30, Glance = 10;

    /// <summary>A leader who waits for more followers than this before he hunts often just roams.</summary>
    const int Dawdling = 200;

    /// <summary>A follower hurries from the first distance to his place on, and from the second on runs so much faster than his crowd.</summary>
    const float Late = 4, VeryLate = 10, Haste = 0.4f;

    PlayerCrowd? playerCrowdTarget, joined;
    bool staysHome;

    /// <summary>What a leader is heading for.</summary>
    public Transform? Target { get; private set; }

    PlayerCrowd? Player => field ??= Unit.Get<PlayerCrowd>();
    Collider[] Noticed => field ??= new Collider[MostNoticed];

    public void SearchSoon(bool enemy) => AddAction(AIStatus.Calmness, ActionsFactory.CreateSearch(enemy, Thought, this));

    /// <summary>A leader who does only walks between those points, as strollers do. Then his crowd stays small, and hunts nobody.</summary>
    public void StayHome(List<Transform>? points)
    {
        staysHome = true;
        Spawns = points;
    }

    /// <summary>From now on he only keeps his place in that crowd, whomever he was after.</summary>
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

    /// <summary>At his leader's own pace he would never make up for a tree in his way, and the crowd would grow a tail.</summary>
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

    /// <summary>Who has joined as he appeared keeps the crowd's pace, which may be that of an effect.</summary>
    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (Owner != null && joined != null) Controller?.Speed = joined.Controller.Speed;
    }

    public override void OnDestroyed() => Watch(null);

    /// <summary>The places of a large crowd reach far beyond the town's wall, and whoever lags would follow them through it.</summary>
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
                return Noticed[GameRandom.Source.Next(NoticeNearest(SearchDistance * ring))].Get<IUnitController>();
        return null;
    }

    /// <summary>Of more than he can notice an overlap gives the oldest, and all bots would run across the town after the same few.</summary>
    int NoticeNearest(float range)
    {
        for (var near = Glance; near < range; near += Glance)
            if (NoticeStrollers(near) == MostNoticed) return MostNoticed;
        return NoticeStrollers(range);
    }

    int NoticeStrollers(float range) => PhysicsWorld.Overlap(Transform.Position, range, Noticed, LayerMask.Of(UnitLayers.Neutral));

    /// <summary>A smaller crowd. Where there is none, the last one that was looked at stays watched.</summary>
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

    /// <summary>The chase is off as soon as the prey has caught up, or is gone.</summary>
    void OnChangePlayer()
    {
        if (playerCrowdTarget == null || IsPrey(playerCrowdTarget)) return;
        Watch(null);
        ClearActions();
        SearchSoon(enemy: false);
    }
}
