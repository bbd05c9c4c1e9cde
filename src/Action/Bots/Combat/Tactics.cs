namespace Vrex.BOTS;

/// <summary>What a fighter is about.</summary>
public enum CombatState
{
    /// <summary>It sees nobody, and goes where somebody may be.</summary>
    Hunt,
    Fight,
    Hide,

    /// <summary>It is on its way to a weapon or a bonus.</summary>
    Fetch,

    /// <summary>It has only one life, and runs from a fight that goes badly.</summary>
    Flee,
}

/// <summary>Decides where a fighter goes: after the enemy, from side to side before him, behind cover, or to something that it needs.</summary>
sealed class Tactics(CombatAI combatAI, BotPerception botPerception, BotWeaponControl botWeaponControl)
{
    /// <summary>The share of its hit points below which it thinks of cover, and how often it then takes it.</summary>
    const float Wounded = 0.5f, Caution = 0.7f;

    /// <summary>How often it stands still in a fight, which is a newcomer's chance, and how often a hunt takes a way round the side.</summary>
    const float Standing = 0.35f, Flanking = 0.6f;

    /// <summary>How often one who will not come back only prowls about where he is, in place of a hunt.</summary>
    const float Prowling = 0.93f;

    /// <summary>The share of his hit points that such a one loses before he runs, and how many metres at least he then runs.</summary>
    const float Nerve = 0.25f, Flight = 14;

    /// <summary>Shares of its favourite distance: beyond the first it closes in, within the second it gives ground.</summary>
    const float TooFar = 1.2f, TooNear = 0.4f;

    /// <summary>Metres: by how much it misjudges where an unseen enemy is, and how near a vehicle comes before it veers off.</summary>
    const float Guess = 5, Veering = 7;

    /// <summary>Seconds.</summary>
    static readonly FloatRange step = new(0.6f, 1.4f), leg = new(4, 7), hiding = new(1, 2), bold = new(5, 9), glance = new(0.8f, 1.4f), pass = new(1.2f, 2.2f), errand = new(8, 10);

    /// <summary>Shares of the way to the enemy: along it, and beside it.</summary>
    static readonly FloatRange flankAhead = new(0.4f, 0.7f), flankAside = new(-0.5f, 0.5f);

    /// <summary>Degrees beside the enemy at which it steers round him: from right by him to twice its favourite distance.</summary>
    static readonly FloatRange circling = new(120, 10);

    readonly BotMovement botMovement = new(combatAI);
    readonly PickUpFinder pickUpFinder = new(combatAI, botWeaponControl);
    Vector3 goal, sidestep;
    PickUpBase? wanted;
    double until, hideAt, glanceAt;
    float fledWith = 1;
    bool hasArrived;

    public CombatState State { get; private set; }

    Vector3 Place => combatAI.Transform.Position;
    bool IsOver => Clock.Time >= until;

    public void Think()
    {
        if (State is CombatState.Hunt or CombatState.Fight) Reconsider();
        switch (State)
        {
            case CombatState.Hide: Hide(); break;
            case CombatState.Fetch: Fetch(); break;
            case CombatState.Flee: Flee(); break;
            case CombatState.Fight when botPerception.Enemy is { } enemyTarget: Fight(enemyTarget); break;
            default: Hunt(); break;
        }
    }

    public void Halt()
    {
        Begin(CombatState.Hunt);
        botMovement.Stop();
    }

    void Begin(CombatState combatState, double end = 0)
    {
        State = combatState;
        until = end;
        hasArrived = false;
    }

    void Reconsider()
    {
        if (TryFetching()) return;
        if (botPerception.Enemy is { } enemyTarget)
        {
            if (!TryFleeing(enemyTarget) && !TryHiding(enemyTarget) && State != CombatState.Fight) Begin(CombatState.Fight);
        }
        else if (State == CombatState.Fight)
        {
            Begin(CombatState.Hunt, botPerception.HasLastKnownTarget ? leg.RandomTimeFromNow() : 0);
            goal = botPerception.LastSeen;
        }
    }

    bool TryFetching()
    {
        if (Clock.Time < glanceAt) return false;
        glanceAt = glance.RandomTimeFromNow();
        wanted = pickUpFinder.Find(inFight: botPerception.Enemy != null);
        if (wanted == null) return false;
        Begin(CombatState.Fetch, errand.RandomTimeFromNow());
        goal = wanted.Transform.Position;
        return true;
    }

    void Fetch()
    {
        if (wanted == null || !PickUpFinder.IsAvailable(wanted) || (botPerception.Enemy != null && !pickUpFinder.IsUrgent(wanted))) Begin(CombatState.Hunt);
        else if (pickUpFinder.TryPickUp(wanted) || botMovement.GoTo(goal) || IsOver)
        {
            pickUpFinder.Ignore(wanted);
            Begin(CombatState.Hunt);
        }
    }

    bool TryFleeing(EnemyTarget enemyTarget)
    {
        if (!combatAI.IsWary || combatAI.Health > fledWith - Nerve) return false;
        fledWith = combatAI.Health;
        if (CoverFinder.Find(Place, enemyTarget, botPerception, beyond: Flight) is not { } refuge) return false;
        Begin(CombatState.Flee, errand.RandomTimeFromNow());
        goal = refuge;
        return true;
    }

    /// <summary>It does not look back: a shot would keep the fight going.</summary>
    void Flee()
    {
        botPerception.Forget();
        if (!botMovement.GoTo(goal) && !IsOver) return;
        fledWith = combatAI.Health;
        Begin(CombatState.Hunt);
    }

    bool TryHiding(EnemyTarget enemyTarget)
    {
        if (combatAI.IsVehicle || Clock.Time < hideAt || !(botWeaponControl.IsReloading || (combatAI.Health < Wounded && botPerception.IsUnderFire))) return false;
        hideAt = bold.RandomTimeFromNow();
        if (GameRandom.Source.NextSingle() > Caution || CoverFinder.Find(Place, enemyTarget, botPerception) is not { } cover) return false;
        Begin(CombatState.Hide, leg.RandomTimeFromNow());
        goal = cover;
        return true;
    }

    /// <summary>It waits there for its magazine and a little longer, unless it is found.</summary>
    void Hide()
    {
        if (!hasArrived && botMovement.GoTo(goal))
        {
            hasArrived = true;
            until = hiding.RandomTimeFromNow();
        }
        if (!(IsOver && !botWeaponControl.IsReloading) && !(hasArrived && botPerception.Enemy != null)) return;
        hideAt = bold.RandomTimeFromNow();
        Begin(CombatState.Fight);
    }

    void Hunt()
    {
        if (IsOver) (goal, until) = (Walkable(NextGuess()), leg.RandomTimeFromNow());
        if (botMovement.GoTo(goal)) until = 0;
    }

    /// <summary>Roughly where the nearest enemy is, often by a way of its own, so that a side does not come in single file.</summary>
    Vector3 NextGuess()
    {
        if (botPerception.Nearest is not { } enemy || (combatAI.IsWary && GameRandom.Source.NextSingle() < Prowling)) return Place + PlanarMath.RandomDirection() * Guess * 2;
        var way = enemy.Position - Place;
        return way.Length() > Guess * 3 && GameRandom.Source.NextSingle() < Flanking
            ? Place + way * flankAhead.RandomValue() + PlanarMath.Rotate(way, 90) * flankAside.RandomValue()
            : enemy.Position + PlanarMath.RandomDirection() * ExtensionMethods.GetRandomF(Guess);
    }

    void Fight(EnemyTarget enemyTarget)
    {
        var distance = PlanarMath.Distance(Place, enemyTarget.Position);
        if (combatAI.IsVehicle && combatAI.head != null) Circle(enemyTarget, distance);
        else if (combatAI.IsVehicle) MakePasses(enemyTarget, distance);
        else if (distance > botWeaponControl.Range * TooFar || botWeaponControl.Range < Guess) CloseIn(enemyTarget);
        else Dodge(enemyTarget, distance);
    }

    /// <summary>A way is sought anew only when he has left its end, and the last metres are run straight.</summary>
    void CloseIn(EnemyTarget enemyTarget)
    {
        var distance = PlanarMath.Distance(Place, enemyTarget.Position);
        if (PlanarMath.Distance(goal, enemyTarget.Position) > Guess / 2) goal = enemyTarget.Position;
        if (distance <= botWeaponControl.Range) botMovement.Stop();
        else if (distance < Guess) botMovement.MoveTowards(enemyTarget.Position - Place, distance - botWeaponControl.Range);
        else botMovement.GoTo(goal);
    }

    void Dodge(EnemyTarget enemyTarget, float distance)
    {
        if (IsOver) (sidestep, until) = (NextStep(enemyTarget, distance), step.RandomTimeFromNow());
        if (sidestep == Vector3.Zero || !botPerception.HasLineOfSight(Place + sidestep, enemyTarget.Chest)) botMovement.Stop();
        else botMovement.MoveTowards(sidestep);
    }

    Vector3 NextStep(EnemyTarget enemyTarget, float distance)
    {
        if (GameRandom.Source.NextSingle() < Standing) return Vector3.Zero;
        var fromHim = distance < botWeaponControl.Range * TooNear ? 135 : 80;
        return PlanarMath.Rotate(PlanarMath.Direction(enemyTarget.Position - Place), ExtensionMethods.GetNegative_50x50(fromHim));
    }

    /// <summary>A vehicle whose gun turns all round goes about him, the way that its nose points already.</summary>
    void Circle(EnemyTarget enemyTarget, float distance)
    {
        var ahead = PlanarMath.Direction(enemyTarget.Position - Place);
        var aside = circling.Lerp(distance / (2 * botWeaponControl.Range));
        botMovement.MoveTowards(PlanarMath.Rotate(ahead, PlanarMath.AngleBetween(ahead, combatAI.Transform.Forward) < 0 ? -aside : aside));
    }

    /// <summary>Any other drives at him firing, veers off before it rams him, and comes round again.</summary>
    void MakePasses(EnemyTarget enemyTarget, float distance)
    {
        if (IsOver && (distance < Veering || botWeaponControl.IsReloading && distance < botWeaponControl.Range))
        {
            var ahead = PlanarMath.Direction(enemyTarget.Position - Place);
            sidestep = PlanarMath.Rotate(ahead, PlanarMath.AngleBetween(ahead, combatAI.Transform.Forward) < 0 ? -70 : 70);
            until = pass.RandomTimeFromNow();
        }
        botMovement.MoveTowards(IsOver ? enemyTarget.Position - Place : sidestep);
    }

    Vector3 Walkable(Vector3 point) => NavigationArea.Current is { } ground ? ground.Nearest(point, Guess) ?? botPerception.Nearest?.Position ?? Place : point;
}
