namespace Vrex.BOTS;

/// <summary>What a fighter is about.</summary>
public enum Plan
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
sealed class Tactics(Fighter fighter, Lookout lookout, Gunner gunner)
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
    static readonly Between step = new(0.6f, 1.4f), leg = new(4, 7), hiding = new(1, 2), bold = new(5, 9), glance = new(0.8f, 1.4f), pass = new(1.2f, 2.2f), errand = new(8, 10);

    /// <summary>Shares of the way to the enemy: along it, and beside it.</summary>
    static readonly Between flankAhead = new(0.4f, 0.7f), flankAside = new(-0.5f, 0.5f);

    /// <summary>Degrees beside the enemy at which it steers round him: from right by him to twice its favourite distance.</summary>
    static readonly Between circling = new(120, 10);

    readonly Legs legs = new(fighter);
    readonly Forager forager = new(fighter, gunner);
    Vector3 goal, sidestep;
    PickUpBase? wanted;
    double until, hideAt, glanceAt;
    float fledWith = 1;
    bool hasArrived;

    public Plan Plan { get; private set; }

    Vector3 Place => fighter.Transform.Position;
    bool IsOver => Clock.Time >= until;

    public void Think()
    {
        if (Plan is Plan.Hunt or Plan.Fight) Reconsider();
        switch (Plan)
        {
            case Plan.Hide: Hide(); break;
            case Plan.Fetch: Fetch(); break;
            case Plan.Flee: Flee(); break;
            case Plan.Fight when lookout.Foe is { } foe: Fight(foe); break;
            default: Hunt(); break;
        }
    }

    public void Halt()
    {
        Begin(Plan.Hunt);
        legs.Stand();
    }

    void Begin(Plan plan, double end = 0)
    {
        Plan = plan;
        until = end;
        hasArrived = false;
    }

    void Reconsider()
    {
        if (TryFetching()) return;
        if (lookout.Foe is { } foe)
        {
            if (!TryFleeing(foe) && !TryHiding(foe) && Plan != Plan.Fight) Begin(Plan.Fight);
        }
        else if (Plan == Plan.Fight)
        {
            Begin(Plan.Hunt, lookout.HasTrace ? leg.FromNow() : 0);
            goal = lookout.LastSeen;
        }
    }

    bool TryFetching()
    {
        if (Clock.Time < glanceAt) return false;
        glanceAt = glance.FromNow();
        wanted = forager.Find(inFight: lookout.Foe != null);
        if (wanted == null) return false;
        Begin(Plan.Fetch, errand.FromNow());
        goal = wanted.Transform.Position;
        return true;
    }

    void Fetch()
    {
        if (wanted == null || !Forager.IsLying(wanted) || (lookout.Foe != null && !forager.IsUrgent(wanted))) Begin(Plan.Hunt);
        else if (forager.TryTaking(wanted) || legs.GoTo(goal) || IsOver)
        {
            forager.PassOver(wanted);
            Begin(Plan.Hunt);
        }
    }

    bool TryFleeing(Foe foe)
    {
        if (!fighter.IsWary || fighter.Health > fledWith - Nerve) return false;
        fledWith = fighter.Health;
        if (Cover.Find(Place, foe, lookout, beyond: Flight) is not { } refuge) return false;
        Begin(Plan.Flee, errand.FromNow());
        goal = refuge;
        return true;
    }

    /// <summary>It does not look back: a shot would keep the fight going.</summary>
    void Flee()
    {
        lookout.Forget();
        if (!legs.GoTo(goal) && !IsOver) return;
        fledWith = fighter.Health;
        Begin(Plan.Hunt);
    }

    bool TryHiding(Foe foe)
    {
        if (fighter.Drives || Clock.Time < hideAt || !(gunner.IsReloading || (fighter.Health < Wounded && lookout.IsUnderFire))) return false;
        hideAt = bold.FromNow();
        if (Dice.Source.NextSingle() > Caution || Cover.Find(Place, foe, lookout) is not { } cover) return false;
        Begin(Plan.Hide, leg.FromNow());
        goal = cover;
        return true;
    }

    /// <summary>It waits there for its magazine and a little longer, unless it is found.</summary>
    void Hide()
    {
        if (!hasArrived && legs.GoTo(goal))
        {
            hasArrived = true;
            until = hiding.FromNow();
        }
        if (!(IsOver && !gunner.IsReloading) && !(hasArrived && lookout.Foe != null)) return;
        hideAt = bold.FromNow();
        Begin(Plan.Fight);
    }

    void Hunt()
    {
        if (IsOver) (goal, until) = (Walkable(NextGuess()), leg.FromNow());
        if (legs.GoTo(goal)) until = 0;
    }

    /// <summary>Roughly where the nearest enemy is, often by a way of its own, so that a side does not come in single file.</summary>
    Vector3 NextGuess()
    {
        if (lookout.Nearest is not { } enemy || (fighter.IsWary && Dice.Source.NextSingle() < Prowling)) return Place + Flat.RandomDirection() * Guess * 2;
        var way = enemy.Position - Place;
        return way.Length() > Guess * 3 && Dice.Source.NextSingle() < Flanking
            ? Place + way * flankAhead.Draw() + Flat.Turned(way, 90) * flankAside.Draw()
            : enemy.Position + Flat.RandomDirection() * ExtensionMethods.GetRandomF(Guess);
    }

    void Fight(Foe foe)
    {
        var distance = Flat.Distance(Place, foe.Position);
        if (fighter.Drives && fighter.head != null) Circle(foe, distance);
        else if (fighter.Drives) MakePasses(foe, distance);
        else if (distance > gunner.Range * TooFar || gunner.Range < Guess) CloseIn(foe);
        else Dodge(foe, distance);
    }

    /// <summary>A way is sought anew only when he has left its end, and the last metres are run straight.</summary>
    void CloseIn(Foe foe)
    {
        var distance = Flat.Distance(Place, foe.Position);
        if (Flat.Distance(goal, foe.Position) > Guess / 2) goal = foe.Position;
        if (distance <= gunner.Range) legs.Stand();
        else if (distance < Guess) legs.Head(foe.Position - Place, distance - gunner.Range);
        else legs.GoTo(goal);
    }

    void Dodge(Foe foe, float distance)
    {
        if (IsOver) (sidestep, until) = (NextStep(foe, distance), step.FromNow());
        if (sidestep == Vector3.Zero || !lookout.IsClear(Place + sidestep, foe.Chest)) legs.Stand();
        else legs.Head(sidestep);
    }

    Vector3 NextStep(Foe foe, float distance)
    {
        if (Dice.Source.NextSingle() < Standing) return Vector3.Zero;
        var fromHim = distance < gunner.Range * TooNear ? 135 : 80;
        return Flat.Turned(Flat.Direction(foe.Position - Place), ExtensionMethods.GetNegative_50x50(fromHim));
    }

    /// <summary>A vehicle whose gun turns all round goes about him, the way that its nose points already.</summary>
    void Circle(Foe foe, float distance)
    {
        var ahead = Flat.Direction(foe.Position - Place);
        var aside = circling.At(distance / (2 * gunner.Range));
        legs.Head(Flat.Turned(ahead, Flat.AngleBetween(ahead, fighter.Transform.Forward) < 0 ? -aside : aside));
    }

    /// <summary>Any other drives at him firing, veers off before it rams him, and comes round again.</summary>
    void MakePasses(Foe foe, float distance)
    {
        if (IsOver && (distance < Veering || gunner.IsReloading && distance < gunner.Range))
        {
            var ahead = Flat.Direction(foe.Position - Place);
            sidestep = Flat.Turned(ahead, Flat.AngleBetween(ahead, fighter.Transform.Forward) < 0 ? -70 : 70);
            until = pass.FromNow();
        }
        legs.Head(IsOver ? foe.Position - Place : sidestep);
    }

    Vector3 Walkable(Vector3 point) => WalkGround.Current is { } ground ? ground.Nearest(point, Guess) ?? lookout.Nearest?.Position ?? Place : point;
}
