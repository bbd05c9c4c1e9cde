namespace Crowd.Tests;

/// <summary>Complete matches of a simulated player, with all bots and strollers.</summary>
public sealed class FullMatchTests(ITestOutputHelper output) : IDisposable
{
    const float HalfTown = 120;

    /// <summary>Seconds after which a person inside a wall counts as stuck. Followers who lag behind may pass through houses.</summary>
    const double LongestInWall = 10;

    readonly CrowdGame game = new(isNew: true);
    readonly Dictionary<ColliderInfoCrowd, double> inWallSince = [];

    /// <summary>Memory in use after each match, in bytes.</summary>
    readonly List<long> memory = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void TwoShortMatchesLeaveOnlyTheCrowdInTheHangar()
    {
        game.Manager.Timer.timer = 20;

        PlayMatches(new(game), 2);

        // The size of the crowd at the end depends on luck, so the test checks the total number of recruits.
        Assert.InRange(game.Long("recruits").Value, 30, 1000);
        var waiting = (int)game.Long("peoples").Value + 1;
        Assert.Equal((waiting, 0, waiting, 0), CountObjects());
    }

    [Fact]
    public void NoLeaderOfABotCrowdGetsStuck()
    {
        Play.FrameRate = 20;
        game.StartMatch().StartBonus(TimeBonusShield.Name, 600f, -1);
        Play.Wait(1);
        var ways = game.Manager.GetPlayers().Where(crowd => !crowd.IsMine).ToDictionary(crowd => crowd, _ => new List<Vector3>());
        for (var second = 0; second < 40; second++)
        {
            foreach (var (crowd, way) in ways.Where(bot => !bot.Key.IsDead)) way.Add(crowd.Transform.Position);
            Play.Wait(1);
        }

        // A bot that has reached the player's crowd, which stands still, may stay there.
        var legs = ways.Values.SelectMany(way => way.Chunk(5)).Where(leg => leg.Length == 5 && Vector3.Distance(leg[0], game.Mine.Transform.Position) > 3);
        Assert.All(legs, leg => Assert.True(leg.Max(place => Vector3.Distance(place, leg[0])) > 3, $"Stuck at {leg[0] - CrowdGame.Centre}"));
    }

    /// <summary>One in three is five of fifteen later matches, but by chance it can be one or eleven.</summary>
    [Theory(Explicit = true)]
    [InlineData(1080, 1920)]
    [InlineData(1728, 1080)]
    public void ANewPlayerWinsMostOfTheFirstMatchesAndAboutOneInThreeLater(int width, int height)
    {
        Display.Size = new(width, height);
        var outcomes = PlayMatches(new(game), 18);

        Assert.InRange(outcomes.Take(3).Count(outcome => outcome.Place == 1), 2, 3);
        Assert.InRange(outcomes.Skip(3).Count(outcome => outcome.Place == 1), 1, 11);
    }

    [Fact(Explicit = true)]
    public void ASensiblePlayerWinsSomeOfFiftyMatchesAndMemoryUseStaysStable()
    {
        var outcomes = PlayMatches(new(game), 50);

        Assert.InRange(outcomes.Count(outcome => outcome.Place == 1), 8, 42);
        Assert.InRange(memory[^10..].Average() - memory[5..15].Average(), double.MinValue, 5 << 20);
    }

    [Fact(Explicit = true)]
    public void APlayerWhoStandsStillLoses() => Assert.All(PlayMatches(new(game, PlayStyle.StandsStill), 5), outcome => Assert.InRange(outcome.Place, 4, int.MaxValue));

    [Theory(Explicit = true)]
    [InlineData(PlayStyle.RunsInSquares, 0, 2)]
    [InlineData(PlayStyle.Sensible, 5, 6)]
    public void BeginnerMatchesAreWonByASensiblePlayerButNotByRunningInSquares(PlayStyle habit, int least, int most)
    {
        game.Manager.firstMatches = int.MaxValue;

        Assert.InRange(PlayMatches(new(game, habit), 6).Count(outcome => outcome.Place == 1), least, most);
    }

    [Fact(Explicit = true)]
    public void APlayerWhoRunsInSquaresSeldomWins() => Assert.InRange(PlayMatches(new(game, PlayStyle.RunsInSquares), 15).Count(outcome => outcome.Place == 1), 0, 2);

    static (int People, int Spheres, int Models, int Bonuses) CountObjects() =>
        (Scene.FindComponents<Body>(evenInactive: true).Count, Scene.FindComponents<Attacker>(evenInactive: true).Count,
         Scene.FindComponents<CustomizerCrowd>(evenInactive: true).Count, Scene.FindComponents<BonusCrowd>(evenInactive: true).Count);

    List<Outcome> PlayMatches(SimulatedPlayer runner, int count)
    {
        Play.FrameRate = 20;
        List<Outcome> outcomes = [];
        for (var i = 0; i < count; i++)
        {
            outcomes.Add(runner.PlayMatch(CheckThatNobodyIsStuck));
            var coins = game.Coins.Value;
            var popups = game.CollectAndLeave();
            Assert.Empty(game.Complaints);
            game.Lines.Clear();
            inWallSince.Clear();
            memory.Add(GC.GetTotalMemory(forceFullCollection: true));
            output.WriteLine($"{outcomes[^1]}, {game.Coins.Value - coins} coins, then {string.Join(", ", popups)}, {memory[^1] >> 20} MB");
        }
        return outcomes;
    }

    void CheckThatNobodyIsStuck()
    {
        foreach (var unit in game.Dispatcher.Bots)
        {
            var place = unit.Transform.Position - CrowdGame.Centre;
            var isOut = Math.Max(Math.Abs(place.X), Math.Abs(place.Z)) > HalfTown;
            if (!isOut && PhysicsWorld.IsFree(unit.Transform.Position + Vector3.UnitY / 2, 0.1f, LayerMask.Of("Wall"))) inWallSince.Remove(unit);
            else if (!inWallSince.TryAdd(unit, Clock.Time) && Clock.Time - inWallSince[unit] > LongestInWall) Assert.Fail($"{unit.Object.Name} is stuck at {place}.");
        }
    }
}
