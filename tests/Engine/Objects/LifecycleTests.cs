/*
 * Checks the order in which the engine calls the methods of components, and when scenes and
 * objects count as new or alive. Diary components write each call into one static list, and
 * Diary.Take returns the list as text and empties it, so an assertion sees only the calls since
 * the last Take. Calls to Play.Frames move the engine on between the steps.
 */
namespace Engine.Tests;

public class LifecycleTests
{
    /// <summary>Records each call that the engine makes to it.</summary>
    public class Diary : Component
    {
        /// <summary>
        /// Shared by all diaries, so the text shows the order across objects.
        /// </summary>
        public static readonly List<string> Entries = [];

        protected override void OnCreated() => Write("created");
        protected override void OnEnabled() => Write("on");
        protected override void OnFirstFrame() => Write("first");
        protected override void OnFrame() => Write("frame");
        protected override void OnDisabled() => Write("off");
        protected override void OnDestroyed() => Write("destroyed");

        void Write(string step) => Entries.Add($"{Object.Name} {step}");

        public static string Take()
        {
            var text = string.Join(", ", Entries);
            Entries.Clear();
            return text;
        }
    }

    const string Family = """
        { "Diary": {}, "children": [
            { "name": "child", "Diary": {} },
            { "name": "sleeper", "active": false, "Diary": {} }] }
        """;

    [Fact]
    public void ComponentMethodsRunParentsFirstAndAnInactiveObjectStartsWhenActivated()
    {
        using var play = new Play(("parent.json", Family));
        // The list outlives a test, so entries of an earlier one are thrown away.
        Diary.Take();

        var parent = Resources.Load<Template>("parent")!.Create();
        // The parent is created and enabled before its child is created. The inactive sleeper is
        // not even created yet.
        Assert.Equal("parent created, parent on, child created, child on", Diary.Take());
        Play.Frames(1);
        Assert.Equal("parent first, child first, parent frame, child frame", Diary.Take());

        parent.Find("sleeper")!.Active = true;
        Assert.Equal("sleeper created, sleeper on", Diary.Take());
        parent.Active = false;
        // The sleeper is switched off before it has had a frame, so its first frame is still due.
        Assert.Equal("parent off, child off, sleeper off", Diary.Take());
        Play.Frames(1);
        parent.Active = true;
        Diary.Take();
        Play.Frames(1);
        // Only the sleeper gets OnFirstFrame now; the others had theirs and do not get it again
        // after being reactivated.
        Assert.Equal("sleeper first, parent frame, child frame, sleeper frame", Diary.Take());

        parent.Destroy();
        // Destroy takes effect only with the next frame; until then the object counts as alive.
        Assert.True(parent.IsAlive());
        Play.Frames(1);
        Assert.False(parent.IsAlive());
        Assert.EndsWith("sleeper destroyed", Diary.Take());
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void AnObjectMovedBelowANewerParentIsUpdatedAfterIt()
    {
        using var play = new Play();
        var older = new SceneObject("older");
        older.Add<Diary>();
        var younger = new SceneObject("younger");
        younger.Add<Diary>();
        // By age alone, older would run first and would use the place its new parent had one frame
        // ago.
        older.Transform.SetParent(younger.Transform);
        Play.Frames(1);
        Diary.Take();
        Play.Frames(1);
        Assert.Equal("younger frame, older frame", Diary.Take());
    }

    public class Latecomer : Component
    {
        public bool IsThere { get; private set; }

        protected override void OnFirstFrame() => StartRoutine(Come());

        IEnumerator<Wait> Come()
        {
            // Ends with the first frame of the scene, the same moment at which Scene.IsNew must
            // change.
            yield return Wait.FrameEnd;
            IsThere = true;
        }
    }

    [Fact]
    public void ASceneCountsAsNewUntilItsFirstFrameHasEnded()
    {
        using var play = new Play(("yard.json", """{ "children": [{ "Latecomer": {} }] }"""));
        // The second visit shows that loading the scene again makes it new again.
        for (var visit = 0; visit < 2; visit++)
        {
            Scene.Load("yard");
            Play.Frames(1);
            Assert.Equal((true, false), (Scene.IsNew, Scene.FindComponent<Latecomer>()!.IsThere));
            Play.Frames(1);
            Assert.Equal((false, true), (Scene.IsNew, Scene.FindComponent<Latecomer>()!.IsThere));
        }
        Assert.Empty(play.Errors);
    }

    class Faulty : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("leak");
    }

    [Fact]
    public void AnErrorInOneComponentDoesNotStopTheOthers()
    {
        using var play = new Play();
        // Added before the Diary, so that its exception comes before the other component's turn.
        new SceneObject("hull").Add<Faulty>();
        new SceneObject("mast").Add<Diary>();
        Diary.Take();
        Play.Frames(1);
        Assert.Contains("mast frame", Diary.Take());
        Assert.Equal(["leak"], play.Errors);
    }
}
