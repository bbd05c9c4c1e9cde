using System.Runtime.CompilerServices;

namespace Testing;

/// <summary>A game without a window, for one test: content from memory, frames by hand, the log at hand.</summary>
public sealed class Play : IDisposable, IContentRoot
{
    const int UsualRate = 60;

    /// <summary>Every test begins on this Monday morning, and with the same draws.</summary>
    public static readonly DateTime Begin = new(2026, 1, 5, 8, 0, 0, DateTimeKind.Utc);

    readonly SortedDictionary<string, string> files = new(StringComparer.Ordinal);
    TemporaryFolder? saves;
    bool isOver;

    public Play(params (string Path, string Text)[] files)
    {
        Game.Reset();
        FrameRate = UsualRate;
        GameRandom.Seed(1);
        Clock.SetNow(Begin);
        (Display.Size, Display.SafeArea) = (new(1080, 1920), default);
        foreach (var (path, text) in files) this.files[path] = text;
        Resources.Mount(this);
        Log.Written += Keep;
    }

    public List<LogLine> Lines { get; } = [];
    public IEnumerable<string> Errors => Lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text);

    /// <summary>Frames in a second, for the rest of this test: what moves must look the same at 30, 60 and 144.</summary>
    public static int FrameRate { get; set; } = UsualRate;

    static float FrameTime => 1f / FrameRate;

    /// <summary>Gives the game an empty data folder, which goes with this.</summary>
    public Play WithSaves()
    {
        DataFolder.Current = new DataFolder((saves = new()).Path);
        return this;
    }

    /// <summary>Comes between two frames.</summary>
    public static event Action? FrameEnded;

    public static void Frame(float seconds)
    {
        Game.Frame(seconds);
        FrameEnded?.Invoke();
    }

    public static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Frame(FrameTime);
    }

    public static void Wait(double seconds) => Frames((int)Math.Round(seconds / FrameTime));

    /// <summary>Waits for something that must come within that many seconds.</summary>
    public static void Until(Func<bool> hasCome, double seconds = 10, [CallerArgumentExpression(nameof(hasCome))] string what = "")
    {
        for (var end = Clock.RealTime + seconds; !hasCome(); Frames(1))
            if (Clock.RealTime > end) throw new TimeoutException($"Not within {seconds} s: {what}");
    }

    /// <summary>Lets the bodies take exactly that many steps, each in a frame of its own.</summary>
    public static void StepBodies(int count)
    {
        for (var i = 0; i < count; i++) Game.Frame(Clock.PhysicsStep);
    }

    /// <summary>Clicks the middle of an object, as a player can only if nothing covers it.</summary>
    public static void Tap(string path)
    {
        var point = MiddleOf(path);
        var under = WidgetRenderer.HitTest(point);
        if (under?.Transform.IsBelow(Find(path).Transform) != true) throw new InvalidOperationException($"\"{path}\" can't be tapped: {under?.Path ?? "nothing"} is there.");
        Tap(point);
    }

    public static bool CanTap(SceneObject thing) => WidgetRenderer.HitTest(MiddleOf(thing))?.Transform.IsBelow(thing.Transform) == true;

    public static void Tap(Vector2 point)
    {
        Press(point);
        Release();
    }

    /// <summary>Clicks where the main camera shows a point of the world.</summary>
    public static void TapWorld(Vector3 point) => Tap(PlaceOf(point));

    /// <summary>Clicks where the pointer rests, without looking what has come there: the second half of a double click.</summary>
    public static void Click() => Strike(Key.MouseLeft);

    /// <summary>As a finger comes down: on what the player has seen, and with no way of the mouse.</summary>
    public static void Press(Vector2 point)
    {
        Pointer.Lift();
        InputState.Move(point);
        InputState.Press();
        Frames(1);
    }

    public static void Release()
    {
        InputState.Release();
        Frames(1);
    }

    public static void Drag(string from, string to) => Drag(MiddleOf(from), MiddleOf(to));

    /// <summary>Pulls at an even pace and lets go at the end, where the pointer has come to rest.</summary>
    public static void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Press(from);
        for (var i = 1; i <= frames; i++) MoveTo(Vector2.Lerp(from, to, (float)i / frames));
        Release();
    }

    public static void MoveTo(Vector2 point)
    {
        InputState.MoveMouse(point - InputState.Pointer);
        InputState.Move(point);
        Frames(1);
    }

    /// <summary>Moves the mouse that many pixels right and up, at an even pace. A locked pointer stays where it is.</summary>
    public static void MoveMouse(Vector2 way, int frames = 1)
    {
        for (var i = 0; i < frames; i++) MoveTo(InputState.Pointer + way / frames);
    }

    /// <summary>Turns the wheel; up counts as more.</summary>
    public static void Scroll(float notches)
    {
        InputState.Scroll(new(0, notches));
        Frames(1);
    }

    public static void Type(string text)
    {
        foreach (var letter in text.EnumerateRunes()) InputState.Type(letter);
        Frames(1);
    }

    /// <summary>Keys or buttons of the mouse go down together, and up again.</summary>
    public static void Strike(params Key[] keys)
    {
        Hold(keys);
        LetGo(keys);
    }

    /// <summary>They stay down until they are let go.</summary>
    public static void Hold(params Key[] keys)
    {
        foreach (var key in keys) InputState.KeyDown(key);
        Frames(1);
    }

    public static void Hold(Key key, double seconds)
    {
        InputState.KeyDown(key);
        Wait(seconds);
        LetGo(key);
    }

    public static void LetGo(params Key[] keys)
    {
        foreach (var key in keys) InputState.KeyUp(key);
        Frames(1);
    }

    /// <summary>What is seen at a point of the window, the top-most first.</summary>
    public static string[] PathsAt(Vector2 point) => [.. WidgetRenderer.VisibleAt(point).Select(thing => thing.Path)];

    /// <summary>Whether the object's own place is in the picture of a camera, the main one unless another is named. It may be hidden there.</summary>
    public static bool IsInView(SceneObject thing, Camera? camera = null) =>
        thing.ActiveInScene && (camera ??= MainCamera).VisibleLayers.Has(thing.Layer) && camera.HasInView(thing.Transform.Position);

    /// <summary>The paths of the meshes that any camera had in its picture in the last frame.</summary>
    public static string[] MeshesSeen() => [.. Scene.FindComponents<MeshView>().Where(view => view.IsSeen).Select(view => view.Object.Path)];

    /// <summary>The pixel at which the main camera shows a point of the world.</summary>
    public static Vector2 PlaceOf(Vector3 point) =>
        MainCamera.HasInView(point) ? MainCamera.ToWindow(point).AsVector2() : throw new InvalidOperationException($"{point} is not in view.");

    static Camera MainCamera => Camera.Main ?? throw new InvalidOperationException("No camera is on.");

    public static SceneObject Find(string path) => Scene.Find(path) ?? throw new InvalidOperationException($"There is no \"{path}\" to be seen.");

    public static Vector2 MiddleOf(string path) => MiddleOf(Find(path));

    public static Vector2 MiddleOf(SceneObject thing)
    {
        var transform = thing.Transform;
        var middle = transform.PointToWorld(new(transform.Area.Center, 0));
        return new(middle.X, middle.Y);
    }

    /// <summary>Opens a scene from the test's files and lets its first frame pass.</summary>
    public static void Open(string scene)
    {
        Scene.Load(scene);
        Frames(2);
    }

    /// <summary>Once only: by the second call another game may run.</summary>
    public void Dispose()
    {
        if (isOver) return;
        isOver = true;
        Game.Reset();
        Log.Written -= Keep;
        saves?.Dispose();
    }

    void Keep(LogLine line) => Lines.Add(line);

    IReadOnlyCollection<string> IContentRoot.Files => files.Keys;
    Stream IContentRoot.Open(string file) => new MemoryStream(System.Text.Encoding.UTF8.GetBytes(files[file]));
    string IContentRoot.Describe(string file) => file;
}
