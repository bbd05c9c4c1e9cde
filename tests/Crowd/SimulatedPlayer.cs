namespace Crowd.Tests;

/// <summary>
/// Simulated player who steers by dragging and sees only what the window shows. Decides a few times a second, on the basis of the
/// previous observation. Flees from larger crowds, hunts smaller ones, and otherwise heads for the largest visible group of strollers.
/// </summary>
public sealed class SimulatedPlayer(CrowdGame game, PlayStyle style = PlayStyle.Sensible)
{
    const float HuntingRange = 25, GroupRadius = 10, DangerousGap = 8, SmallerShare = 0.8f, CheckDistance = 3, Persistence = 0.4f;
    const int Checks = 3, DirectionCount = 16;
    const double SecondsPerSide = 4;

    /// <summary>Screen position at which the pointer is pressed.</summary>
    public static readonly Vector2 PointerStart = new(540, 700);

    static readonly Vector3[] directions =
        [.. Enumerable.Range(0, DirectionCount).Select(turn => Vector3.Transform(Vector3.UnitZ, EulerAngles.ToRotation(new(0, 360f / DirectionCount * turn, 0))))];

    Observation? last;
    Vector3 heading = Vector3.UnitX;

    /// <summary>Plays a match from the hangar until it ends. The page that ends the match stays open.</summary>
    /// <param name="onDecision">Called after each decision.</param>
    public Outcome PlayMatch(Action? onDecision = null)
    {
        var (mine, began) = (game.StartMatch(), Clock.Time);
        last = null;
        Play.Press(PointerStart);
        while (game.Dispatcher.Started)
        {
            Steer(mine);
            onDecision?.Invoke();
            for (var next = Clock.Time + Eyes.ReactionTime; Clock.Time < next && game.Dispatcher.Started;) Play.Frames(1);
        }
        Play.Release();
        var largest = game.Manager.GetPlayers()[0].Count;
        return new(mine.Position, mine.Count, mine.IsDead, mine.Recruiter.Kills, largest, game.Dispatcher.Bots.Count, (int)(Clock.Time - began), mine.Rank!.Level);
    }

    /// <summary>Makes one decision and moves the pointer accordingly.</summary>
    public void Steer(PlayerCrowd mine)
    {
        if (style == PlayStyle.RunsInSquares) SteerTowards(directions[(int)(Clock.Time / SecondsPerSide) % 4 * DirectionCount / 4]);
        if (style != PlayStyle.Sensible) return;
        if (last != null) SteerTowards(heading = AvoidObstacles(last.Position, ChooseDirection(last)));
        last = Observe(mine);
    }

    /// <summary>
    /// Moves the pointer so that the crowd runs in a direction. The pointer must be pressed at <see cref="PointerStart"/>. It stays within
    /// the joystick's radius, so that the joystick's centre does not follow it.
    /// </summary>
    public static void SteerTowards(Vector3 direction)
    {
        var rig = MonoBehaviourBase.MainCamera!.Transform;
        var onScreen = new Vector2(Vector3.Dot(direction, rig.Right), Vector3.Dot(direction, rig.Forward));
        if (onScreen != Vector2.Zero) InputState.Move(PointerStart + Vector2.Normalize(onScreen) * (VirtualJoystick.Radius - 1));
    }

    Observation Observe(PlayerCrowd mine) =>
        new(mine.Transform.Position, mine.Count, mine.Shield,
            [.. game.Manager.GetPlayers().Where(crowd => crowd != mine && !crowd.IsDead && Play.IsInView(crowd.Object)).Select(crowd => new Rival(crowd.Transform.Position, crowd.Count, crowd.Shield))],
            [.. game.Dispatcher.Bots.Where(bot => bot.Brain is { Neutral: true } && Play.IsInView(bot.Object)).Select(bot => bot.Transform.Position)],
            [.. game.Manager.bonusesController!.BonusesOnScene.Where(bonus => Play.IsInView(bonus)).Select(bonus => bonus.Transform.Position)]);

    Vector3 ChooseDirection(Observation seen)
    {
        var larger = seen.Rivals.FindAll(rival => rival.Count >= seen.Count);
        if (!seen.Shield && larger.FindAll(rival => Gap(rival, seen.Position) < DangerousGap) is [_, ..] near)
            return near.Aggregate(Vector3.Zero, (away, rival) => away + Vector3.Normalize(seen.Position - rival.Position) / Math.Max(Gap(rival, seen.Position), 1));
        var prey = seen.Rivals.Where(rival => rival.Count < seen.Count * SmallerShare && !rival.Shield && Distance(rival.Position) < HuntingRange && IsSafe(rival.Position));
        if (prey.MinBy(rival => Distance(rival.Position)) is { } nearest) return nearest.Position - seen.Position;
        List<Vector3> goals = [.. seen.PickUps.Concat(seen.Strollers).Where(IsSafe)];
        return goals.Count == 0 ? heading : goals.MaxBy(one => (1 + goals.Count(other => Vector3.Distance(one, other) < GroupRadius)) / (GroupRadius + Distance(one))) - seen.Position;

        float Distance(Vector3 position) => Vector3.Distance(position, seen.Position);
        bool IsSafe(Vector3 position) => larger.TrueForAll(rival => Gap(rival, position) > DangerousGap);

        // Distance between the outer edges of both crowds if the player's crowd were at the position.
        float Gap(Rival rival, Vector3 position) => Vector3.Distance(rival.Position, position) - MathF.Sqrt(rival.Count) - MathF.Sqrt(seen.Count);
    }

    /// <summary>Returns the direction without obstacles that is closest to the wanted one. Prefers the current heading to turning back.</summary>
    Vector3 AvoidObstacles(Vector3 position, Vector3 wanted)
    {
        wanted = Vector3.Normalize(wanted);
        return directions.Where(direction => Enumerable.Range(1, Checks).All(step => PhysicsWorld.IsFree(position + direction * CheckDistance * step + Vector3.UnitY / 2, 1, LayerMask.Of("Wall", "Car"))))
            .DefaultIfEmpty(-heading).MaxBy(direction => Vector3.Dot(direction, wanted) + Persistence * Vector3.Dot(direction, heading));
    }

    /// <summary>What the window showed at one moment.</summary>
    sealed record Observation(Vector3 Position, int Count, bool Shield, List<Rival> Rivals, List<Vector3> Strollers, List<Vector3> PickUps);

    sealed record Rival(Vector3 Position, int Count, bool Shield);
}

/// <summary>How a <see cref="SimulatedPlayer"/> steers. Only the sensible style reacts to what the window shows.</summary>
public enum PlayStyle { Sensible, StandsStill, RunsInSquares }

/// <summary>The player's result of a match.</summary>
public record Outcome(int Place, int Count, bool IsDefeated, int Kills, int Largest, int People, int Seconds, long Rank);
