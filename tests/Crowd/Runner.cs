namespace Crowd.Tests;

/// <summary>
/// A player who steers by dragging and knows the window alone: a few times a second he acts on the picture before the last.
/// He flees from larger crowds, hunts smaller ones, and else gathers people where he sees most of them.
/// </summary>
public sealed class Runner(CrowdGame game, Habit habit = Habit.Sensible)
{
    const float HuntingRange = 25, Group = 10, Danger = 8, Smaller = 0.8f, Step = 3, Persistence = 0.4f;
    const int Steps = 3, Ways = 16;
    const double SecondsASide = 4;

    /// <summary>Where he puts the pointer down.</summary>
    public static readonly Vector2 Thumb = new(540, 700);

    static readonly Vector3[] ways = [.. Enumerable.Range(0, Ways).Select(turn => Vector3.Transform(Vector3.UnitZ, EulerAngles.ToRotation(new(0, 360f / Ways * turn, 0))))];

    Picture? last;
    Vector3 heading = Vector3.UnitX;

    /// <summary>Plays a match from the hangar until it ends, and leaves it standing there.</summary>
    /// <param name="watch">Comes at each of his decisions.</param>
    public Outcome PlayMatch(Action? watch = null)
    {
        var (mine, began) = (game.StartMatch(), Clock.Time);
        last = null;
        Play.Press(Thumb);
        while (game.Dispatcher.Started)
        {
            Steer(mine);
            watch?.Invoke();
            for (var next = Clock.Time + Eyes.ReactionTime; Clock.Time < next && game.Dispatcher.Started;) Play.Frames(1);
        }
        Play.Release();
        var largest = game.Manager.GetPlayers()[0].Count;
        return new(mine.Position, mine.Count, mine.IsDead, mine.Recruiter.Kills, largest, game.Dispatcher.Bots.Count, (int)(Clock.Time - began), mine.Rank!.Level);
    }

    public void Steer(PlayerCrowd mine)
    {
        if (habit == Habit.RunsSquares) SteerAlong(ways[(int)(Clock.Time / SecondsASide) % 4 * Ways / 4]);
        if (habit != Habit.Sensible) return;
        if (last != null) SteerAlong(heading = Clear(last.Here, Wish(last)));
        last = Look(mine);
    }

    /// <summary>The pointer must have gone down at the <see cref="Thumb"/>. It stays so near that the stick's centre does not follow.</summary>
    public static void SteerAlong(Vector3 direction)
    {
        var rig = MonoBehaviourBase.MainCamera!.Transform;
        var seen = new Vector2(Vector3.Dot(direction, rig.Right), Vector3.Dot(direction, rig.Forward));
        if (seen != Vector2.Zero) InputState.Move(Thumb + Vector2.Normalize(seen) * (VirtualJoystick.Radius - 1));
    }

    Picture Look(PlayerCrowd mine) =>
        new(mine.Transform.Position, mine.Count, mine.Shield,
            [.. game.Manager.GetPlayers().Where(crowd => crowd != mine && !crowd.IsDead && Play.IsInView(crowd.Object)).Select(crowd => new Rival(crowd.Transform.Position, crowd.Count, crowd.Shield))],
            [.. game.Dispatcher.Bots.Where(bot => bot.Brain is { Neutral: true } && Play.IsInView(bot.Object)).Select(bot => bot.Transform.Position)],
            [.. game.Manager.bonusesController!.BonusesOnScene.Where(bonus => Play.IsInView(bonus)).Select(bonus => bonus.Transform.Position)]);

    Vector3 Wish(Picture seen)
    {
        var larger = seen.Rivals.FindAll(rival => rival.Count >= seen.Count);
        if (!seen.Shield && larger.FindAll(rival => Gap(rival, seen.Here) < Danger) is [_, ..] near)
            return near.Aggregate(Vector3.Zero, (away, rival) => away + Vector3.Normalize(seen.Here - rival.Place) / Math.Max(Gap(rival, seen.Here), 1));
        var prey = seen.Rivals.Where(rival => rival.Count < seen.Count * Smaller && !rival.Shield && Distance(rival.Place) < HuntingRange && IsSafe(rival.Place));
        if (prey.MinBy(rival => Distance(rival.Place)) is { } weakest) return weakest.Place - seen.Here;
        List<Vector3> goals = [.. seen.PickUps.Concat(seen.People).Where(IsSafe)];
        return goals.Count == 0 ? heading : goals.MaxBy(one => (1 + goals.Count(other => Vector3.Distance(one, other) < Group)) / (Group + Distance(one))) - seen.Here;

        float Distance(Vector3 place) => Vector3.Distance(place, seen.Here);
        bool IsSafe(Vector3 place) => larger.TrueForAll(rival => Gap(rival, place) > Danger);

        // Between the rim of his crowd, if he stood there, and that of the other.
        float Gap(Rival rival, Vector3 place) => Vector3.Distance(rival.Place, place) - MathF.Sqrt(rival.Count) - MathF.Sqrt(seen.Count);
    }

    /// <summary>Round what he sees standing in his way, and rather on than back.</summary>
    Vector3 Clear(Vector3 here, Vector3 wish)
    {
        wish = Vector3.Normalize(wish);
        return ways.Where(way => Enumerable.Range(1, Steps).All(step => PhysicsWorld.IsFree(here + way * Step * step + Vector3.UnitY / 2, 1, LayerMask.Of("Wall", "Car"))))
            .DefaultIfEmpty(-heading).MaxBy(way => Vector3.Dot(way, wish) + Persistence * Vector3.Dot(way, heading));
    }

    /// <summary>What the window has shown at one moment.</summary>
    sealed record Picture(Vector3 Here, int Count, bool Shield, List<Rival> Rivals, List<Vector3> People, List<Vector3> PickUps);

    sealed record Rival(Vector3 Place, int Count, bool Shield);
}

/// <summary>Whether a <see cref="Runner"/> looks at the screen at all.</summary>
public enum Habit { Sensible, StandsStill, RunsSquares }

/// <summary>How a match has ended for the player.</summary>
public record Outcome(int Place, int Count, bool IsDefeated, int Kills, int Largest, int People, int Seconds, long Rank);
