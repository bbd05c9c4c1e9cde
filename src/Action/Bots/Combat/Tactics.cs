namespace Vrex.BOTS;

/// <summary>State of a fighting bot's state machine: what it is doing.</summary>
public enum CombatState
{
    /// <summary>The bot sees no enemy, and goes where one may be.</summary>
    Hunt,
    Fight,
    Hide,

    /// <summary>The bot is on its way to a weapon or a bonus.</summary>
    Fetch,

    /// <summary>The bot can't respawn, and runs from a fight that goes badly.</summary>
    Flee,
}

/// <summary>Decides where a fighting bot goes: after the enemy, from side to side in front of the enemy, behind cover, or to an item that it needs.</summary>
sealed class Tactics(CombatAI combatAI, BotPerception botPerception, BotWeaponControl botWeaponControl)
{
    /// <summary><c>Wounded</c>: share of hit points below which the bot thinks of cover. <c>Caution</c>: chance that it then takes cover.</summary>
    const float Wounded = 0.5f, Caution = 0.7f;

    /// <summary>
    /// <c>Standing</c>: chance that the bot stands still for a moment in a fight, which helps beginners to hit it.
    /// <c>Flanking</c>: chance that it goes after an enemy with a detour.
    /// </summary>
    const float Standing = 0.35f, Flanking = 0.6f;

    /// <summary>Chance that a bot that can't respawn wanders around nearby instead of going after an enemy.</summary>
    const float Prowling = 0.93f;

    /// <summary>
    /// For a bot that can't respawn. <c>Nerve</c>: share of its hit points that it loses before it flees. <c>Flight</c>:
    /// least metres that it then runs.
    /// </summary>
    const float Nerve = 0.25f, Flight = 14;

    /// <summary>Factors on the bot's favourite distance. Beyond <c>TooFar</c> it comes closer, within <c>TooNear</c> it backs away.</summary>
    const float TooFar = 1.2f, TooNear = 0.4f;

    /// <summary>
    /// <c>Guess</c>: metres by which the bot misjudges where an unseen enemy is. <c>Veering</c>: metres from the enemy at
    /// which a vehicle veers off.
    /// </summary>
    const float Guess = 5, Veering = 7;

    /// <summary>Seconds of a step to the side in a fight.</summary>
    static readonly FloatRange step = new(0.6f, 1.4f);

    /// <summary>Seconds after which the bot chooses a new place to walk to.</summary>
    static readonly FloatRange leg = new(4, 7);

    /// <summary>Seconds that the bot stays behind cover.</summary>
    static readonly FloatRange hiding = new(1, 2);

    /// <summary>Seconds until the bot may take cover again.</summary>
    static readonly FloatRange bold = new(5, 9);

    /// <summary>Seconds until the bot looks for items again.</summary>
    static readonly FloatRange glance = new(0.8f, 1.4f);

    /// <summary>Seconds for which a vehicle drives away after it has passed its enemy.</summary>
    static readonly FloatRange pass = new(1.2f, 2.2f);

    /// <summary>Seconds after which the bot gives up reaching an item or a refuge.</summary>
    static readonly FloatRange errand = new(8, 10);

    /// <summary>Where a detour leads, as shares of the distance to the enemy: along the way, and to the side of it.</summary>
    static readonly FloatRange flankAhead = new(0.4f, 0.7f), flankAside = new(-0.5f, 0.5f);

    /// <summary>Degrees beside the enemy at which a vehicle drives around it: from right next to the enemy to twice the favourite distance.</summary>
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

    /// <summary>Runs to a refuge without looking back, since a shot would keep the fight going.</summary>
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
        if (GameRandom.Generator.NextSingle() > Caution || CoverFinder.Find(Place, enemyTarget, botPerception) is not { } cover) return false;
        Begin(CombatState.Hide, leg.RandomTimeFromNow());
        goal = cover;
        return true;
    }

    /// <summary>Runs to cover, and waits there until the weapon is loaded and a moment has passed, or until an enemy appears.</summary>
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

    /// <summary>Returns roughly where the nearest enemy is, often with a detour, so that a team doesn't come in single file.</summary>
    Vector3 NextGuess()
    {
        if (botPerception.Nearest is not { } enemy || (combatAI.IsWary && GameRandom.Generator.NextSingle() < Prowling)) return Place + PlanarMath.RandomDirection() * Guess * 2;
        var way = enemy.Position - Place;
        return way.Length() > Guess * 3 && GameRandom.Generator.NextSingle() < Flanking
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

    /// <summary>Runs at the enemy. A new path is looked for only when the enemy has left its end, and the last metres are run straight.</summary>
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
        if (GameRandom.Generator.NextSingle() < Standing) return Vector3.Zero;
        var fromHim = distance < botWeaponControl.Range * TooNear ? 135 : 80;
        return PlanarMath.Rotate(PlanarMath.Direction(enemyTarget.Position - Place), ExtensionMethods.GetNegative_50x50(fromHim));
    }

    /// <summary>Drives around the enemy, on the side to which the vehicle already points. For vehicles whose gun turns all round.</summary>
    void Circle(EnemyTarget enemyTarget, float distance)
    {
        var ahead = PlanarMath.Direction(enemyTarget.Position - Place);
        var aside = circling.Lerp(distance / (2 * botWeaponControl.Range));
        botMovement.MoveTowards(PlanarMath.Rotate(ahead, PlanarMath.AngleBetween(ahead, combatAI.Transform.Forward) < 0 ? -aside : aside));
    }

    /// <summary>Drives at the enemy while firing, veers off before a collision, and comes back. For vehicles with a fixed gun.</summary>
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
