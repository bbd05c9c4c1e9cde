namespace Action.Tests;

public sealed class CameraTests : EmptyScene
{
    static readonly Vector3 home = new(200, 0, 200);

    readonly Hub hub;

    public CameraTests() => hub = Add<Hub>();

    TopDownCamera Rig(CameraMode mode = CameraMode.Ortographic)
    {
        var rig = Create("Prefabs/Cameras/top_down").Get<TopDownCamera>()!;
        rig.defaultMode = mode;
        rig.target = Add<Way>(at: home).Transform;
        rig.AddSubscriber(heard);
        Play.Frames(1);
        return rig;
    }

    [Theory]
    [InlineData(0, 0, 0, 4, 0, 0, 2, 0, 0)]
    [InlineData(4, 0, 0, 0, 0, 0, 2, 0, 0)]
    [InlineData(2, 0, 0, 4, 0, 0, 3, 0, 0)]
    [InlineData(0, 0, 2, 0, 4, 0, 0, 2.1213f, 2.1213f)]
    [InlineData(2, 0, 0, -2, 0, 0, 0, 0, -2)]
    [InlineData(0, 2, 0, 0, -2, 0, 0, 0, 2)]
    public void SphericalInterpolationHandlesZeroAndOppositeVectors(float ax, float ay, float az, float bx, float by, float bz, float x, float y, float z) =>
        Near.Equal(new(x, y, z), new Vector3(ax, ay, az).Slerp(new(bx, by, bz), 0.5f));

    [Fact]
    public void TheTopDownCameraReportsOnlyChangesBetweenNearAndFar()
    {
        var rig = Rig();
        foreach (var zoom in (object[])[0.3f, 0.8f, true, 1f, 0.5f]) hub.Reaction(Message.Zoom, [zoom]);
        Assert.Equal([true, false, true], Heard(Message.ZoomPercent).Select(told => told.Get<bool>(0)));
        Play.Wait(5);
        Assert.Equal(20, rig.Camera!.HalfHeight);
    }

    [Theory]
    [InlineData(Page.Battle, 2.5f)]
    [InlineData(Page.Base, 0)]
    public void TheTopDownCameraKeepsLookingAheadOnlyInABattle(Page page, float lead)
    {
        var rig = Rig(CameraMode.Perspective);
        rig.randomY = [90];
        hub.Reaction(Message.SetPage, [Page.Base]);
        hub.Reaction(Message.SetPage, [page]);
        rig.Reaction(Message.Axis, [Axis.Vertical, 0.2f]);
        Play.Wait(2);
        Near.Equal(home + new Vector3(2.5f, 0, 0), rig.Transform.Position);

        rig.Reaction(Message.Axis, Axes(0, 0));
        Play.Wait(2);
        Near.Equal(home + new Vector3(lead, 0, 0), rig.Transform.Position);
    }

    /// <summary>If a camera started at full speed, or turned back within a frame, the whole picture would jerk.</summary>
    [Theory]
    [InlineData("another target"), InlineData("another direction"), InlineData("another zoom"), InlineData("the front")]
    public void ACameraGathersSpeedGraduallyWhenItsGoalJumps(string goal)
    {
        Play.FrameRate = 144;
        var setGoal = Prepare();
        Play.Wait(2);
        setGoal();
        var places = new List<Vector3> { Camera.Main!.Transform.Position };
        for (var frame = 0; frame < 216; frame++)
        {
            Play.Frames(1);
            places.Add(Camera.Main.Transform.Position);
        }
        var steps = places.Zip(places.Skip(1), (before, after) => after - before).ToList();
        var leap = steps.Zip(steps.Skip(1), Vector3.Distance).Append(steps[0].Length()).Max();
        Assert.InRange(leap / steps.Max(step => step.Length()), 0.01, 0.3);

        System.Action Prepare()
        {
            if (goal == "another target")
            {
                var follower = Add<FollowCamera>();
                follower.Object.Add<Camera>();
                return () => follower.SetTarget(Add<Way>(at: home).Transform);
            }
            if (goal == "the front")
            {
                var turntable = Add<CameraInBase>(rig => rig.enablePages = [rig.frontPage = Page.Equipment]);
                new SceneObject("Camera", turntable.Transform).Add<Camera>().Transform.Position = new(0, 0, 5);
                turntable.Transform.LocalAngles = new(0, 120, 0);
                return () => turntable.Reaction(Message.SetPage, [Page.Equipment]);
            }
            var rig = Rig(CameraMode.Perspective);
            hub.Reaction(Message.SetPage, [Page.Battle]);
            rig.Reaction(Message.Axis, Axes(0, 1));
            return goal == "another zoom" ? () => hub.Reaction(Message.Zoom, [1f]) : () => rig.Reaction(Message.Axis, Axes(0, -1));
        }
    }

    [Theory]
    [MemberData(nameof(Rates))]
    public void ADragInTheUpperHalfOfTheShopTurnsTheCameraEquallyAtAnyFrameRate(int rate)
    {
        Play.FrameRate = rate;
        var rig = Rig();
        rig.shopCullingMask = LayerMask.Of("Unit");
        hub.Reaction(Message.SetPage, [Page.Shop]);
        Display.Size = new(1280, 720);
        Play.Drag(new Vector2(300, 300), new(420, 300), frames: rate / 2);
        Play.Drag(new Vector2(300, 400), new(360, 400), frames: rate / 2);
        Play.Wait(5);
        Assert.Equal(230, rig.Transform.WorldAngles.Y, 0.1);
        Assert.Equal(3.2, rig.Camera!.HalfHeight, 0.001);
        Assert.Equal(LayerMask.Of("Unit"), rig.Camera.VisibleLayers);

        hub.Reaction(Message.SetPage, [Page.Base]);
        Play.Wait(5);
        Assert.Equal((10, LayerMask.All, 45), (rig.Camera.HalfHeight, rig.Camera.VisibleLayers, MathF.Round(rig.Transform.WorldAngles.Y) % 90));
    }

    [Theory]
    [InlineData(CameraMode.Perspective)]
    [InlineData(CameraMode.Ortographic)]
    public void TheTopDownCameraAimsAtTheGroundUnderThePointer(CameraMode mode)
    {
        var rig = Rig(mode);
        Play.Wait(5);
        var spot = home + new Vector3(1, 0, -3);
        Play.MoveTo(Play.PlaceOf(spot));
        Assert.InRange(Vector3.Distance(rig.PointFromCamera, rig.Camera!.Transform.Position), 99, 102);

        Add<Collider>(floor => floor.Size = new(80, 1, 80), at: home with { Y = -0.5f });
        Near.Equal(spot, rig.PointFromCamera, within: 0.05f);
    }

    [Theory]
    [InlineData(null, 12)]
    [InlineData(50f, 6)]
    [InlineData(200f, 24)]
    public void MouseSensitivityScalesTheTurningOfTheThirdPersonCamera(float? percent, float yaw)
    {
        if (percent is { } wanted) Add<MouseOption>(option => option.Percent = wanted);
        var rig = Add<ThirdPersonCamera>(rig => rig.yJoint = new SceneObject("Yaw").Transform);
        rig.Reaction(Message.Axis, [Axis.Mouse_X, 12f]);
        Play.Frames(1);
        Assert.Equal(yaw, rig.yJoint!.LocalAngles.Y, 0.01f);
    }

    [Fact]
    public void ACameraWithoutATransformLogsOneError()
    {
        Add<TopDownCamera>();
        Play.Wait(1);
        Assert.Equal(["SET transform!!!"], play.Errors);
    }

    [Fact]
    public void TransparentWallsGetTheirOwnMaterialsBack()
    {
        MeshView[] walls = [Wall(0, Color.White), Wall(5, Color.Black)];
        var eye = Add<Transparenter>(eye => eye.mask = LayerMask.All);
        foreach (var (x, pale) in ((float, int)[])[(0, 0), (5, 1), (10, -1), (0, 0)])
        {
            eye.Transform.Position = new(x, 0, 0);
            Play.StepBodies(3);
            Assert.Equal([pale == 0 ? 0.35f : 1, pale == 1 ? 0.35f : 1], walls.Select(wall => wall.Material.Color.A));
        }
        eye.Enabled = false;
        Assert.Equal([Color.White, Color.Black], walls.Select(wall => wall.Material.Color));

        eye.Enabled = true;
        eye.normalMaterial = new() { Tile = 3 };
        Play.StepBodies(3);
        eye.Enabled = false;
        Assert.Same(eye.normalMaterial, walls.First().Material);

        static MeshView Wall(float x, Color color) => Add<Collider>(at: new(x, 0, 10)).Object.Add<MeshView>(view => view.Material = new() { Color = color });
    }

    [Fact]
    public void TheCameraSwitcherCyclesThroughAllCamerasOfTheLevel()
    {
        var switcher = Add<CameraSwitcher>();
        Assert.Null(Next());
        var (first, _) = (Slot("First"), Slot("Second"));
        switcher.Reaction(Message.LevelLoaded, []);
        Assert.Null(Next());

        switcher.Reaction(Message.Destroy, []);
        Assert.Equal(["First", "Second", "First"], (string?[])[Next(), Next(), Next()]);
        first.Destroy();
        Play.Frames(1);
        Assert.Equal(["Second", "Second"], (string?[])[Next(), Next()]);

        static SceneObject Slot(string name) => new(name) { Tag = "CameraSlot" };

        string? Next()
        {
            Play.Frames(1);
            switcher.Reaction(Message.Button, [ButtonKey.SwitchCamera, ButtonMode.Down]);
            switcher.Reaction(Message.Button, [ButtonKey.SwitchCamera, ButtonMode.Press]);
            return Scene.FindComponents<Camera>().SingleOrDefault(camera => camera.IsOn)?.Object.Name;
        }
    }

    sealed class MouseOption : StaticBehaviour, IOptions
    {
        public override StaticType StaticType => StaticType.Options;
        public float Percent { get; set; }

        public float GetValue(OptionType optionItemType) => optionItemType == OptionType.MouseSensitivity ? Percent : 0;
        public void RequestOptions(OptionsGroupType group) { }
    }
}
