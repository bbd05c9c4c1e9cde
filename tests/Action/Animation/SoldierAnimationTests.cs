namespace Action.Tests;

public sealed class SoldierAnimationTests : EmptyScene
{
    [Theory]
    [InlineData(AnimatorLogicType.Soldier, 0.3f, -0.5f, 1, "Vertical", -0.857f)]
    [InlineData(AnimatorLogicType.Soldier, 0.3f, -0.5f, 1, "Horizontal", -0.514f)]
    [InlineData(AnimatorLogicType.Soldier, 1, -0.05f, 1, "Horizontal", 0.999f)]
    [InlineData(AnimatorLogicType.Soldier, 0, 0, 0, "Vertical", 0)]
    [InlineData(AnimatorLogicType.Rifleman, 1, 0, 0.05f, "WalkStopAngle", -90)]
    [InlineData(AnimatorLogicType.Rifleman, 1, 0, 0.05f, "IsStopRU", 1)]
    [InlineData(AnimatorLogicType.Rifleman, 1, 0, 0.06f, "WalkStartAngle", -90)]
    public void EachLogicSetsItsAnimatorParametersForADirection(AnimatorLogicType type, float x, float z, float speed, string word, float value)
    {
        var system = Add<AnimatorSystemBase>(system => (system.logicType, system.animator) = (type, Add<Animator>()));
        Play.Frames(1);
        system.Reaction(Message.Movement, [new Vector3(x, 0, z), speed]);
        Assert.Equal(value, system.Animator!.ValueOf(word), 0.001);
    }

    [Fact]
    public void AHitIsShownBrieflyAndATargetToTheSideDoesNotChangeTheVerticalAim()
    {
        var system = Add<HitPointsSystem>().Object.Add<AnimatorSystem>();
        var animator = system.Object.Add<Animator>();
        system.Init();
        Play.Frames(1);
        system.hitPointsSystem!.Event(Message.Hit);
        Assert.Equal(1, animator.ValueOf("IsHit1"));
        Play.Wait(0.25);
        system.Aim(new(0, 1, 1));
        system.Aim(new(5, -3, 0));
        Assert.Equal([0, 90, 45], ((string[])["IsHit1", "HorAimAngle", "VerAimAngle"]).Select(word => MathF.Round(animator.ValueOf(word))));
    }

    [Fact]
    public void ASecondShotInOneFrameRestartsTheShootingAnimation()
    {
        var handler = Listened<AnimatorHandler>();
        handler.Reaction(Message.WeaponUsed, []);
        handler.Reaction(Message.WeaponUsed, []);
        Play.Frames(3);
        Assert.Equal([0, 0, 1, 0], Heard(Message.AnimationRequest).Select(request => request.Int()));
    }

    [Fact]
    public void ASoldierSprintsOnlyForwardAndReportsEachChangeWithThePreviousSpeed()
    {
        var controller = Listened<SimpleController>();
        controller.SettingsContainer.GetSettings()[SettingName.Speed] = new(1, 5, 8);
        controller.IsMine = true;
        Play.Frames(3);
        heard.Heard.Clear();
        controller.Reaction(Message.Button, [ButtonKey.Walk, ButtonMode.Down]);
        controller.Reaction(Message.Button, [ButtonKey.Sprint, ButtonMode.Down]);
        foreach (var forward in (float[])[1, 0.05f, 0.5f]) controller.Reaction(Message.Axis, [Axis.Vertical, forward]);
        controller.Reaction(Message.Button, [ButtonKey.Sprint, ButtonMode.Up]);
        Assert.Equal(["Walk 5", "Sprint 1", "Walk 8", "Sprint 1", "Walk 8"], Heard(Message.SpeedChanged).Select(change => string.Join(' ', change)));
    }

    [Theory]
    [InlineData(0.05f, 0)]
    [InlineData(1, 0.33f)]
    [InlineData(3, 0.6f)]
    public void TheVelocityOfARemoteUnitSetsTheSpeedOfItsAnimation(float velocity, float pace)
    {
        Listened<Vrex.NET.AnimatorHandler>().Reaction(Message.Movement, [Vector3.UnitX * velocity]);
        Play.Frames(1);
        Assert.Equal(pace, Heard(Message.Movement).Last().Get<float>(0), 0.001);
    }

    [Fact]
    public void TheDirectInputHandlerReactsToPressedAndReleasedButNotToHeldButtons()
    {
        var handler = Listened<AnimatorDirectInputHandler>();
        foreach (var key in (ButtonKey[])[ButtonKey.Use, ButtonKey.Tab, ButtonKey.Reload])
            foreach (var mode in (ButtonMode[])[ButtonMode.Down, ButtonMode.Press, ButtonMode.Up]) handler.Reaction(Message.Button, [key, mode]);
        Assert.Equal(["Climb True 1", "Climb False 0", "State 1", "Reload True"], Heard(Message.AnimationRequest).Select(request => string.Join(' ', request)));
    }

    [Fact]
    public void TheWeaponClassIsSetOnceTheAnimatorIsEnabled()
    {
        var figure = Add<Animator>(figure => figure.Enabled = false);
        var switcher = Add<AnimatorSwitcher>(switcher => (switcher.Message, switcher.animator) = (Message.WeaponUsed, figure));
        foreach (var kind in (WeaponClass[])[WeaponClass.AssaultRifle, WeaponClass.HandGun, WeaponClass.None]) switcher.Reaction(Message.WeaponUsed, [kind]);
        Play.Frames(2);
        Assert.Equal(0, figure.ValueOf("WeaponClass"));
        figure.Enabled = true;
        Play.Frames(2);
        Assert.Equal((int)WeaponClass.HandGun, figure.ValueOf("WeaponClass"));
    }

    T Listened<T>() where T : SenderBehaviour, new()
    {
        var sender = Add<T>();
        sender.AddSubscriber(heard);
        Play.Frames(1);
        return sender;
    }
}
