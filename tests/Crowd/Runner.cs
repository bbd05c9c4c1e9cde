namespace Crowd.Tests;

/// <summary>
/// A player who steers by dragging, a few times a second, and knows what the screen shows: the strollers and pick-ups
/// nearby, and the labels of the crowds. He flees from larger crowds, hunts much smaller ones, and else gathers.
/// </summary>
public sealed class Runner(CrowdGame game, bool standsStill = false)
{
    const float Reaction = 0.3f, Sight = 40, Danger = 18, HuntingRange = 35, MuchSmaller = 0.75f;

    static readonly Vector2 thumb = new(540, 700);

    readonly Vector3[] way = new Vector3[3];
    Vector3 roam = CrowdGame.Centre;

    /// <summary>Plays a match from the hangar until it ends, and leaves it standing there.</summary>
    /// <param name="watch">Comes at each of his decisions.</param>
    public Outcome PlayMatch(Action? watch = null)
    {
        var (mine, began) = (game.StartMatch(), Clock.Time);
        Play.Press(thumb);
        while (game.Dispatcher.Started)
        {
            Steer(mine);
            watch?.Invoke();
            for (var next = Clock.Time + Reaction; Clock.Time < next && game.Dispatcher.Started;) Play.Frames(1);
        }
        Play.Release();
        var largest = game.Manager.GetPlayers()[0].Count;
        return new(mine.Position, mine.Count, mine.IsDead, mine.Recruiter.Kills, largest, game.Dispatcher.Bots.Count, Clock.Time - began, mine.Rank!.Level);
    }

    public void Steer(PlayerCrowd mine)
    {
        if (standsStill) return;
        var here = mine.Transform.Position;
        var next = WalkGround.Current!.FindWay(here, Goal(mine, here), way) >= 2 ? way[1] : CrowdGame.Centre;
        SteerAlong(next - here);
    }

    /// <summary>The pointer must be down. It goes far enough to pull the stick's centre along.</summary>
    public static void SteerAlong(Vector3 direction)
    {
        var rig = MonoBehaviourBase.MainCamera!.Transform;
        var seen = new Vector2(Vector3.Dot(direction, rig.Right), Vector3.Dot(direction, rig.Forward));
        if (seen != Vector2.Zero) InputState.Move(thumb + Vector2.Normalize(seen) * 400);
    }

    Vector3 Goal(PlayerCrowd mine, Vector3 here)
    {
        var rival = game.Manager.GetPlayers().Where(crowd => crowd != mine && !crowd.IsDead).MinBy(crowd => Distance(crowd.Transform));
        if (rival != null && rival.Count > mine.Count && !mine.Shield && Distance(rival.Transform) < Danger + MathF.Sqrt(rival.Count))
            return InTown(here + Vector3.Normalize(here - rival.Transform.Position + (CrowdGame.Centre - here) / 10) * Danger);
        if (rival != null && rival.Count < mine.Count * MuchSmaller && !rival.Shield && Distance(rival.Transform) < HuntingRange) return rival.Transform.Position;
        if (game.Manager.GetNearBonus(here) is { } bonus && Distance(bonus) < Sight) return bonus.Position;
        var stroller = game.Dispatcher.Bots.Where(bot => bot.Brain is { Neutral: true } && Distance(bot.Transform) < Sight).MinBy(bot => Distance(bot.Transform));
        if (stroller != null) return stroller.Transform.Position;
        if (Vector3.Distance(roam, here) < Danger) roam = MonoBehaviourGangs.FreePoint()!.Position;
        return roam;

        float Distance(Transform other) => Vector3.Distance(other.Position, here);
    }

    static Vector3 InTown(Vector3 point) => Vector3.Clamp(point, CrowdGame.Centre - new Vector3(112), CrowdGame.Centre + new Vector3(112));
}

/// <summary>How a match has ended for the player.</summary>
public record Outcome(int Place, int Count, bool IsDefeated, int Kills, int Largest, int People, double Seconds, long Rank);
