/*
 * Measures how hard the levels are for simulated players of different skill, and checks points,
 * rewards, vehicles and the sections of a level. GoTo prepares a level and Begin starts it. A
 * player or a held control then brings it to its end, and Leave moves on from there. Level refers
 * to the current level and changes with GoTo, so a test that needs the former one has to keep it
 * beforehand.
 */
using static Rescue.Tests.RescueGame;

namespace Rescue.Tests;

public class LevelTests
{
    [Fact]
    public void APlayerWhoSeesTheWholeRoadWinsEveryLevelAndLaterLevelsTakeLonger()
    {
        using var game = new RescueGame();
        Play.FrameRate = 30;
        List<double> seconds = [];
        for (var level = 1; level <= 30; level++)
        {
            GoTo(level);
            Begin();
            var start = Clock.Time;
            Assert.True(SimulatedPlayer.Wins(), $"level {level} ended on {CurrentPage}");
            seconds.Add(Clock.Time - start);
        }
        // Ten levels are averaged at a time, so a single level may be quicker than an earlier one
        // as long as each third of the game takes longer than the last.
        var early = seconds[..10].Average();
        var middle = seconds[10..20].Average();
        var late = seconds[20..].Average();
        Assert.True(early < middle && middle < late, $"{early}, {middle}, {late}");
        Assert.Empty(game.Complaints);
    }

    /// <summary>
    /// All of levels 1 to 8 must be won, but only 3 of the 6 from 25 to 30.
    /// </summary>
    [Theory, InlineData(1, 8, 8), InlineData(25, 30, 3)]
    public void APlayerWhoSeesOnlyTheScreenWinsAllEarlyLevelsAndHalfOfTheLastOnes(int first, int last, int atLeast)
    {
        using var game = new RescueGame();
        Play.FrameRate = 30;
        List<int> won = [];
        for (var level = first; level <= last; level++)
        {
            GoTo(level);
            Begin();
            if (SimulatedPlayer.WinsBySight()) won.Add(level);
        }
        Assert.True(won.Count >= atLeast, $"won {string.Join(", ", won)}");
    }

    [Fact]
    public void NewPlayersWinTheFirstFourLevelsAndMostOfThemTheFifth()
    {
        using var game = new RescueGame();
        Play.FrameRate = 30;
        var won = new int[5];
        for (var person = 0; person < 6; person++)
            for (var level = 1; level <= won.Length; level++)
            {
                // The number of animals is set for each level, so losses in one level do not make
                // the next one harder for the same person.
                GoTo(level, animals: GameControllerResque.FirstCount * level);
                Begin();
                if (new Newcomer(person).Wins()) won[level - 1]++;
            }
        // All six people must win levels 1 to 4, and at least four of them the fifth.
        Assert.True(won is [6, 6, 6, 6, >= 4], $"won {string.Join(", ", won)} of 6");
    }

    [Fact]
    public void APlayerWhoNeverLetsGoLosesAlmostEveryLevelAndOnlyMovingAnimalsAreHit()
    {
        using var game = new RescueGame();
        var lost = 0;
        for (var level = 4; level <= 30; level++)
        {
            GoTo(level);
            Begin();
            HoldUntil(() => CurrentPage != Page.GameMode);
            if (CurrentPage == Page.Fail) lost++;
            // Only an animal with IsMe set that is not yet on its target may be hit, so strays and
            // those that have arrived are spared.
            Assert.DoesNotContain(Chain.Concat(Level.Strays), animal => animal.IsHit && (animal.OnTarget || !animal.IsMe));
        }
        // Levels 4 to 30 are 27 in all, so at most two may be won by holding on.
        Assert.InRange(lost, 25, 27);
    }

    [Fact]
    public void HoldingTheControlCrossesTheFirstRoadSafelyHoweverLongTheMenuWasOpen()
    {
        for (var start = 0; start < 12; start++)
        {
            using var game = new RescueGame();
            // Each round has its own seed and waits from 0 to 7.7 seconds before the start, so the
            // traffic is met at different moments. The seed is set before GoTo so that it applies
            // to the level prepared there.
            GameRandom.Seed(start);
            GoTo(1);
            Play.Wait(start * 0.7);
            Begin();
            Play.Hold(Key.Space);
            // The level starts with five animals, so a sixth in the chain means that the first
            // stray has joined. By then each of the five must have scored one point.
            Play.Until(() => Chain.Count == 6, seconds: 20);
            Assert.Equal((Page.GameMode, 5), (CurrentPage, game.Resource("points").Value));
        }
    }

    /// <summary>
    /// Points must not depend on the frame rate. In the first level one stray joins after each road
    /// but the last, which gives 5 + 6 + 7 + 8 + 9 + 10 = 45. Five levels make 45 + 75 + 105 + 135
    /// + 165 = 525.
    /// </summary>
    [Theory, InlineData(30), InlineData(144)]
    public void EachLevelAddsFiveAnimalsAndEachAnimalScoresOnceAtEachRoad(int frameRate)
    {
        using var game = new RescueGame();
        Play.FrameRate = frameRate;
        for (var level = 1; level <= 5; level++)
        {
            Assert.Equal((5 * level, level.ToString()), (Chain.Count, TextOf("Panel/Middle/Level/Label")));
            Begin();
            Assert.True(SimulatedPlayer.Wins());
            Leave();
        }
        // Each animal scores at each road: 45 in the first level, and 30 more in each that follows.
        Assert.Equal((5, 525), (Levels.Current, game.Resource("points").Value));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void AHundredLevelsLeakNoObjectsOrMemory()
    {
        using var game = new RescueGame(NoTraffic);
        Play.FrameRate = 15;
        List<(int Things, long Bytes)> weights = [];
        for (var level = 1; level <= 100; level++)
        {
            Begin();
            HoldUntil(() => CurrentPage == Page.Result);
            Leave();
            // After each fifth level the next one is also started and lost, so that failed
            // attempts are part of the measurement. They must not count as finished, or Current
            // would exceed 100 at the end.
            if (level % 5 != 0) continue;
            Begin();
            Hit(Chain[0]);
            Leave();
            Assert.Empty(game.Complaints);
            game.Lines.Clear();
            weights.Add((Scene.FindComponents<Animator>().Count(), GC.GetTotalMemory(forceFullCollection: true)));
        }
        Assert.Equal(100, Levels.Current);
        // Entry 6 was taken after level 35 and the last one after level 100. Growth before level
        // 35 is ignored, since caches may still be filling.
        Assert.InRange(weights[^1].Things - weights[6].Things, -6, 6);
        Assert.InRange(weights[^1].Bytes - weights[6].Bytes, long.MinValue, 2_000_000);
    }

    [Fact]
    public void EachLaterSectionHasOneMorePointAndAStrayOnItsLastPoint()
    {
        using var game = new RescueGame();
        GoTo(1, animals: 7);
        // Section 0 has a point for each of the 7 animals, and each section up to the fifth has
        // one more than the one before, which gives 12. Section 6 has no such points.
        Assert.Equal([7, 8, 9, 10, 11, 12, 0], Enumerable.Range(0, 7).Select(Level.GetNeutralCount));
        Assert.Equal(Enumerable.Range(1, 5).Select(stage => Level.GetLastBlock(stage)!.Position), Level.Strays.Select(stray => stray.Transform.Position));
        // The last section returns the same block for any of these indexes. Section 2 has 9
        // points, so index 9 is just past its end, and section 7 does not exist.
        Assert.Same(Level.GetBlock(6, 0), Level.GetBlock(6, 9));
        Assert.Null(Level.GetBlock(2, 9));
        Assert.Null(Level.GetBlock(7, 0));
        Assert.Equal(["index is too big: 9", "Block is too big: 7"], game.Errors);
    }

    [Fact]
    public void GettingAPointFromAnEmptySectionReturnsNullAndLogsAnError()
    {
        using var game = new RescueGame(NoTraffic);
        var level = Resources.Load<Template>("Prefabs/Stages/stages.0")!.Create().Get<LevelResque>()!;
        // Before Generate the level has no sections at all. Generating for 0 animals creates
        // section 0 without points and section 1 with one, so the second call fails for a
        // different reason and logs a different error.
        Assert.Null(level.GetBlock(0, 0));
        level.Generate(0, null);
        Assert.Null(level.GetBlock(0, 0));
        Assert.NotNull(level.GetBlock(1, 0));
        Assert.Equal(["Block is too big: 0", "Blocks neutral are absent: 0"], game.Errors);
    }

    /// <summary>
    /// A half is rounded to the even number: 2.5 becomes 2 and 3.5 becomes 4. Cutting off would
    /// give 3 for the second case, and rounding up would give 3 for the first.
    /// </summary>
    [Theory, InlineData(25, 2), InlineData(35, 4)]
    public void TheNearMissRewardIsATenthOfTheFirstRewardAndThenStaysTheSame(double reward, double tenth)
    {
        using var game = new RescueGame();
        Level.StartGame(new() { amount = reward });
        Assert.Equal((tenth, reward), (Level.RewardNearMiss!.amount, Level.Reward!.amount));
        // A tenth of this reward would be 100, but the amount set by the first start has to stay.
        Level.StartGame(new() { amount = 1000 });
        Assert.Equal(tenth, Level.RewardNearMiss.amount);
    }

    [Fact]
    public void ThePlayerSpawnIsTheFirstOneOfThePlayersTeamAndSendsNoVehicles()
    {
        // With the ordinary content no spawn belongs to the player. Under NoTraffic the first one
        // does, and it must stay empty.
        using (new RescueGame()) Assert.Null(Level.PlayerSpawn);
        using var game = new RescueGame(NoTraffic);
        Assert.Same(Level.spawns[0], Level.PlayerSpawn);
        Assert.Empty(Level.PlayerSpawn!.Spawned);
    }

    [Fact]
    public void AVehicleDrivesAtTheSpeedOfItsLaneUntilACrashStopsIt()
    {
        using var game = new RescueGame();
        GoTo(2);
        var lane = Level.spawns[0];
        var vehicle = lane.SpawnUnit();
        Play.Wait(1);
        // The dot product is the distance covered along the lane. After one second it equals the
        // speed, with a tenth of tolerance at either end of the range.
        Assert.InRange(Vector3.Dot(vehicle.Transform.Position - lane.Transform.Position, lane.Transform.Forward), lane.speed.min * 0.9, lane.speed.max * 1.1);
        vehicle.Stop(false);
        Assert.Equal((true, false), (vehicle.IsHit, vehicle.CanMove));
        Play.Wait(60);
        // The stopped vehicle must not stay in the list of its lane for good, so after a minute
        // the list has to be empty.
        Assert.Empty(lane.Spawned);
    }

    [Fact]
    public void TheFirstPictureOfALevelShowsNoVehiclesOfTheFormerOne()
    {
        using var game = new RescueGame();
        var former = Level;
        // The vehicles are kept in an array because their level is destroyed during the test. If
        // there were none, a count of 0 would prove nothing.
        UnitResque[] vehicles = [.. former.spawns.SelectMany(lane => lane.Spawned)];
        Assert.NotEmpty(vehicles);
        // Stays null if the routine never gets to count, which fails the comparison with 0 instead
        // of passing unnoticed.
        int? drawn = null;
        // The routine has to run before GoTo, so that it is already waiting at the end of the
        // frame in which the level changes.
        Controller.StartRoutine(CountWhatIsDrawn());
        GoTo(2);
        Assert.Equal(0, drawn);

        IEnumerator<Wait> CountWhatIsDrawn()
        {
            // The end of the frame comes after drawing, but before the former level is destroyed.
            while (Level == former) yield return Wait.FrameEnd;
            drawn = vehicles.Count(vehicle => vehicle.Object.ActiveInScene);
        }
    }

    [Fact]
    public void ALevelWithoutItsTemplateIsLoggedAndTheNextLevelStillWorks()
    {
        using var game = new RescueGame(("records/levels.json", """{ "items": [{ "id": "a", "order": 0, "prefab": "nowhere" }, { "id": "b", "order": 1 }] }"""));
        Assert.Contains(game.Errors, error => error.Contains("nowhere"));
        // Without a level to play, Begin must leave the main page open instead of entering
        // GameMode. The second level names no prefab and uses its default, so it can start.
        Begin();
        Assert.Equal(Page.Base, CurrentPage);
        GoTo(2);
        Begin();
        Assert.Equal(Page.GameMode, CurrentPage);
    }
}
