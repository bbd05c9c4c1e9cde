namespace Action.Tests;

public sealed class ControllerTests : EmptyScene
{
    static TopDownPController Unit(bool isMine = false, Vector3 at = default)
    {
        var unit = Create("Prefabs/Units/unit").Get<TopDownPController>()!;
        unit.IsMine = isMine;
        unit.Transform.Position = at;
        return unit;
    }

    [Fact]
    public void ThePlayerMovesRelativeToTheCameraAndABotAlongTheWorldAxes()
    {
        Add<InputController>();
        var rig = Add<CameraBehaviour>();
        rig.InitComponents();
        rig.Transform.LocalAngles = new(40, 90, 0);
        var (player, bot) = (Unit(isMine: true), Unit(at: new(9, 0, 0)));
        player.SetAxis(0, 0.2f);
        bot.SetAxis(0, 0.2f);
        Play.Frames(1);

        Near.Equal(new(6, 0, 0), player.Rigidbody.Velocity);
        Near.Equal(new(0, 0, 1.2f), bot.Rigidbody.Velocity);
        bot.SettingsContainer.GetSetting(SettingName.Speed).Set(10);
        Play.Frames(1);
        Near.Equal(new(0, 0, 2), bot.Rigidbody.Velocity);
    }

    [Theory]
    [InlineData(true, true, 0, 0)]
    [InlineData(true, false, 0, 0)]
    [InlineData(false, true, 1.8f, 6)]
    [InlineData(false, false, 1.8f, 6)]
    public void ReleasingTheControlsStopsAUnitOnlyIfItCanStop(bool canStop, bool asMap, float x, float z)
    {
        var unit = Unit();
        unit.CanStop = canStop;
        Steer(0.3f, 1);
        unit.Reaction(Message.Axis, [Axis.Mouse_X, 0f]);
        unit.Reaction(Message.Axis, [new Dictionary<int, float> { [(int)Axis.Mouse_Y] = 0 }]);
        Play.Frames(1);
        Near.Equal(new(1.8f, 0, 6), unit.Movement);

        Steer(0, 0);
        Play.Frames(1);
        Near.Equal(new(x, 0, z), unit.Movement);

        void Steer(float sideways, float forward)
        {
            if (asMap) unit.Reaction(Message.Axis, Axes(sideways, forward));
            else foreach (var told in (object?[][])[[Axis.Horizontal, sideways], [Axis.Vertical, forward]]) unit.Reaction(Message.Axis, told);
        }
    }

    [Fact]
    public void ThePlayerControlsAUnitAndItsWeaponsUntilItsDeathAndAgainAfterItsRespawn()
    {
        var input = Add<InputController>();
        var hub = Add<Hub>();
        Add<GameManager>().AddSubscriber(heard);
        var unit = Unit(isMine: true);
        var weapon = new SceneObject("Holstered", unit.Transform) { Active = false }.Add<Weapon>();
        Play.Frames(1);

        foreach (var (message, parameter, isControlled) in ((Message, object?, bool)[])
            [(Message.Respawn, null, true), (Message.Destroy, null, false), (Message.Respawn, null, true), (Message.Use, 7, false), (Message.Use, unit, true)])
        {
            unit.SetAxis(1, 0);
            unit.Reaction(message, [parameter]);
            Play.Frames(1);
            Assert.Equal(isControlled ? [unit, weapon] : [], input.Subscribers);
            Assert.Equal((isControlled, isControlled ? new(6, 0, 0) : Vector3.Zero), (hub.Subscribers.Contains(weapon), unit.Movement));
        }
        Assert.Equal(4, Heard(Message.Choose).Count());
    }

    [Fact]
    public void WithoutAnInputServiceThePlayersUnitIsStillReportedToTheGameManager()
    {
        var manager = Add<GameManager>();
        var unit = Unit(isMine: true);
        Play.Wait(1);
        Assert.Same(unit, manager.Current);
        Assert.EndsWith(" sender is null!", Assert.Single(play.Errors));
    }

    [Theory]
    [MemberData(nameof(Rates))]
    public void EachAIRunsTwelveTimesPerSecondAndNotAllInOneFrame(int rate)
    {
        Play.FrameRate = rate;
        Brain[] brains = [.. Enumerable.Range(0, 40).Select(i => (Brain)(Unit(at: new(2 * i, 0, 0)).AI = new Brain()))];
        Play.Wait(5);
        Assert.All(brains, brain => Assert.InRange(brain.Ticks.Count, 59, 61));
        Assert.InRange(brains.SelectMany(brain => brain.Ticks).CountBy(frame => frame).Max(frame => frame.Value), 1, 40 * 12 / rate + 8);
    }

    [Fact]
    public void DestroyingAUnitEndsItsAIAndDestroysItsModel()
    {
        var unit = Unit();
        var brain = new Brain();
        unit.AI = brain;
        Play.Frames(1);
        unit.Object.Destroy();
        Play.Frames(2);
        Assert.Equal(["first frame", "destroyed"], brain.Steps);
        Assert.Empty(Scene.Roots);
    }

    [Fact]
    public void TheModelFollowsTheBodySmoothlyAndIsHiddenWithIt()
    {
        var unit = Unit();
        Play.StepBodies(1);
        unit.Transform.Position = new(10, 0, 0);
        Play.StepBodies(1);
        Near.Equal(new(1, 0, 0), unit.Model.Transform.Position);

        unit.Object.Active = false;
        Assert.False(unit.Model.ActiveInScene);
        unit.Transform.Position = new(50, 0, 50);
        unit.Object.Active = true;
        Assert.True(unit.Model.ActiveInScene);
        Near.Equal(new(50, 0, 50), unit.Model.Transform.Position);
    }

    [Fact]
    public void ADisabledUnitStopsMoving()
    {
        var unit = Unit();
        unit.SetAxis(1, 0);
        Play.Wait(0.5);
        unit.Enabled = false;
        var place = unit.Transform.Position;
        Play.Wait(1);
        Near.Equal(place, unit.Transform.Position, within: 0.15f);
    }

    [Fact]
    public void AGameEventScalesTheSpeedOfAUnitOnce()
    {
        var unit = Add<Hasty>();
        unit.SettingsContainer.SetSetting(SettingName.Speed, new(3, 5, 8));
        Play.Wait(1);
        var speed = unit.SettingsContainer.GetSetting(SettingName.Speed);
        Assert.Equal((6, 10, 8), (speed.min, speed.current, speed.max));
    }

    [Fact]
    public void AUnitAnnouncesOnlyNewTargetsAndTurnsToTheAimingPoint()
    {
        var manager = Add<GameManager>();
        var (unit, other) = (Add<PController>(unit => unit.findNear = true), Add<PController>(at: new(0, 0, 20)));
        manager.AddController(other);
        unit.AddSubscriber(heard);
        Play.Frames(5);
        other.Transform.Position = new(0, 0, 70);
        for (var frame = 0; frame < 120; frame++)
        {
            unit.Reaction(Message.Aiming, [new Vector3(5, 9, 0)]);
            Play.Frames(1);
        }
        Assert.Equal([other.Transform, null], Heard(Message.Targetting).Select(told => told.Get<Transform>(0)));
        Assert.Equal(120, Heard(Message.Aiming).Count());
        Near.Equal(Vector3.UnitX, unit.Transform.Forward);
    }

    [Fact]
    public void ATouchSteersTheUnitButAMouseMovementAloneDoesNot()
    {
        var unit = Unit();
        unit.Object.Add<InputMono>();
        Play.Press(new(300, 300));
        Play.MoveTo(new(302, 299));
        Play.Frames(1);
        Near.Equal(new(12, 0, -6), unit.Movement);

        Play.Release();
        unit.SetAxis(0, 1);
        Play.MoveMouse(new(50, 0), frames: 3);
        Near.Equal(new(0, 0, 6), unit.Movement);
    }

    [Fact]
    public void OnlyUnitsOfTeamZeroBelongToThePlayer()
    {
        var (own, other) = (Unit(), Unit());
        other.Team = 2;
        Play.Frames(1);
        Assert.Equal((true, false, true), (own.NetPlayer!.IsMine, other.NetPlayer!.IsMine, other.NetPlayer.IsLocal));
        Assert.Equal("Player 2", other.Name);
    }

    [Fact]
    public void AnItemRotatesUntilItIsPickedUp()
    {
        var spin = Add<ObjectRotation>(spin => spin.euler = new(0, 90, 0));
        Play.Wait(1);
        spin.Reaction(Message.PickedUp, []);
        Play.Wait(1);
        Near.Equal(Vector3.UnitX, spin.Transform.Forward);
    }

    sealed class Hasty : PController
    {
        public override float K => 2;
    }

    sealed class Brain : SenderBehaviour, IAI
    {
        public List<long> Ticks { get; } = [];
        public List<string> Steps { get; } = [];
        public bool Main { get; set; }
        public int Team => 0;
        public List<Vector3>? Path { get; set; }

        public void Tick() => Ticks.Add(Clock.Frame);
        void IAI.OnCreated() => Steps.Add("created");
        void IAI.OnFirstFrame() => Steps.Add("first frame");
        void IAI.OnDestroyed() => Steps.Add("destroyed");
    }

    sealed class Weapon : SenderBehaviour, IWeaponBehaviour
    {
        public IWeaponData? WeaponData { get; set; }
        public ISettingsContainer SettingsContainer => Object.GetOrAdd<SettingsContainer>();
        public int PerformerId { get; set; }
        public int Team { get; set; }

        public void Reaction(Message message, object?[] parameters) { }
        public void SetParent(Transform? parent, bool worldPositionStays) { }
        public void AddSubscriberToWeapon(ISubscriber subscriber) { }
        public void Refresh() { }
        public void SetActive(bool active) { }
    }
}
