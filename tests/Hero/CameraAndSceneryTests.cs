namespace Hero.Tests;

/// <summary>Tests of the camera, the scenery, and triggers in stages.</summary>
public class CameraAndSceneryTests
{
    static CameraSystemHero MainCamera => (CameraSystemHero)CameraController!;

    static float HeroViewportX(HeroGame game) => MainCamera.Camera.ToViewport(game.Hero.Transform.Position).X;

    [Fact]
    public void TheCameraFramesTheRunAfterAnEarlyTapAndAtAnyWindowWidth()
    {
        using var game = new HeroGame();
        Tell(Message.Reload);
        Play.Until(() => game.Hero.CanMove);
        HeroGame.Tap();
        foreach (var width in (int[])[1080, 3400])
        {
            Display.Size = new(width, 1920);
            Play.Wait(4);
            Assert.Equal(15, MainCamera.Camera.HalfHeight, 0.01);
            Assert.Equal(0.22, HeroViewportX(game), 0.01);
        }
    }

    /// <summary>The clouds hide the lowest 5 metres of the picture, so the land must be above them.</summary>
    [Theory]
    [InlineData(1080), InlineData(3400)]
    public void TheCameraShowsTheLandBelowAHighRoof(int width)
    {
        using var game = FlatStage.Enter(
            """{ "use": "Islands/meadow/12", "name": "Roof", "rect": { "offset": [40, 11] }, "Island": { "movementSpeed": 0 } }""",
            """{ "use": "Islands/meadow/12", "name": "Deep", "rect": { "offset": [52, 0] }, "Island": { "movementSpeed": 0 } }""");
        Display.Size = new(width, 1920);
        game.Hero.PutAt(Play.Find("Roof").Transform.Position + new Vector3(-4, 2, 0));
        FlatStage.Dash(2);
        Play.Wait(1);
        Assert.InRange(game.Place.Y - Play.Find("Deep").Transform.Position.Y, 11, 16);
        Assert.InRange(MainCamera.Camera.ToViewport(Play.Find("Deep").Transform.Position).Y, 0.19, 0.3);
    }

    /// <summary>When the hero falls to lower land, or has won and is centred, the picture must not jolt or reverse within a frame.</summary>
    [Theory]
    [InlineData(1080), InlineData(3400)]
    public void TheCameraChangesItsSpeedGradually(int width)
    {
        using var game = FlatStage.Enter("""{ "use": "Islands/meadow/12", "name": "Roof", "rect": { "offset": [12, 15] }, "Island": { "movementSpeed": 0 } }""");
        Display.Size = new(width, 1920);
        game.Hero.PutAt(Play.Find("Roof").Transform.Position + new Vector3(-4, 2, 0));
        FlatStage.Dash(1);
        Play.Wait(2);
        var (place, speed) = (MainCamera.Transform.Position, Vector3.Zero);
        for (var frame = 0; CurrentPage != Page.Result; frame++)
        {
            if (frame % 18 == 0) game.Hero.PerformMovement();
            Play.Frames(1);
            var next = (MainCamera.Transform.Position - place) / Clock.Delta;
            Assert.InRange(Vector3.Distance(speed, next), 0, 5);
            (place, speed) = (MainCamera.Transform.Position, next);
            Assert.InRange(MainCamera.Camera.ToViewport(game.Hero.Transform.Position).Y, 0.25, 0.8);
        }
    }

    [Fact]
    public void ADeathSlowsTimeAndZoomsIn()
    {
        using var game = FlatStage.Enter();
        FlatStage.Dash(3);
        Play.Wait(1);
        game.Hero.OnEnemyDidLandedOnHead();
        Assert.Equal(0.4f, Clock.Scale);
        Play.Wait(1.6);
        Assert.Equal((1, 9), (Clock.Scale, MathF.Round(MainCamera.Camera.HalfHeight)));
        Assert.Equal(0.5, HeroViewportX(game), 0.02);
    }

    /// <summary>The hero's start is close to the menu, so only there does the camera glide.</summary>
    [Theory]
    [InlineData(1080, 4), InlineData(3072, 4), InlineData(3072, 0.3)]
    public void TheCameraNeverRushesOverTheStageWhenARunEnds(int width, double after)
    {
        using var game = new HeroGame(8);
        Display.Size = new(width, 1920);
        game.BeginRun();
        game.Hero.PutAt(game.Hero.StageController!.GetPoint(3).Position);
        HeroGame.Tap();
        Play.Wait(after);
        var places = new HashSet<float>();
        var before = MainCamera.Transform.Position.X;
        Tell(Message.Reload);
        for (var frame = 0; frame < 90; frame++)
        {
            Play.Frames(1);
            places.Add(MathF.Round(MainCamera.Transform.Position.X));
        }
        Assert.InRange(before - Assert.Single(places), 50, 200);
    }

    /// <summary>Both ways are so long that the camera would jump at a restart.</summary>
    [Theory]
    [InlineData(1080), InlineData(3072)]
    public void TheCameraGlidesForHalfASecondToTheNextFlagAfterARevivalAndToTheMenuAfterAWin(int width)
    {
        using var game = new HeroGame(5);
        Display.Size = new(width, 1920);
        game.BeginRun();
        game.Hero.PutAt(game.Hero.StageController!.GetPoint(3).Position);
        HeroGame.Tap();
        Play.Wait(1);
        game.Hero.OnHitByBombExplosion();
        Play.Until(() => CurrentPage == Page.BattleContinue);
        Tell(Message.RespawnRequest);
        AssertGlidesUntil(() => game.Hero.CanMove);

        game.Rescue();
        Play.Wait(2);
        Tap("Won/Continue");
        AssertGlidesUntil(() => CurrentPage == Page.Base);
    }

    [Fact]
    public void ShowingAnotherPlaceBlocksTapsUntilTheCameraHasReturned()
    {
        using var game = FlatStage.Enter();
        Play.Wait(1);
        var home = MainCamera.Transform.Position;
        var start = game.Place.X;
        var pattern = new SceneObject("Pattern");
        MainCamera.ShowNewPattern(home + new Vector3(12, 0, 0), pattern, isPattern: true);
        HeroGame.Tap();
        Play.Until(() => MainCamera.Transform.Position.X >= home.X + 12);
        Play.Until(() => !MainCamera.ShowingContent);
        Play.Frames(1);
        Assert.Equal((start, false), (game.Place.X, pattern.IsAlive()));
        Assert.Equal(home.X, MainCamera.Transform.Position.X, 1.01);
    }

    [Fact]
    public void TheCameraZoomsOutForATallTowerAndReturnsToTheHero()
    {
        using var game = new HeroGame(2);
        Play.Wait(1);
        var height = MainCamera.Transform.Position.Y;
        MainCamera.IncreazeCameraSizeOnTowerBuilding(8);
        Play.Wait(1);
        Assert.Equal(24, MainCamera.Camera.HalfHeight, 0.3);
        Assert.Equal(height + 4, MainCamera.Transform.Position.Y, 0.01);

        MainCamera.ChangeSize();
        MainCamera.MoveDownwards(1);
        MainCamera.CameraMove(Vector3.Zero, 0.5f, 5, offset: false);
        MainCamera.StopSmoothMover();
        Play.Wait(1.1);
        Assert.Equal(20, MainCamera.Camera.HalfHeight, 0.01);
        Assert.InRange(MainCamera.Transform.Position.Y, height, height + 3.9);
    }

    [Fact]
    public void TheSkyFadesToTheColoursOfTheStageAndMountainsMoveWithParallax()
    {
        using var game = new HeroGame(5);
        var sky = MainCamera.backdrop.bgSpriteRenderer;
        Assert.Equal("BGImages/bg_default", sky.Picture!.Name);
        game.BeginRun();
        Play.Wait(2.5);
        Assert.Equal(("BGImages/bg_amber", null), (sky.Picture.Name, MainCamera.backdrop.bgSpriteRendererOff.Picture));

        var far = Scene.FindComponents<Cloud>();
        Assert.All(far, thing => Assert.Contains("/amber/", thing.Get<Sprite>()!.Picture!.Name));
        var mountain = far.Where(thing => thing.Type == Cloud.ParalaxObjectType.Mountain).MinBy(thing => Math.Abs(thing.Transform.LocalPosition.X))!.Transform;
        var before = mountain.LocalPosition;
        MainCamera.Transform.Position += new Vector3(10, 3, 0);
        Play.Frames(1);
        Assert.Equal(0, Vector3.Distance(before - new Vector3(1.2f, 0, 0), mountain.LocalPosition), 0.01);
    }

    [Theory]
    [InlineData("", 0.5), InlineData("""{ "Rotator": { "rotationSpeed": 90 } }""", 0), InlineData("""{ "Mill": {} }""", 0)]
    public void AnIslandBobsUnlessItCarriesARotatingObject(string carried, double span)
    {
        using var game = FlatStage.Enter($$"""{ "use": "Islands/meadow/6", "name": "Raft", "rect": { "offset": [30, 20] }, "children": [{{carried}}] }""");
        var heights = new List<float>();
        for (var frame = 0; frame < 400; frame++, Play.Frames(1)) heights.Add(Play.Find("Raft").Transform.Position.Y);
        Assert.Equal(span, heights.Max() - heights.Min(), 0.03);
    }

    [Fact]
    public void TriggersShowTheBossHideTheRecordFlagAndRemovePassingObjects()
    {
        const string Trigger = """ "layer": "Zone", "Body2D": { "kind": "Kinematic" }, "Collider2D": { "size": [1, 20], "trigger": true } """;
        using var game = FlatStage.Enter(
            $$"""{ "rect": { "offset": [6, 0] }, {{Trigger}}, "StageFinishController": { "boss": "Boss" } }""",
            """{ "name": "Boss", "active": false }""",
            $$"""{ "name": "Record", "rect": { "offset": [45, 0] }, {{Trigger}}, "RecordIndicator": {} }""",
            $$"""{ "rect": { "offset": [35, 0] }, {{Trigger}}, "LevelDestroyer": {} }""",
            $$"""{ "name": "Beet", "children": [{{FlatStage.Dummy(35)}}] }""",
            """{ "name": "IslandStart", "layer": "Enemy", "rect": { "offset": [35, 0] }, "Collider2D": {} }""");
        Assert.Equal((false, true, false), (Shows("Beet"), Shows("IslandStart"), Shows("Record")));

        Scene.FindComponent<RecordIndicator>(evenInactive: true)!.On7PointsToRecord();
        Assert.Equal(25.2, Play.Find("Record").Transform.Position.X - game.Place.X, 0.01);
        FlatStage.Dash(9);
        Assert.Equal((true, false), (Shows("Boss"), Shows("Record")));
    }

    [Fact]
    public void ThePatternLengthReachesFromTheLeftIslandToTheEndOfTheRightOne()
    {
        using var game = FlatStage.Enter(
            """{ "Pattern": { "leftIsland": "Left", "rightIsland": "Right" } }""",
            """{ "use": "Islands/meadow/6", "name": "Left", "rect": { "offset": [10, 20] } }""",
            """{ "use": "Islands/meadow/12", "name": "Right", "rect": { "offset": [30, 20] } }""");
        Assert.Equal(29, Scene.FindComponent<Pattern>()!.Length, 0.01);
    }

    [Fact]
    public void NoAdsAreAllowedInTheFirstHalfMinute()
    {
        using var game = new HeroGame();
        game.Get<DataLong>(ReferenceType.Longs, "longs.ads.currentrequestnumber").Set(4L);
        var gate = new InterstitialAdsHelperHero();
        Assert.False(gate.CheckAvailable());
        RunningGame.Wait(30);
        Assert.True(gate.CheckAvailable());
    }

    static void AssertGlidesUntil(Func<bool> hasArrived)
    {
        var steps = new List<float>();
        while (!hasArrived())
        {
            var before = MainCamera.Transform.Position.X;
            Play.Frames(1);
            steps.Add(MainCamera.Transform.Position.X - before);
        }
        Assert.InRange(steps.Sum(), 45, 80);
        Assert.InRange(steps.Count(step => step > 0.1), 28, 30);
    }

    static bool Shows(string name) => Scene.Find(name) != null;
}
