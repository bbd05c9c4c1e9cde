namespace Action.Tests;

/// <summary>Tests cars, tanks and ships, and the components that several kinds of units use.</summary>
public sealed class VehicleTests : EmptyScene
{
    static Vector3 Bearing(float degrees) => Vector3.Transform(Vector3.UnitZ, EulerAngles.ToRotation(new(0, degrees, 0)));

    static T Vehicle<T>(params (SettingName Name, float Value)[] values) where T : Component, new()
    {
        var vehicle = Add<Body>(body =>
        {
            body.HasGravity = false;
            body.HasFixedRotation = true;
            body.Drag = 1;
            body.Mass = 75;
        }).Object;
        foreach (var (name, value) in values) vehicle.GetOrAdd<SettingsContainer>().SetSetting(name, new(value));
        return vehicle.Add<T>();
    }

    static TopDownCar Car(bool tank, ControlType control = ControlType.Absolute)
    {
        var car = Vehicle<TopDownCar>((SettingName.Speed, 10), (SettingName.AngularSpeed, 170));
        car.tank = tank;
        car.controlType = control;
        car.steerWheels = [new SceneObject("Wheel", car.Transform).Transform];
        return car;
    }

    static ShipController Ship() => Vehicle<ShipController>((SettingName.Speed, 10), (SettingName.Accelerate, 3000), (SettingName.Turn, 1));

    [Theory, InlineData(false, 5, 1), InlineData(false, 90, 0.28f), InlineData(false, -120, 0.2f), InlineData(true, 5, 1), InlineData(true, 11, 0)]
    public void ACarKeepsRollingInATurnWhileATankStops(bool tank, float stick, float share)
    {
        var car = Car(tank);
        car.SetAxis(Bearing(stick).X, Bearing(stick).Z);
        car.CalculateMovement();
        Near.Equal(Vector3.UnitZ * 10 * share, car.Movement);
    }

    [Theory, InlineData(100, 35), InlineData(-100, -35)]
    public void ACarTurnsToTheStickAndThenDrivesStraight(float stick, float wheel)
    {
        var car = Car(tank: false);
        car.SetAxis(Bearing(stick).X, Bearing(stick).Z);
        Play.Wait(0.2);
        Near.Equal(Bearing(wheel), Vector3.Transform(Vector3.UnitZ, car.steerWheels[0].LocalRotation));
        Play.Wait(6);
        Near.Equal(Bearing(stick), car.Transform.Forward, within: 0.001f);
        Near.Equal(Bearing(stick) * 10, car.Rigidbody.Velocity, within: 0.3f);
        Assert.Equal(0, car.steerWheels[0].LocalAngles.Y, 0.01f);
    }

    [Theory, InlineData(false, 4, 1, 0), InlineData(false, 6, 1, 17), InlineData(false, -6, -1, -17), InlineData(true, 0, 0, 17)]
    public void WithRelativeControlOnlyATankTurnsOnTheSpotAndReversingInvertsSteering(bool tank, float pace, float throttle, float yaw)
    {
        var car = Car(tank, ControlType.Relative);
        car.Rigidbody.Velocity = Vector3.UnitZ * pace;
        car.SetAxis(1, throttle);
        car.CalculateVelocity();
        car.Rotate(0.1f);
        Near.Equal(Bearing(yaw), car.Transform.Forward);
    }

    [Fact]
    public void AVehicleLeansWithTheGround()
    {
        var slope = Add<Collider>(box => box.Size = new(20, 1, 20), at: new(0, -2, 0));
        slope.Transform.LocalAngles = new(-15, 0, 10);
        var car = Car(tank: true);
        car.gravityMask = LayerMask.Of("Default");
        Play.Wait(3);
        Near.Equal(slope.Transform.Up, car.Transform.Up);
    }

    [Fact]
    public void TheUnitInitializerAddsWhatATankLacksAndConnectsItsTurret()
    {
        Add<GameManager>().AddController(Add<PController>(at: new(5, 0, 20)));
        var tank = Add<UnitInitializer>(unit => (unit.type, unit.isAI) = (ControllerType.Tank, true));
        var settings = tank.Object.Add<SettingsContainer>();
        var turret = new SceneObject("Main Turret", tank.Transform);
        settings.SetSetting(SettingName.Speed, new(7, 7, 7));
        tank.Init();
        var car = tank.Get<TopDownCar>()!;
        car.findNear = true;
        Play.Wait(1);

        Assert.Equal([100, 7, 60], new[] { SettingName.HP, SettingName.Speed, SettingName.AngularSpeed }.Select(name => settings.GetSetting(name).current));
        Assert.Equal((true, true, 750, false), (car.tank, car.AI is Vrex.BOTS.AI, car.Rigidbody.Mass, car.Rigidbody.HasGravity));
        Near.Equal(Vector3.Normalize(new(5, 0, 20)), turret.Transform.Forward);
        Near.Equal(new(5, 0, 20), turret.Get<WeaponBehavior>()!.Weapon.AimingPoint);
    }

    [Fact]
    public void AShipTurnsOnlyWhileMovingAndDriftsToAStop()
    {
        var ship = Ship();
        var hull = ship.Get<Body>()!;
        ship.SetAxis(1, 0);
        Play.StepBodies(2);
        Assert.Equal(Quaternion.Identity, ship.Transform.Rotation);
        Play.Wait(7);
        Near.Equal(Vector3.UnitX * 10.3f, hull.Velocity, within: 0.6f);

        ship.SetAxis(0, 0);
        Play.Wait(1);
        Assert.InRange(hull.Velocity.X, 3, 4.5f);
    }

    [Fact]
    public void ASpeedBonusAlsoWorksForShipsAndSprintingSoldiers()
    {
        var ship = Ship();
        var soldier = Vehicle<SimpleController>();
        soldier.SettingsContainer.GetSettings()[SettingName.Speed] = new(1, 4.2f, 6);
        Play.Frames(1);
        soldier.CurrentState = SpeedState.Sprint;
        ship.SetAxis(0, 1);
        foreach (var unit in (SceneObject[])[ship.Object, soldier.Object])
            unit.Add<BuffInteractor>().Interact(new TimerChanger(new() { [SettingName.Speed] = new(0.3f, 0.3f, 0.3f) }, 8));
        Play.Wait(7);
        Assert.InRange(ship.Get<Body>()!.Velocity.Z, 12.5f, float.MaxValue);
        Assert.Equal(7.8f, soldier.GetSpeed());
        Play.Wait(4);
        Assert.InRange(ship.Get<Body>()!.Velocity.Z, float.MinValue, 11);
        Assert.Equal(6, soldier.GetSpeed());
    }

    [Fact]
    public void AShipThatFacesAWallCanTurnAway()
    {
        Add<Collider>(wall => (wall.Size, wall.Surface) = (new(100, 4, 1), new() { Friction = 0 }), at: new(0, 0, 1.5f));
        var ship = Ship();
        ship.Object.Add<Collider>(hull => (hull.Form, hull.Radius) = (ColliderForm.Ball, 1));
        ship.SetAxis(0, -1);
        Play.Wait(4);
        Assert.InRange(ship.Transform.Position.Z, -100, -5);
    }

    [Theory, InlineData(true, 4), InlineData(false, 1)]
    public void StepSoundsFollowTheDistanceOrTheAnimation(bool byMovement, int steps)
    {
        var feet = Add<StepController>(feet => feet.byMovement = byMovement);
        var ears = feet.Object.Add<StepCounter>();
        for (var i = 0; i < 17; i++)
        {
            Play.Frames(1);
            feet.Transform.Position += Vector3.UnitX * 0.2f;
        }
        feet.OnAnimationEvent("PlayFootStepAudio", "");
        Assert.Equal(steps, ears.Steps);
    }

    [Theory, InlineData(AnimationType.Crouch, 0.9f), InlineData(AnimationType.Reload, 1.8f)]
    public void OnlyCrouchingLowersTheCapsuleAndStandingUpRaisesIt(AnimationType request, float height)
    {
        var capsule = Add<Collider>(capsule => (capsule.Height, capsule.Centre) = (1.8f, new(0, 0.9f, 0)));
        var knees = capsule.Object.Add<CapsuleController>();
        knees.Reaction(Message.AnimationRequest, [request, true]);
        Assert.Equal((height, height / 2), (capsule.Height, capsule.Centre.Y));
        knees.Reaction(Message.AnimationRequest, [AnimationType.Crouch, false]);
        Assert.Equal((1.8f, 0.9f), (capsule.Height, capsule.Centre.Y));
    }

    /// <summary>The player's character has no animator handler in the base, and gets one on its way into the battle.</summary>
    [Theory, InlineData(10, 1.8f), InlineData(1.4f, 0.9f)]
    public void ACharacterCrouchesEvenIfItsAnimatorHandlerIsAddedLaterAndStaysDownUnderALowCeiling(float ceiling, float height)
    {
        Add<Collider>(roof => roof.Size = new(4, 0.2f, 4), at: new(0, ceiling, 0));
        var capsule = Add<Collider>();
        capsule.Object.Add<CapsuleController>();
        Play.Frames(2);
        var handler = capsule.Object.Add<AnimatorHandler>();
        handler.Reaction(Message.Button, [ButtonKey.Sit, ButtonMode.Down]);
        Assert.Equal(0.9f, capsule.Height);
        handler.Reaction(Message.Button, [ButtonKey.Sit, ButtonMode.Down]);
        Assert.Equal(height, capsule.Height);
    }

    sealed class StepCounter : DescribedBehaviour, ISoundSettings
    {
        public int Steps { get; private set; }

        public void Play(EffectTarget target) => Play(target, default);
        public void Play(EffectTarget target, Vector3 position) => Steps += target == EffectTarget.Step ? 1 : 0;
        public void Reaction(Message message, object?[] parameters) { }
    }
}
