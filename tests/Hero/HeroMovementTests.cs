namespace Hero.Tests;

/// <summary>Measures the hero's hops and dashes on a flat floor.</summary>
public class HeroMovementTests
{
    [Theory]
    [InlineData(30, 0), InlineData(60, 0), InlineData(144, 0), InlineData(60, 5000)]
    public void HopsAndDashesAreTheSameAtAnyFrameRateAndFarFromTheOrigin(int frameRate, int distance)
    {
        using var game = FlatStage.Enter(FlatStage.Block(distance + 100, 0, 200, 2));
        game.Hero.PutAt(game.Hero.Transform.Position + new Vector3(distance + 20, 0, 0));
        Play.FrameRate = frameRate;
        Play.Wait(2);

        var path = game.Hero.Object.Add<Path>().Places;
        Play.Wait(4);
        Assert.Equal(2.65, path.Max(place => place.Y) - path.Min(place => place.Y), 0.03);
        var tops = Enumerable.Range(1, path.Count - 2).Where(step => path[step].Y > path.Min(place => place.Y) + 2 && path[step - 1].Y < path[step].Y && path[step].Y >= path[step + 1].Y).ToList();
        Assert.Equal(0.96, (tops[2] - tops[1]) * Clock.PhysicsStep, 0.021);

        for (var tap = 0; tap < 5; tap++)
        {
            Play.Wait(0.37);
            path.Clear();
            HeroGame.Tap();
            Play.Wait(0.3);
            Assert.Equal(0.6, path[1].X - path[0].X, 0.01);
            Assert.Equal(3, path[^1].X - path[0].X, 0.01);
            Assert.Equal(path[0].Y, path[5].Y, 0.02);
        }
    }

    [Theory]
    [InlineData(10, 10), InlineData(16, 0), InlineData(-20, -20)]
    public void ADashKeepsTheVerticalSpeedOfAHopUnlessItIsTooHigh(float before, float after)
    {
        using var game = FlatStage.Enter();
        game.Hero.PutAt(game.Hero.Transform.Position + new Vector3(0, 20, 0));
        game.Hero.playerRigidbody.Velocity = new(0, before);
        game.Hero.PerformMovement();
        Play.StepBodies(5);
        Assert.Equal(new(0, after), game.Hero.playerRigidbody.Velocity);
    }

    [Fact]
    public void PowerLastsForSevenDashesInTheAirAndRecoversSlowly()
    {
        using var game = FlatStage.Enter();
        var start = game.Place.X;
        game.Hero.PutAt(game.Hero.Transform.Position + new Vector3(0, 200, 0));
        for (var tap = 0; tap < 8; tap++)
        {
            game.Hero.PerformMovement();
            Play.StepBodies(7);
        }
        Assert.Equal(21, game.Place.X - start, 0.05);
        Play.Wait(1);
        Assert.InRange(game.Hero.CurrentPower, 17, 21);
    }

    [Fact]
    public void OneDashAgainstAWallCarriesTheHeroOntoItsTop()
    {
        using var game = FlatStage.Enter(FlatStage.Block(10, 20, 10, 22));
        var top = game.Hero.LastRespawnPosition.Y + 19.6;
        HeroGame.Tap();
        Play.Until(() => game.Place.Y > top, seconds: 4.5);
        Play.Wait(3);
        Assert.InRange(game.Place.X, FlatStage.WorldX(4.5f), FlatStage.WorldX(8));
        Assert.InRange(game.Place.Y, top, top + 3);
    }

    /// <summary>The hero dashes against the side, dashes again on his way up, or lands with only his toes on the edge.</summary>
    [Theory]
    [InlineData(-1.35, 0.8, 1), InlineData(-1.35, -1.6, 2), InlineData(-0.7, 2, 0)]
    public void AHeroWhoTouchesTheEdgeOfAnIslandEndsUpOnTopOfIt(float x, float height, int taps)
    {
        using var game = FlatStage.Enter("""{ "use": "Islands/meadow/9", "rect": { "offset": [104.5, 0] }, "Island": { "movementSpeed": 0 } }""");
        game.Hero.PutAt(new(FlatStage.WorldX(100 + x), height, 0));
        FlatStage.Dash(taps);
        Play.Wait(3);
        Assert.InRange(game.Place.X, FlatStage.WorldX(100), FlatStage.WorldX(104));
        Assert.InRange(game.Place.Y, 1, 4);
    }

    [Theory]
    [InlineData(false, false, -1.5), InlineData(true, false, -2.14), InlineData(false, true, 0)]
    public void DashingIntoAnEnemyThrowsTheHeroBackUnlessHeHoldsTheShield(bool isBomber, bool hasShield, double way)
    {
        using var game = FlatStage.Enter(FlatStage.Dummy(10, isBomber ? "Bomber" : "Simple", isSolid: true));
        if (hasShield) game.AddWeaponGrade(WeaponHeroType.Shield);
        FlatStage.Dash(3);
        Assert.Equal(FlatStage.WorldX(10) - 1.8 + way, game.Place.X, 0.05);
    }

    [Fact]
    public void TheSpaceBarDashesOnlyDuringARun()
    {
        using var game = FlatStage.Enter();
        var start = game.Place.X;
        foreach (var page in (Page[])[Page.FastMenu, Page.GameMode])
        {
            Tell(Message.RequestPage, page);
            Play.Strike(Key.Space);
            Play.Wait(0.3);
        }
        Assert.Equal(3, game.Place.X - start, 0.01);
    }

    [Theory]
    [InlineData(30), InlineData(144)]
    public void OnlyADashLeavesATrailThatSoonDisappears(int frameRate)
    {
        using var game = FlatStage.Enter();
        Play.FrameRate = frameRate;
        var dashTrail = Scene.FindComponent<DashTrail>()!;
        game.Hero.PutAt(game.Hero.Transform.Position + 4 * Vector3.UnitX);
        Assert.Equal(0, LongestIn(1));
        game.Hero.PerformMovement();
        Assert.InRange(LongestIn(0.2), 5, 6);
        Play.Wait(0.25);
        Assert.Equal(0, dashTrail.Length);

        float LongestIn(double seconds) => Enumerable.Range(0, (int)(seconds * frameRate)).Max(_ =>
        {
            Play.Frames(1);
            return dashTrail.Length;
        });
    }

    /// <summary>Records the exact position before each physics step. In frames it is interpolated.</summary>
    sealed class Path : Component
    {
        public List<Vector3> Places { get; } = [];

        protected override void OnPhysics() => Places.Add(Transform.Position);
    }
}
