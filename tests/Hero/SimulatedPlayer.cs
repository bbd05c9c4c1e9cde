namespace Hero.Tests;

/// <summary>
/// Simulates a careful player who only looks and taps. Before a gap he waits for a new hop, then taps until he is across. He dashes
/// into enemies, but waits while they are in the air, have their axe ready, or a mill's sail is near.
/// </summary>
/// <param name="rate">Greatest number of taps per second.</param>
/// <param name="slip">Greatest error of a tap in seconds, too early or too late.</param>
public sealed class SimulatedPlayer(HeroGame game, float rate, float slip = 0, int seed = 1)
{
    const float Dash = 3, Gravity = 30.4f, BigHop = 8, AxeReach = 4, SailReach = 4.2f, HighMill = 7.5f, Catch = 3, Overhead = 8, Below = 7;

    /// <summary>Metres below a hero high up in the air within which land makes him wait until he has landed.</summary>
    const float FarBelow = 16;

    /// <summary>Least upward speed at which a hop still carries the hero across a wide gap.</summary>
    const float Fresh = 6;

    readonly Random chance = new(seed);
    readonly List<Collider2D> grounds = Scene.FindComponents<Collider2D>().FindAll(box => box.Object.Tag is Tags.Island or Tags.FallingBricks);
    readonly List<Collider2D> things = Scene.FindComponents<Collider2D>().FindAll(box => box is { Trigger: false, Object.Tag: Tags.Bomb or Tags.Chest });
    readonly List<Enemy> enemies = Scene.FindComponents<Enemy>();
    readonly List<Mill> mills = Scene.FindComponents<Mill>();

    readonly Dictionary<Enemy, double> lastChops = [];

    double nextTap;
    bool hasLanded;

    Box Me => Box.Of(game.Hero.playerCollider);
    float Rise => game.Hero.playerRigidbody.Velocity.Y;
    IEnumerable<Enemy> Living => enemies.Where(enemy => !enemy.IsDead);
    IEnumerable<Enemy> Onions => Living.Where(enemy => enemy.Type == EnemyTypeHero.Axe);
    IEnumerable<Box> Firm => grounds.Where(box => box.Body is not { Kind: BodyKind2D.Dynamic }).Select(Box.Of);

    /// <summary>Plays until the friend is rescued, the hero is dead, or the time is up.</summary>
    /// <returns>Whether the friend was rescued.</returns>
    public bool Finishes(double seconds = 90)
    {
        for (var end = Clock.Time + seconds; Clock.Time < end && CurrentPage != Page.Result && !game.Hero.IsDead; Play.Frames(1))
        {
            Watch();
            if (Clock.Time >= nextTap && game.Hero.CanMove && WantsToTap()) Tap();
        }
        return CurrentPage == Page.Result;
    }

    /// <summary>Taps after a random delay of up to twice <c>slip</c>. Decisions are made that much ahead, so a tap can also come too early.</summary>
    void Tap()
    {
        nextTap = Clock.Time + 1 / rate - 0.001;
        Play.Wait(2 * slip * chance.NextSingle());
        HeroGame.Tap();
    }

    void Watch()
    {
        hasLanded = GroundAt(0) is { } below && (hasLanded || Me.Bottom < below.Top + 0.1f || StandsOnSomething());
        foreach (var onion in Onions.Where(onion => onion.IsAttacking)) lastChops[onion] = Clock.Time;
    }

    /// <summary>Whether the hero stands on ground, an enemy, a chest or a bomb. He starts a new hop from each of them.</summary>
    bool StandsOnSomething() => Living.Select(Box.Of).Concat(Firm).Concat(things.Where(box => box.IsOn).Select(Box.Of)).Any(Me.Moved(0, -0.2f).Overlaps);

    bool WantsToTap()
    {
        if (Rise > 0 && Firm.Any(wall => wall.Overlaps(Me.Moved(0.1f, 0.05f)) && wall.Left > Me.Middle.X)) return false;
        if (IsUnderSomething()) return true;
        if (GroundAt(0) is not { } ground) return GroundAt(0, FarBelow) == null;
        if (Living.Any(enemy => WouldLandOn(enemy, Dash)) || WaitsForFlight(ground) || WaitsForChop() || WaitsForSail(ground.Top) || WaitsForLift(ground)) return false;
        return GroundAt(Dash) != null || hasLanded && Rise > Math.Max(Fresh, Gravity * 2 * slip) && Me.Bottom > ground.Top + 0.1f;
    }

    /// <summary>Returns the highest ground below the hero's position, moved ahead by some metres. Null if there is none.</summary>
    Box? GroundAt(float ahead, float depth = Below)
    {
        var me = Me.Moved(ahead, 0);
        return Firm.Where(box => box.Left < me.Right - 0.2f && box.Right > me.Left + 0.2f && box.Top < me.Bottom + 0.15f && box.Top > me.Bottom - depth)
            .OrderByDescending(box => box.Top).Cast<Box?>().FirstOrDefault();
    }

    bool IsUnderSomething() =>
        Living.Any(enemy => WouldLandOn(enemy, 0)) || mills.Exists(mill => mill.Transform.LocalPosition.Y < HighMill && Math.Abs(Ahead(mill)) < SailReach);

    bool WouldLandOn(Enemy enemy, float ahead)
    {
        var (him, me) = (Box.Of(enemy), Me.Moved(ahead, 0));
        var willBeAt = him.Bottom + (ahead > 0 ? Math.Max(0, enemy.EnemyRigidbody!.Velocity.Y) * (0.15f + 2 * slip) : 0);
        return him.Left < me.Right - 0.05f && him.Right > me.Left && willBeAt > me.Top - (ahead > 0 ? 0.7f : 0.1f);
    }

    /// <summary>Whether to wait because an enemy that was pushed during a big hop would land on the hero. On a single brick there is no time to wait.</summary>
    bool WaitsForFlight(Box ground) =>
        ground.Size.X >= Dash && Living.Any(enemy => Ahead(enemy) > 0 && enemy.EnemyRigidbody!.Velocity is { X: > Dash } flight && (flight.Y > BigHop || Box.Of(enemy).Bottom > ground.Top + Me.Size.Y));

    /// <summary>Whether to wait because the hero would pass below all land beyond the edge. His own island is still rising.</summary>
    bool WaitsForLift(Box ground) =>
        GroundAt(Dash) == null && Firm.Where(land => land.Left > ground.Right && land.Left < ground.Right + 2 * Dash && land.Bottom < ground.Top + Overhead).ToList() is [_, ..] near
        && near.TrueForAll(land => land.Bottom > ground.Top + Catch);

    bool WaitsForChop() =>
        Onions.Where(onion => Ahead(onion) > 0).MinBy(Ahead) is { } next && Ahead(next) is > AxeReach and < AxeReach + Dash
        && Clock.Time - lastChops.GetValueOrDefault(next) is not (> 0 and < 0.2);

    bool WaitsForSail(float floor)
    {
        var steps = (int)MathF.Round(1 / rate / Clock.PhysicsStep);
        if (mills.Find(mill => Ahead(mill) is > 0 and < SailReach + Dash) is not { } mill) return false;
        return Living.Any(enemy => Math.Abs(Ahead(enemy) - Ahead(mill)) < SailReach - 0.5f) || WouldBeHit(mill, floor, steps) || WouldBeHit(mill, floor, steps + 1);
    }

    /// <summary>Simulates dashing past a mill from now on, and returns whether a sail would hit the hero. Counts him as slightly above the floor even while he stands on it.</summary>
    /// <param name="pace">Physics steps between two taps.</param>
    bool WouldBeHit(Mill mill, float floor, int pace)
    {
        const float Step = Clock.PhysicsStep, Hop = 13, Margin = 1.4f, Bob = 0.9f;
        const int CrouchSteps = 6, DashSteps = 5;
        var me = Me;
        var rise = Rise;
        var crouched = 0;
        var hub = mill.Transform.Position.AsVector2();
        for (var step = 0; me.Middle.X < hub.X + SailReach; step++)
        {
            var dashes = step % pace < DashSteps;
            crouched = me.Bottom > floor + 0.05f || step % pace == 0 ? 0 : crouched + 1;
            rise = crouched > CrouchSteps ? Hop : rise - (dashes ? 0 : Gravity * Step);
            me = dashes ? me.Moved(Dash / DashSteps, 0) : me.Moved(0, Math.Max(rise * Step, floor - me.Bottom));
            var head = me.Moved(0, Math.Max(0, floor + Bob - me.Bottom));
            if (SailPoints(hub, mill.Transform.LocalAngles.Z + mill.MillSpeed!.Value * step * Step).Any(point => head.Overlaps(new(point, new(Margin))))) return true;
        }
        return false;
    }

    static IEnumerable<Vector2> SailPoints(Vector2 hub, float turn) =>
        from sail in new[] { 90, 210, 330 }
        from length in new[] { 1, 2, 2.8f }
        let angle = float.DegreesToRadians(turn + sail)
        select hub + length * new Vector2(MathF.Cos(angle), MathF.Sin(angle));

    float Ahead(Component thing) => thing.Transform.Position.X - game.Place.X;

    readonly record struct Box(Vector2 Middle, Vector2 Size)
    {
        public float Left => Middle.X - Size.X / 2;
        public float Right => Middle.X + Size.X / 2;
        public float Bottom => Middle.Y - Size.Y / 2;
        public float Top => Middle.Y + Size.Y / 2;

        public static Box Of(Collider2D box) =>
            new(box.Transform.PointToWorld(new(box.Centre, 0)).AsVector2(), box.Size * box.Transform.WorldScale.AsVector2());

        public static Box Of(Enemy enemy) => Of(enemy.enemySpriteRenderer.Get<Collider2D>()!);

        public Box Moved(float x, float y) => this with { Middle = Middle + new Vector2(x, y) };

        public bool Overlaps(Box other) => Left < other.Right && other.Left < Right && Bottom < other.Top && other.Bottom < Top;
    }
}
