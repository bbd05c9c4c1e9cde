namespace Engine.Tests;

public class AnimatorTests
{
    const string Doll = """
        { "Animator": { "animations": "moves", "limbs": { "LeftHand": { "end": "Hips/Arm/Fore/Hand", "bend": [0, 0, -1] } } }, "AnimatorTests.Puppeteer": {}, "children": [
          { "name": "Hips", "rect": { "offset": [0, 1, 0] }, "children": [
            { "name": "Leg" },
            { "name": "Arm", "children": [{ "name": "Fore", "rect": { "offset": [0, -0.3, 0] }, "children": [{ "name": "Hand", "rect": { "offset": [0, -0.2, 0] } }] }] }] }] }
        """;

    const string Soldier = """
        { "values": { "Death": -1 },
          "clips": {
            "idle": { "loops": true },
            "run": { "seconds": 0.5, "loops": true, "shift": { "Leg": [[0, 0,0,1]], "Arm": [[0, 0,0,1]] }, "events": [{ "at": 0.5, "name": "Right" }, { "at": 0, "name": "Left" }] },
            "fall": { "shift": { "Leg": [[0, 0,0,0], [1, 0,0,-4]] } },
            "reload": { "seconds": 0.4, "shift": { "Arm": [[0, 0,0,2]] }, "events": [{ "at": 1, "name": "Done", "text": "!" }] } },
          "tracks": [
            { "start": "idle", "transitions": [{ "to": "fall", "when": ["Death > -1"] }, { "to": "run", "when": ["Speed >= 1", "!Crouch"], "fade": 0.2 }, { "to": "idle", "fade": 0.2 }] },
            { "transitions": [{ "to": "reload", "when": ["Reload"], "fade": 0 }, { "from": ["reload"], "to": "", "when": ["end"], "fade": 0 }] }] }
        """;

    public class Puppeteer : Component, IAnimationEventListener, ILimbGoals
    {
        public string Heard { get; private set; } = "";
        internal Action<Animator>? Aim { get; set; }

        public void OnAnimationEvent(string name, string text) => Heard += $"{name}{text} ";
        public void OnLimbGoals(Animator animator) => Aim?.Invoke(animator);
    }

    static Play With(string moves, out Animator animator, params (string, string)[] more)
    {
        var play = new Play([("doll.json", Doll), ("moves.json", moves), .. more]);
        animator = Resources.Load<Template>("doll")!.Create().Get<Animator>()!;
        return play;
    }

    static string Playing(string clip) => $$"""{ "clips": { "it": {{clip}} }, "tracks": [{ "start": "it" }] }""";
    static Transform Joint(string name) => Play.Find(name).Transform;
    static double Depth(string joint) => Math.Round(Joint(joint).LocalPosition.Z, 2);
    static void AssertNear(Vector3 expected, Vector3 found) => Assert.True(Vector3.Distance(expected, found) < 0.002f, $"{found} is not {expected}");

    [Theory]
    [InlineData(false, "[0.5, 0,0,2], [1, 0,0,4]", 0.2, 2)]                 // before the first key
    [InlineData(false, "[0, 0,0,0], [1, 0,0,4]", 0.5, 2)]
    [InlineData(false, "[0, 0,0,0], [1, 0,0,4]", 3, 4)]                     // stays at its end
    [InlineData(false, "[0, 0,0,0], [0.1, 0,0,4], [1, 0,0,4]", 0.3, 4)]     // swings past no key
    [InlineData(false, "[0, 0,0,0], [0.5, 0,0,0], [0.5, 0,0,4]", 0.55, 4)]  // jumps
    [InlineData(true, "[0.25, 0,0,0], [0.75, 0,0,4]", 2, 2)]                // on its way round
    [InlineData(true, "[0, 0,0,0], [1, 0,0,4]", 1.1, 0.4)]                  // evenly, as a wheel
    public void ABoneMovesAsTheKeysOfTheClipSay(bool loops, string keys, double seconds, double expected)
    {
        using var play = With(Playing($$"""{ "loops": {{(loops ? "true" : "false")}}, "shift": { "Leg": [{{keys}}] } }"""), out _);
        Play.Wait(seconds);
        Assert.Equal(expected, Depth("Leg"));
    }

    [Fact]
    public void KeysAreRelativeToTheTemplateAndBonesWithoutKeysStayWhereTheGamePutsThem()
    {
        using var play = With(Playing("""{ "turn": { "Hips": [[0, 0,90,0]] }, "shift": { "Hips": [[0, 0,1,0]] }, "scale": { ".": [[0, 2,3]] } }"""), out var animator);
        Joint("Hips").LocalScale = new(5);
        animator.Transform.Position = new(7, 0, 0);
        Play.Frames(2);
        AssertNear(new(7, 6, 0), Joint("Hips").Position);
        AssertNear(Vector3.UnitX, Joint("Hips").Forward);
        Assert.Equal((new Vector3(5), new Vector3(2, 3, 1)), (Joint("Hips").LocalScale, animator.Transform.LocalScale));
    }

    [Fact]
    public void TheFirstMatchingTransitionIsTakenEvenInTheMiddleOfAFade()
    {
        using var play = With(Soldier, out var animator);
        Play.Frames(1);
        animator.Set("Speed", 1);
        Play.Wait(0.1);
        Assert.Equal(("run", 0.5), (animator.CurrentClip(), Depth("Leg")));
        animator.Set("Crouch", true);
        Play.Wait(0.1);
        Assert.Equal(("idle", 0.25), (animator.CurrentClip(), Depth("Leg")));
        animator.Set("Crouch", false);
        animator.Set("Death", 0);
        Play.Wait(2);
        Assert.Equal(("fall", -4), (animator.CurrentClip(), Depth("Leg")));
    }

    [Fact]
    public void ALaterTrackOverridesEarlierOnesAndASecondTriggerRestartsItsClip()
    {
        using var play = With(Soldier, out var animator);
        animator.Set("Speed", 1);
        for (var i = 0; i < 2; i++)
        {
            animator.Trigger("Reload");
            Play.Wait(0.3);
            Assert.Equal((1, 2), (Depth("Leg"), Depth("Arm")));
        }
        Play.Wait(0.2);
        Assert.Equal(("", 1), (animator.CurrentClip(1), Depth("Arm")));
        Assert.Single(animator.Get<Puppeteer>()!.Heard.Split(' '), "Done!");
    }

    [Theory]
    [InlineData(10), InlineData(30), InlineData(60), InlineData(144)]
    public void EachAnimationEventFiresOncePerLoopAtAnyFrameRate(int rate)
    {
        using var play = With(Soldier, out var animator);
        animator.Set("Speed", 1);
        Play.FrameRate = rate;
        Play.Wait(1.35);
        Assert.Equal("Left Right Left Right Left Right ", animator.Get<Puppeteer>()!.Heard);
    }

    [Fact]
    public void ReplacingTheAnimationSetKeepsTheClipAndReleasesBonesThatItDoesNotAnimate()
    {
        using var play = With(Soldier, out var animator,
            ("other.json", """{ "clips": { "idle": {}, "run": { "shift": { "Arm": [[0, 0,0,0], [1, 0,0,8]] } } }, "tracks": [{ "start": "idle" }] }"""));
        animator.Set("Speed", 1);
        Play.Wait(0.2);
        animator.Animations = Resources.Load<AnimationSet>("other")!;
        Play.Wait(0.1);
        Assert.Equal(("run", 4, 0, 1), (animator.CurrentClip(), Depth("Arm"), Depth("Leg"), animator.ValueOf("Speed")));
    }

    [Fact]
    public void ADisabledAnimatorPausesAndOneWhoseObjectWasDeactivatedRestarts()
    {
        using var play = With("""{ "clips": { "open": { "shift": { "Leg": [[0, 0,0,0], [1, 0,0,4]] } } } }""", out var animator);
        animator.Play("open");
        Play.Wait(0.25);
        animator.Enabled = false;
        Play.Wait(1);
        animator.Enabled = true;
        Play.Wait(0.25);
        Assert.Equal(2, Depth("Leg"));
        animator.Object.Active = false;
        animator.Object.Active = true;
        Play.Frames(1);
        Assert.Equal(("", 0), (animator.CurrentClip(), Depth("Leg")));
    }

    [Fact]
    public void AReachingHandStaysAtItsGoalWhileTheBodyMovesAndReturnsSmoothly()
    {
        using var play = With(Playing("""{ "loops": true, "turn": { "Hips": [[0, 20,-40,0], [0.5, -20,40,10]] } }"""), out var animator);
        var grip = new SceneObject("Grip", animator.Transform).Transform;
        var hand = Joint("Hand");
        (grip.LocalPosition, grip.LocalAngles) = (new(0.3f, 0.9f, 0), new(10, 20, 30));
        animator.Get<Puppeteer>()!.Aim = asker => asker.Reach(LimbKind.LeftHand, grip.Position, grip.Rotation);
        for (var i = 0; i < 60; i++)
        {
            (animator.Transform.Position, animator.Transform.LocalAngles) = (new(i, 0, 0), new(0, 7 * i, 0));
            Play.Frames(1);
            AssertNear(grip.Position, hand.Position);
            AssertNear(grip.Forward, hand.Forward);
            Assert.InRange(animator.Transform.FromWorld(Joint("Fore").Position).Z, float.MinValue, -0.1f);
        }

        animator.Get<Puppeteer>()!.Aim = asker => asker.StopReaching(LimbKind.LeftHand);
        animator.Transform.Position = default;
        Play.Frames(1);
        Assert.InRange(Vector3.Distance(grip.Position, hand.Position), 0.01, 0.15);
        Play.Wait(0.2);
        AssertNear(Joint("Hips").PointToWorld(new(0, -0.5f, 0)), hand.Position);
    }

    [Theory]
    [InlineData(9, 1, 0.5f, 1)]    // too far
    [InlineData(0, 9, 0, 1.5f)]    // straight against the way it hangs
    [InlineData(0.01f, 1, 0.1f, 1)] // too near
    public void ALimbPointsAtAGoalThatItCannotReach(float x, float y, float reachedX, float reachedY)
    {
        using var play = With("{}", out var animator);
        animator.Limbs[LimbKind.LeftHand].follows = new SceneObject("Goal") { Transform = { Position = new(x, y, 0) } }.Transform;
        animator.Reach(LimbKind.LeftHand, new(float.NaN));
        Play.Frames(1);
        AssertNear(new(reachedX, reachedY, 0), Joint("Hand").Position);
        Assert.Single(play.Errors);
    }

    [Theory]
    [InlineData("""{ "turn": { "Tail": [[0, 1,2,3]] } }""", "", "clips.bad: \"doll\" has no bone \"Tail\"")]
    [InlineData("""{ "turn": { "Arm": [[0.5, 1,2,3], [0.2, 1,2,3]] } }""", "", "clips.bad.turn.Arm: expected keys")]
    [InlineData("""{ "turn": { "Arm": [] } }""", "", "clips.bad.turn.Arm: expected keys")]
    [InlineData("""{ "seconds": 0 }""", "", "clips.bad.seconds: expected a time")]
    [InlineData("""{ "events": [{ "at": 2 }] }""", "", "clips.bad.events[0]: expected a time")]
    [InlineData("{}", """{ "to": "fly" }""", "tracks[0].transitions[0].to: there is no clip \"fly\"")]
    [InlineData("{}", """{ "from": ["fly"] }""", "tracks[0].transitions[0].from: there is no clip \"fly\"")]
    [InlineData("{}", """{ "to": "bad", "when": ["Speed>1"] }""", "tracks[0].transitions[0].when[0]: expected a condition")]
    [InlineData("{}", """{ "to": "bad", "when": ["Speed < fast"] }""", "tracks[0].transitions[0].when[0]: expected a condition")]
    public void AnErrorInAnAnimationFileIsLoggedOnceWithItsLocationAndTheRestWorks(string clip, string rule, string said)
    {
        using var play = With($$"""{ "clips": { "bad": {{clip}}, "good": { "shift": { "Leg": [[0, 0,0,1]] } } }, "tracks": [{ "start": "good", "transitions": [{{rule}}] }] }""", out _);
        Resources.Load<Template>("doll")!.Create();
        Play.Frames(3);
        Assert.StartsWith("moves.json: " + said, Assert.Single(play.Errors));
        Assert.Equal(1, Depth("Leg"));
    }

    [Fact]
    public void PosingAllocatesNoMemory()
    {
        using var play = With(Soldier, out var animator);
        animator.Get<Puppeteer>()!.Enabled = false;
        animator.Set("Speed", 1);
        animator.Reach(LimbKind.LeftHand, Vector3.One, Quaternion.Identity);
        Play.Wait(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Animator.PoseAll();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
