namespace Hero.Tests;

/// <summary>The camera, the scenery, and the triggers that stages may use.</summary>
public class ViewTests
{
    static CameraSystemHero Eye => (CameraSystemHero)CameraController!;

    static float HerosPlaceInTheWindow(HeroGame game) => Eye.Camera.ToViewport(game.Hero.Transform.Position).X;

    [Fact]
    public void AFirstTapDuringTheCamerasArrivalStillFramesTheRunAndSoDoesANewWidth()
    {
        using var game = new HeroGame();
        Tell(Message.Reload);
        Play.Until(() => game.Hero.CanMove);
        HeroGame.Tap();
        foreach (var width in (int[])[1080, 3400])
        {
            Display.Size = new(width, 1920);
            Play.Wait(4);
            Assert.Equal(15, Eye.Camera.HalfHeight, 0.01);
            Assert.Equal(0.22, HerosPlaceInTheWindow(game), 0.01);
        }
    }

    /// <summary>The sea of cloud takes the lowest 5 metres of the picture.</summary>
    [Theory]
    [InlineData(1080), InlineData(3400)]
    public void FromARoofHeSeesTheLandOnWhichHeMayComeDown(int width)
    {
        using var game = Yard.Enter(
            """{ "use": "Islands/meadow/12", "name": "Roof", "rect": { "offset": [40, 11] }, "Island": { "movementSpeed": 0 } }""",
            """{ "use": "Islands/meadow/12", "name": "Deep", "rect": { "offset": [52, 0] }, "Island": { "movementSpeed": 0 } }""");
        Display.Size = new(width, 1920);
        game.Hero.PutAt(Play.Find("Roof").Transform.Position + new Vector3(-4, 2, 0));
        Yard.Dash(2);
        Play.Wait(1);
        Assert.InRange(game.Place.Y - Play.Find("Deep").Transform.Position.Y, 11, 16);
        Assert.InRange(Eye.Camera.ToViewport(Play.Find("Deep").Transform.Position).Y, 0.19, 0.3);
    }

    [Fact]
    public void ADeathSlowsTimeAndClosesIn()
    {
        using var game = Yard.Enter();
        Yard.Dash(3);
        Play.Wait(1);
        game.Hero.OnEnemyDidLandedOnHead();
        Assert.Equal(0.4f, Clock.Scale);
        Play.Wait(1.6);
        Assert.Equal((1, 9), (Clock.Scale, MathF.Round(Eye.Camera.HalfHeight)));
        Assert.Equal(0.5, HerosPlaceInTheWindow(game), 0.02);
    }

    [Fact]
    public void ALookAheadBlocksTapsAndComesBack()
    {
        using var game = Yard.Enter();
        Play.Wait(1);
        var home = Eye.Transform.Position;
        var start = game.Place.X;
        var pattern = new SceneObject("Pattern");
        Eye.ShowNewPattern(home + new Vector3(12, 0, 0), pattern, isPattern: true);
        HeroGame.Tap();
        Play.Until(() => Eye.Transform.Position.X >= home.X + 12);
        Play.Until(() => !Eye.ShowingContent);
        Play.Frames(1);
        Assert.Equal((start, false), (game.Place.X, pattern.IsAlive()));
        Assert.Equal(home.X, Eye.Transform.Position.X, 1.01);
    }

    [Fact]
    public void ItDrawsBackForATallTowerAndFindsItsSizeAndTheHeroAgain()
    {
        using var game = new HeroGame(2);
        Play.Wait(1);
        var height = Eye.Transform.Position.Y;
        Eye.IncreazeCameraSizeOnTowerBuilding(8);
        Play.Wait(1);
        Assert.Equal(24, Eye.Camera.HalfHeight, 0.3);
        Assert.Equal(height + 4, Eye.Transform.Position.Y, 0.01);

        Eye.ChangeSize();
        Eye.MoveDownwards(1);
        Eye.CameraMove(Vector3.Zero, 0.5f, 5, offset: false);
        Eye.StopSmoothMover();
        Play.Wait(1.1);
        Assert.Equal(20, Eye.Camera.HalfHeight, 0.01);
        Assert.InRange(Eye.Transform.Position.Y, height, height + 3.9);
    }

    [Fact]
    public void FarLayersLagByTheirShareAndTheMoodFadesWithTheRun()
    {
        using var game = new HeroGame(5);
        var sky = Eye.backdrop.bgSpriteRenderer;
        Assert.Equal("BGImages/bg_default", sky.Picture!.Name);
        game.BeginRun();
        Play.Wait(2.5);
        Assert.Equal(("BGImages/bg_amber", null), (sky.Picture.Name, Eye.backdrop.bgSpriteRendererOff.Picture));

        var far = Scene.FindComponents<Cloud>();
        Assert.All(far, thing => Assert.Contains("/amber/", thing.Get<Sprite>()!.Picture!.Name));
        var mountain = far.Where(thing => thing.Type == Cloud.ParalaxObjectType.Mountain).MinBy(thing => Math.Abs(thing.Transform.LocalPosition.X))!.Transform;
        var before = mountain.LocalPosition;
        Eye.Transform.Position += new Vector3(10, 3, 0);
        Play.Frames(1);
        Assert.Equal(0, Vector3.Distance(before - new Vector3(1.2f, 0, 0), mountain.LocalPosition), 0.01);
    }

    [Theory]
    [InlineData("", 0.5), InlineData("""{ "Rotator": { "rotationSpeed": 90 } }""", 0), InlineData("""{ "Mill": {} }""", 0)]
    public void AnIslandBobsUnlessSomethingTurnsOnIt(string carried, double span)
    {
        using var game = Yard.Enter($$"""{ "use": "Islands/meadow/6", "name": "Raft", "rect": { "offset": [30, 20] }, "children": [{{carried}}] }""");
        var heights = new List<float>();
        for (var frame = 0; frame < 400; frame++, Play.Frames(1)) heights.Add(Play.Find("Raft").Transform.Position.Y);
        Assert.Equal(span, heights.Max() - heights.Min(), 0.03);
    }

    [Fact]
    public void TriggersBringOnTheBossTakeTheRecordsFlagAndRemoveWhatPasses()
    {
        const string Trigger = """ "layer": "Zone", "Body2D": { "kind": "Kinematic" }, "Collider2D": { "size": [1, 20], "trigger": true } """;
        using var game = Yard.Enter(
            $$"""{ "rect": { "offset": [6, 0] }, {{Trigger}}, "StageFinishController": { "boss": "Boss" } }""",
            """{ "name": "Boss", "active": false }""",
            $$"""{ "name": "Record", "rect": { "offset": [45, 0] }, {{Trigger}}, "RecordIndicator": {} }""",
            $$"""{ "rect": { "offset": [35, 0] }, {{Trigger}}, "LevelDestroyer": {} }""",
            $$"""{ "name": "Beet", "children": [{{Yard.Dummy(35)}}] }""",
            """{ "name": "IslandStart", "layer": "Enemy", "rect": { "offset": [35, 0] }, "Collider2D": {} }""");
        Assert.Equal((false, true, false), (Shows("Beet"), Shows("IslandStart"), Shows("Record")));

        Scene.FindComponent<RecordIndicator>(evenInactive: true)!.On7PointsToRecord();
        Assert.Equal(25.2, Play.Find("Record").Transform.Position.X - game.Place.X, 0.01);
        Yard.Dash(9);
        Assert.Equal((true, false), (Shows("Boss"), Shows("Record")));
    }

    [Fact]
    public void APatternIsAsLongAsItsIslandsReach()
    {
        using var game = Yard.Enter(
            """{ "Pattern": { "leftIsland": "Left", "rightIsland": "Right" } }""",
            """{ "use": "Islands/meadow/6", "name": "Left", "rect": { "offset": [10, 20] } }""",
            """{ "use": "Islands/meadow/12", "name": "Right", "rect": { "offset": [30, 20] } }""");
        Assert.Equal(29, Scene.FindComponent<Pattern>()!.Length, 0.01);
    }

    [Fact]
    public void TheGentlerGateAllowsNoAdsInTheFirstHalfMinute()
    {
        using var game = new HeroGame();
        game.Get<DataLong>(ReferenceType.Longs, "longs.ads.currentrequestnumber").Set(4L);
        var gate = new InterstitialAdsHelperHero();
        Assert.False(gate.CheckAvailable());
        RunningGame.Wait(30);
        Assert.True(gate.CheckAvailable());
    }

    static bool Shows(string name) => Scene.Find(name) != null;
}
