namespace Crowd.Tests;

public class Benchmarks
{
    /// <summary>Measures frames with all the people of a match in ten shielded crowds, two hundred of them in the player's.</summary>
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

    /// <summary>Measures frames from the first one of a second match. The longest frame is the hitch that a player would notice.</summary>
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
