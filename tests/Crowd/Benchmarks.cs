namespace Crowd.Tests;

public class Benchmarks
{
    /// <summary>Ten shielded crowds share all the people of a match, and the player's has two hundred.</summary>
    [Fact(Explicit = true)]
    public void FrameTimeWithAThousandPeopleInTenCrowds()
    {
        using var game = new CrowdGame();
        game.Manager.Timer.timer = 600;
        var (mine, runner) = (game.StartMatch(), new SimulatedPlayer(game));
        Play.Press(SimulatedPlayer.PointerStart);
        while (game.Dispatcher.RemainingStrollers > 0 || mine.Count < 200)
        {
            foreach (var crowd in game.Manager.GetPlayers()) crowd.StartBonus(TimeBonusShield.Name, 600f, -1);
            if (game.Dispatcher.RemainingStrollers == 0) game.Grow(mine, 200);
            runner.Steer(mine);
            Play.Wait(0.3);
        }
        using var bench = new Bench();
        bench.Measure($"crowd of {game.Dispatcher.Bots.Count + 1} people", RunInCircles);
    }

    /// <summary>Nothing is left out as warm-up but an earlier match: the longest frame is the hitch that a player would see.</summary>
    [Fact(Explicit = true)]
    public void FrameTimeInTheFirstTenSecondsOfAMatch()
    {
        using var game = new CrowdGame();
        game.Manager.Timer.timer = 20;
        new SimulatedPlayer(game).PlayMatch();
        game.CollectAndLeave();
        using var bench = new Bench();
        bench.Measure("crowd, match begins", () => game.Manager.ToBattle(), warmUp: 0);
    }

    static void RunInCircles() => SimulatedPlayer.SteerTowards(new((float)Math.Sin(Clock.Time / 2), 0, (float)Math.Cos(Clock.Time / 2)));
}
