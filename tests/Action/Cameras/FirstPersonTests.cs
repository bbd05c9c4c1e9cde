namespace Action.Tests;

/// <summary>Tests the controller and the camera of a first-person unit.</summary>
public sealed class FirstPersonTests : EmptyScene
{
    const string Rig = """
        { "layer": "Player", "KinematicCapsule": { "height": 2 }, "FPController": { "isMine": true, "character": "", "direction": "Yaw", "jump": 5 },
          "SettingsContainer": { "settings": { "list": [{ "settingName": "Speed", "value": { "current": 4, "max": 4 } }] } },
          "children": [
            { "name": "High", "rect": { "offset": [0, 1.5, 0] } }, { "name": "Low", "rect": { "offset": [0, 0.8, 0] } }, { "name": "Down", "rect": { "offset": [0, 0.3, 0] } },
            { "name": "Yaw", "children": [{ "name": "Eye", "rect": { "offset": [0, 1.5, 0] }, "Camera": {},
              "ZoomEffecter": { "camera": "Yaw/Eye", "zoomFOV": { "min": 10, "current": 30, "max": 50 } },
              "FirstPersonCamera": { "rotationObject": "Yaw", "handsCamera": "Yaw/Eye/Hands camera", "normalPosition": "High", "crouchPosition": "Low", "deathPosition": "Down" },
              "children": [{ "name": "Hands camera", "Camera": { "drawOrder": 1, "visibleLayers": "LocalPlayer" }, "children": [{ "name": "First" }, { "name": "Hands" }] }] }] }
          ] }
        """;

    readonly FPController legs;
    readonly FirstPersonCamera eye;

    public FirstPersonTests() : base(("rig.json", Rig))
    {
        Add<Hub>();
        Add<InputController>(input => (input.buttonsEnums, input.axisesEnums) = ([ButtonKey.Jump], [Axis.Horizontal, Axis.Vertical]));
        Solid(new(0, -0.5f, 0), new(200, 1, 200));
        legs = Create("rig").Get<FPController>()!;
        eye = legs.Object.GetBelow<FirstPersonCamera>()!;
        Play.Wait(0.2);
    }

    float Pitch => MathF.IEEERemainder(eye.Transform.LocalAngles.X, 360);

    static void Solid(Vector3 at, Vector3 size) => Add<Collider>(box => box.Size = size, at);
    static void Press(ButtonKey key) => ExtensionsBase.Event(StaticType.Input, Message.Button, key, ButtonMode.Down);

    void Look(float x, float y, int frames = 1)
    {
        eye.Reaction(Message.Axis, [new Dictionary<int, float> { [2] = x / frames, [3] = y / frames }]);
        Play.Frames(frames);
        eye.Reaction(Message.Axis, [new Dictionary<int, float> { [2] = 0, [3] = 0 }]);
    }

    [Theory, MemberData(nameof(Rates))]
    public void TheMouseTurnsTheViewEquallyAtAnyFrameRateAndThePitchIsLimited(int rate)
    {
        Play.FrameRate = rate;
        Look(270, 24, frames: rate / 2);
        Assert.Equal(450, eye.currentEulerAngles.Y, 0.05f);
        Near.Equal(new(MathF.Cos(MathF.PI / 9), MathF.Sin(MathF.PI / 9), 0), eye.Transform.Forward);
        Look(0, -500);
        Assert.Equal(85, Pitch, 0.05f);
    }

    [Fact]
    public void ThePlayerWalksRelativeToTheViewAndABotAlongTheWorldAxes()
    {
        Look(54, -40);
        Play.Hold(Key.W, Key.D);
        Play.Wait(0.3);
        Near.Equal(Vector3.Normalize(new(1, 0, -1)) * 4, legs.Movement);

        legs.SetControlled(legs.IsMine = false);
        legs.SetAxis(0, 0.5f);
        var start = legs.Transform.Position;
        Play.Wait(1);
        Near.Equal(start + new Vector3(0, 0, 2), legs.Transform.Position, within: 0.15f);
    }

    [Fact]
    public void AUnitCannotStandUpUnderALowCeiling()
    {
        Press(ButtonKey.Sit);
        Solid(new(0, 2, 0), new(4, 1, 4));
        Play.StepBodies(1);
        Press(ButtonKey.Sit);
        Assert.True(legs.IsCrouching);
        Play.Hold(Key.W, 1);
        Assert.InRange(legs.Transform.Position.Z, 3, 5);
        Press(ButtonKey.Sit);
        Assert.False(legs.IsCrouching);
    }

    [Theory, InlineData(50, 1.27f), InlineData(2.4f, 0.4f)]
    public void AJumpIsAnArcThatACeilingCutsShort(float roof, float peak)
    {
        Solid(new(0, roof + 0.5f, 0), new(4, 1, 4));
        Press(ButtonKey.Jump);
        var highest = 0f;
        for (var frame = 0; frame < 80; frame++)
        {
            Play.Frames(1);
            highest = Math.Max(highest, legs.Transform.Position.Y);
        }
        Assert.Equal(peak, highest, 0.1f);
        Assert.Equal((JumpState.Land, true), (legs.JumpState, legs.character!.IsGrounded));
    }

    [Fact]
    public void TheScopeHidesTheHandsAndSlowsTheViewUntilTheUnitDies()
    {
        Press(ButtonKey.Fire2);
        Play.Wait(0.5);
        Assert.Equal((new Vector2(55, 27.5f), 30f, LayerMask.None), (eye.Sencitivity, eye.Get<Camera>()!.FieldOfView, eye.handsCamera!.VisibleLayers));

        eye.Reaction(Message.Destroy, []);
        Press(ButtonKey.Fire2);
        Play.Wait(3);
        Assert.Equal((new Vector2(100, 50), false), (eye.Sencitivity, eye.handsCamera.Object.Active));
        Assert.Equal(0.3f, eye.Transform.Position.Y, 0.03f);

        eye.Reaction(Message.Respawn, []);
        eye.Reaction(Message.Crouch, [true]);
        Play.Wait(3);
        Assert.Equal((true, LayerMask.Of("LocalPlayer")), (eye.handsCamera.Object.Active, eye.handsCamera.VisibleLayers));
        Assert.Equal(0.8f, eye.Transform.Position.Y, 0.03f);
    }

    [Fact]
    public void TheRecoilOfOneShotFadesButASecondShotLeavesTheViewHigher()
    {
        eye.Reaction(Message.Recoil, [3f]);
        Play.Until(() => eye.recoil.Value == 3);
        Play.Frames(1);
        Assert.Equal(-3, Pitch, 0.01f);
        Assert.Equal(-0.05f, eye.Object.FindByName("Hands")!.Transform.LocalPosition.Z, 0.001f);
        Play.Wait(1);
        Assert.Equal(0, Pitch, 0.01f);

        eye.Reaction(Message.Recoil, [3f]);
        Play.Until(() => eye.recoil.Value == 3);
        eye.Reaction(Message.Recoil, [3f]);
        Play.Wait(1);
        Assert.Equal(-3, Pitch, 0.01f);
    }

    [Fact]
    public void TheAimingPointFollowsTheViewAndIsSentInEachPhysicsStep()
    {
        Solid(new(10.5f, 1.5f, 0), new(1, 3, 3));
        eye.AddSubscriber(heard);
        Play.StepBodies(1);
        Near.Equal(new(0, 1.5f, 500), Heard(Message.Aiming).Last().Get<Vector3>(0), within: 0.1f);
        eye.rotationObject!.LocalAngles = new(0, 90, 0);
        Near.Equal(new(10, 1.5f, 0), eye.PointFromCamera, within: 0.05f);
    }

    [Theory, InlineData(true, 3), InlineData(false, 0)]
    public void AutoAimTurnsTheViewToATargetOnlyThroughTheScope(bool scoped, float yaw)
    {
        Add<AimingTargetsContainer>();
        var target = Add<AimingTarget>(at: new(20 * MathF.Tan(float.DegreesToRadians(3)), 1.5f, 20));
        if (scoped) Press(ButtonKey.Fire2);
        Play.Wait(2);
        target.Object.Destroy();
        Play.Frames(3);
        Assert.Equal(yaw, eye.Transform.WorldAngles.Y, 0.1f);
    }

    [Theory, InlineData(60), InlineData(144)]
    public void AutoAimLetsASlowHandTurnTheViewAndContinuesOnceItRests(int rate)
    {
        Add<AimingTargetsContainer>();
        Add<AimingTarget>(at: new(0, 1.5f, 20));
        Press(ButtonKey.Fire2);
        Play.Wait(1);
        Play.FrameRate = rate;
        for (var report = 0; report < 30; report++)
        {
            Look(0.15f, 0);
            Play.Frames(rate / 30 - 1);
        }
        Assert.Equal(30 * 0.15f / 60 * eye.Sencitivity.X, eye.Transform.WorldAngles.Y, 0.01f);
        Play.Wait(1);
        Assert.InRange(eye.Transform.WorldAngles.Y, 0, 0.2f);
    }

    [Theory, InlineData(false, "SET rigidbody!!!"), InlineData(true, "SET direction!!!")]
    public void AnIncompleteFirstPersonUnitLogsWhatIsMissingAndDoesNotMove(bool hasWalker, string error)
    {
        var broken = Add<FPController>(controller => controller.isMine = true, at: new(9, 0, 9));
        if (hasWalker) broken.character = broken.Object.Add<KinematicCapsule>();
        Play.Hold(Key.W, 0.5);
        Assert.StartsWith(error, Assert.Single(play.Errors));
        Assert.Equal(new(9, 0, 9), broken.Transform.Position);
    }
}
