namespace Crowd.Tests;

/// <summary>
/// A player who steers by dragging, a few times a second, and knows what the screen shows: the strollers and pick-ups
/// nearby, and the labels of the crowds. He flees from larger crowds, hunts smaller ones, and else gathers.
/// </summary>
public sealed class Runner(CrowdGame game, Habit habit = Habit.Sensible)
{
    const float Reaction = 0.3f, Sight = 35, HuntingRange = 55, Group = 10, Danger = 12, Outskirts = 90, Smaller = 0.9f;
    const double SecondsASide = 4;

    /// <summary>Where he puts the pointer down.</summary>
    public static readonly Vector2 Thumb = new(540, 700);

    readonly Vector3[] way = new Vector3[3];
    Vector3 roam = CrowdGame.Centre;

    /// <summary>Plays a match from the hangar until it ends, and leaves it standing there.</summary>
    /// <param name="watch">Comes at each of his decisions.</param>
    public Outcome PlayMatch(Action? watch = null)
    {
        var (mine, began) = (game.StartMatch(), Clock.Time);
        Play.Press(Thumb);
        while (game.Dispatcher.Started)
        {
            Steer(mine);
            watch?.Invoke();
            for (var next = Clock.Time + Reaction; Clock.Time < next && game.Dispatcher.Started;) Play.Frames(1);
        }
        Play.Release();
        var largest = game.Manager.GetPlayers()[0].Count;
        return new(mine.Position, mine.Count, mine.IsDead, mine.Recruiter.Kills, largest, game.Dispatcher.Bots.Count, (int)(Clock.Time - began), mine.Rank!.Level);
    }

    public void Steer(PlayerCrowd mine)
    {
        if (habit == Habit.RunsSquares) SteerAlong(Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(new(0, 90 * (int)(Clock.Time / SecondsASide), 0))));
        if (habit != Habit.Sensible) return;
        var here = mine.Transform.Position;
        var next = WalkGround.Current!.FindWay(here, Goal(mine, here), way) >= 2 ? way[1] : CrowdGame.Centre;
        SteerAlong(next - here);
    }

    /// <summary>The pointer must have gone down at the <see cref="Thumb"/>. It stays so near that the stick's centre does not follow.</summary>
    public static void SteerAlong(Vector3 direction)
    {
        var rig = MonoBehaviourBase.MainCamera!.Transform;
        var seen = new Vector2(Vector3.Dot(direction, rig.Right), Vector3.Dot(direction, rig.Forward));
        if (seen != Vector2.Zero) InputState.Move(Thumb + Vector2.Normalize(seen) * (PointerStick.Reach - 1));
    }

    Vector3 Goal(PlayerCrowd mine, Vector3 here)
    {
        var rivals = game.Manager.GetPlayers().FindAll(crowd => crowd != mine && !crowd.IsDead);
        var larger = rivals.FindAll(crowd => crowd.Count > mine.Count);
        if (!mine.Shield && Room(here) < Danger) return Escape(here, Room);
        var prey = rivals.Where(crowd => crowd.Count < mine.Count * Smaller && !crowd.Shield).Select(crowd => crowd.Transform).Where(IsSafe).MinBy(Distance);
        if (prey != null && (Distance(prey) < HuntingRange || game.Dispatcher.Supply == 0)) return prey.Position;
        if (game.Manager.GetNearBonus(here) is { } bonus && Distance(bonus) < Sight && IsSafe(bonus)) return bonus.Position;
        List<Vector3> strollers = [.. game.Dispatcher.Bots.Where(bot => bot.Brain is { Neutral: true } && Distance(bot.Transform) < Sight && IsSafe(bot.Transform)).Select(bot => bot.Transform.Position)];
        if (strollers.Count > 0) return strollers.MaxBy(one => strollers.Count(other => Vector3.Distance(one, other) < Group) / Vector3.Distance(one, here));
        if (Vector3.Distance(roam, here) < Danger) roam = MonoBehaviourGangs.FreePoint()!.Position;
        return roam;

        float Distance(Transform other) => Vector3.Distance(other.Position, here);
        bool IsSafe(Transform other) => Room(other.Position) > Danger;

        // Between the rim of his crowd, if he stood there, and that of the nearest larger one.
        float Room(Vector3 place) => larger.Min(crowd => (float?)Vector3.Distance(crowd.Transform.Position, place) - Radius(crowd) - Radius(mine)) ?? float.MaxValue;
    }

    static float Radius(PlayerCrowd crowd) => MathF.Sqrt(crowd.Count);

    /// <summary>Of the free places round him the safest, but not into a corner.</summary>
    static Vector3 Escape(Vector3 here, Func<Vector3, float> room) => Enumerable.Range(0, 16)
        .Select(turn => here + new Vector3(MathF.Sin(turn * float.Tau / 16), 0, MathF.Cos(turn * float.Tau / 16)) * Danger)
        .Where(place => Space.IsFree(place + Vector3.UnitY / 2, 1, LayerSet.Of("Wall", "Car")))
        .DefaultIfEmpty(CrowdGame.Centre)
        .MaxBy(place => room(place) - Math.Max(Vector3.Distance(place, CrowdGame.Centre) - Outskirts, 0));
}

/// <summary>Whether a <see cref="Runner"/> looks at the screen at all.</summary>
public enum Habit { Sensible, StandsStill, RunsSquares }

/// <summary>How a match has ended for the player.</summary>
public record Outcome(int Place, int Count, bool IsDefeated, int Kills, int Largest, int People, int Seconds, long Rank);
