namespace Action.Tests;

/// <summary>Tests how first-person arms use a weapon's model, its grips and its loose parts.</summary>
public sealed class HandsTests : EmptyScene
{
    const string Gun = """
        { "ModelWeapon": { "controller": "moves", "parentPosition": [0.2, 0, 0],
            "ikElements": [{ "goal": "LeftHand", "type": "FirstPerson", "targetPosition": "Grip" }, { "goal": "LeftHand", "targetPosition": "" }],
            "modulesController": { "modules": [{ "slot": "Cage" }, { "slot": "Cage", "point": "Well", "currentTransform": "Well/Cage" }] } },
          "children": [{ "name": "Grip", "rect": { "offset": [0, 0.3, 0.5] } }, { "name": "Well", "rect": { "offset": [0, 1, 0] }, "children": [{ "name": "Cage" }] }] }
        """;

    const string Arms = """
        { "Animator": { "limbs": { "LeftHand": { "end": "Shoulder/Elbow/Hand", "bend": [0, -1, 0] } } },
          "HandsAnimator": { "animator": "", "model": "Carrier", "rightPoint": "Carrier", "leftPoint": "Shoulder", "cagePoint": "Holder" },
          "HandsAnimatorEvents": { "handsAnimator": "" }, "IKController": { "type": "FirstPerson", "ikActive": true },
          "children": [{ "name": "Carrier" }, { "name": "Holder" },
            { "name": "Shoulder", "children": [{ "name": "Elbow", "rect": { "offset": [0, 0, 0.5] }, "children": [{ "name": "Hand", "rect": { "offset": [0, 0, 0.5] } }] }] }] }
        """;

    const string Clips = """
        { "clips": { "idle": { "loops": true }, "other": {}, "reload": { "seconds": 1, "events": [
            { "at": 0.1, "name": "GetCage" }, { "at": 0.2, "name": "ToLeftHand" }, { "at": 0.3, "name": "DropCage" }, { "at": 0.9, "name": "EndReload" } ] } },
          "tracks": [{ "transitions": [{ "to": "reload", "when": ["Reload"] }] }] }
        """;

    static readonly object[] weaponsReload = [AnimationType.Reload, true];

    readonly HandsAnimator hands;
    readonly IKController grips;
    readonly ModelWeapon gun;
    readonly Transform cage, hand;

    public HandsTests() : base(("gun.json", Gun), ("arms.json", Arms), ("moves.json", Clips))
    {
        var mount = Add<HandsController>(controller => controller.path = "arms").Object;
        Play.Frames(2);
        hands = mount.GetBelow<HandsAnimator>()!;
        grips = mount.GetBelow<IKController>()!;
        hand = mount.FindByName("Hand")!.Transform;
        hands.AddSubscriber(heard);
        gun = Create("gun").Get<ModelWeapon>()!;
        gun.SetParent(hands.rightPoint!, ModelPointType.FirstPerson);
        cage = gun.Object.Find("Well/Cage")!.Transform;
        Tell(Message.ModelInstantiated, gun);
        Play.Wait(0.3);
    }

    void Tell(Message message, params object?[] parameters)
    {
        hands.Reaction(message, parameters);
        grips.Reaction(message, parameters);
    }

    [Fact]
    public void AReloadTakesOutTheMagazineDropsItAndPutsItBack()
    {
        Tell(Message.AnimationRequest, weaponsReload);
        Play.Wait(0.25);
        Assert.Equal((hands.cagePoint, hands.leftPoint), (cage.Parent, gun.Transform.Parent));
        Near.Equal(new(0.2f, 1, 0), cage.Position);
        Play.Wait(0.55);
        Assert.InRange(cage.Position.Y, -1, 0.2f);
        Assert.Empty(heard.Heard);

        Play.Wait(0.5);
        Assert.Equal((hands.rightPoint, "Well", null), (gun.Transform.Parent, cage.Parent!.Object.Name, cage.Object.Get<Body>()));
        Near.Equal(new(0.2f, 1, 0), cage.Position);
        Assert.Equal([AnimationType.Reload], Assert.Single(Heard(Message.AnimationResponse)));
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void PuttingAWeaponAwayDuringItsReloadEmptiesTheHandAndEndsTheReload()
    {
        Tell(Message.AnimationRequest, weaponsReload);
        Play.Wait(0.15);
        Tell(Message.ModelInstantiated, [null]);
        Play.Wait(1);
        Assert.Empty(hands.cagePoint!.Children);
        Assert.Single(Heard(Message.AnimationResponse));
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void TheLeftHandHoldsTheFirstPersonGripExceptDuringAReload()
    {
        var grip = new Vector3(0.2f, 0.3f, 0.5f);
        Near.Equal(grip, hand.Position);
        grips.Reaction(Message.ModelInstantiated, [null]);
        grips.Reaction(Message.AnimationRequest, [HandsAnimationType.Fire]);
        Play.Wait(0.3);
        Near.Equal(grip, hand.Position);

        grips.Reaction(Message.AnimationRequest, weaponsReload);
        Play.Wait(2.9);
        Near.Equal(Vector3.UnitZ, hand.Position);
        Play.Wait(0.4);
        Near.Equal(grip, hand.Position);

        grips.ikActive = false;
        Play.Wait(0.3);
        Near.Equal(Vector3.UnitZ, hand.Position);
    }

    [Fact]
    public void ArmsWithoutTransitionsPlayTheRequestedKindOfClipAfterADelay()
    {
        var animator = Add<Animator>(animator => animator.Animations = new() { clips = gun.Controller!.clips });
        var arms = animator.Object.Add<HandsAnimation>(arms => arms.clips =
            [new() { Type = HandsAnimationType.Idle, Clips = ["idle"] }, new() { Type = HandsAnimationType.Reload, Layer = 1, Clips = ["other"] }]);
        arms.Init();
        arms.Reaction(Message.AnimationRequest, [HandsAnimationType.Take]);
        arms.Reaction(Message.AnimationRequest, weaponsReload);
        Play.Wait(0.2);
        Assert.Equal(("idle", ""), (animator.CurrentClip(0), animator.CurrentClip(1)));
        Play.Wait(0.1);
        Assert.Equal(("idle", "other"), (animator.CurrentClip(0), animator.CurrentClip(1)));
    }

    [Fact]
    public void TemporaryArmsDisappearOneSecondAfterTheFirstUse()
    {
        var figure = Add<Animator>();
        var arms = figure.Object.Add<AnimatorHands>(arms => arms.animator = figure);
        foreach (var (message, seconds, shown, state) in (ReadOnlySpan<(Message, double, bool, float)>)
        [
            (Message.None, 0.1, false, 0), (Message.WeaponPrepared, 2, true, 1), (Message.WeaponUsed, 0.3, true, 2),
            (Message.WeaponUsed, 0.6, true, 0), (Message.None, 0.2, false, 0),
        ])
        {
            arms.Reaction(message, []);
            Play.Wait(seconds);
            Assert.Equal((shown, state), (arms.Object.Active, figure.ValueOf("State")));
        }
    }

    [Theory, InlineData(true, 0.1f), InlineData(false, 1), InlineData(0.5f, 1)]
    public void MeshesBecomeTransparentOnlyWhenZoomIsSwitchedOn(object zoom, float opacity)
    {
        var view = Add<MeshView>(view => view.Material = new() { Color = new(1, 0.5f, 0, 0.7f) });
        Add<AlphaTweener>(tweener => tweener.renderers = [null, view]).Reaction(Message.Zoom, [zoom]);
        Assert.Equal(new(1, 0.5f, 0, opacity), view.Material.Color);
    }
}
