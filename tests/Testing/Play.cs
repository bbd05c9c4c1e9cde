using System.Runtime.CompilerServices;

namespace Testing;

/// <summary>Runs the engine without a window for one test. The test supplies the content, runs the frames, simulates the input and can read the log.</summary>
public sealed class Play : IDisposable, IContentRoot
{
    const int UsualRate = 60;

    /// <summary>Date and time at which every test begins. It is a Monday morning.</summary>
    public static readonly DateTime Begin = new(2026, 1, 5, 8, 0, 0, DateTimeKind.Utc);

    readonly SortedDictionary<string, string> files = new(StringComparer.Ordinal);
    TemporaryFolder? saves;
    bool isOver;

    /// <summary>Resets the engine and starts with an empty scene, the same date and the same random numbers as every other test.</summary>
    /// <param name="files">Content files: the path with its extension, and the text.</param>
    public Play(params (string Path, string Text)[] files)
    {
        Game.Reset();
        DataFolder.Current = null!; // the last test has deleted its own
        FrameRate = UsualRate;
        GameRandom.Seed(1);
        Clock.SetNow(Begin);
        (Display.Size, Display.SafeArea) = (new(1080, 1920), default);
        foreach (var (path, text) in files) this.files[path] = text;
        Resources.Mount(this);
        Log.Written += Keep;
    }

    /// <summary>All lines logged since the start of the test.</summary>
    public List<LogLine> Lines { get; } = [];

    /// <summary>Texts of all errors logged since the start of the test.</summary>
    public IEnumerable<string> Errors => Lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text);

    /// <summary>Frames in a second of real time. Each start or restart of a game resets it to 60. Used to check that a game behaves the same at any frame rate.</summary>
    public static int FrameRate { get; set; } = UsualRate;

    /// <summary>Seconds of a frame.</summary>
    static float FrameTime => 1f / FrameRate;

    /// <summary>Gives the game an empty folder for saved data, which is deleted at the end of the test. Returns this object.</summary>
    public Play WithSaves()
    {
        DataFolder.Current = new DataFolder((saves = new()).Path);
        return this;
    }

    /// <summary>Raised after each frame that this class runs.</summary>
    public static event Action? FrameEnded;

    /// <summary>Runs one frame that lasts this many seconds of real time, as <see cref="Clock.RealTime"/> counts it.</summary>
    public static void Frame(float seconds)
    {
        Game.Frame(seconds);
        FrameEnded?.Invoke();
    }

    /// <summary>Runs a number of frames at the current <see cref="FrameRate"/>.</summary>
    public static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Frame(FrameTime);
    }

    /// <summary>Runs frames for this many seconds of real time. Less game time passes if the game is slowed down or paused.</summary>
    public static void Wait(double seconds) => Frames((int)Math.Round(seconds / FrameTime));

    /// <summary>Runs frames until a condition is true. Throws an exception if that takes longer than this many seconds of real time.</summary>
    public static void Until(Func<bool> hasCome, double seconds = 10, [CallerArgumentExpression(nameof(hasCome))] string what = "")
    {
        for (var end = Clock.RealTime + seconds; !hasCome(); Frames(1))
            if (Clock.RealTime > end) throw new TimeoutException($"Not within {seconds} s: {what}");
    }

    /// <summary>Runs this many physics steps, each in its own frame.</summary>
    public static void StepBodies(int count)
    {
        for (var i = 0; i < count; i++) Frame(Clock.PhysicsStep);
    }

    /// <summary>Clicks the middle of an object. Throws an exception if something covers it there.</summary>
    public static void Tap(string path)
    {
        var point = MiddleOf(path);
        var under = WidgetRenderer.HitTest(point);
        if (under?.Transform.IsBelow(Find(path).Transform) != true) throw new InvalidOperationException($"\"{path}\" can't be tapped: {under?.Path ?? "nothing"} is there.");
        Tap(point);
    }

    /// <summary>Returns whether a click on the middle of an object would reach it.</summary>
    public static bool CanTap(SceneObject thing) => WidgetRenderer.HitTest(MiddleOf(thing))?.Transform.IsBelow(thing.Transform) == true;

    /// <summary>Taps a point of the window, like a finger on a touch screen.</summary>
    public static void Tap(Vector2 point)
    {
        Press(point);
        Release();
    }

    /// <summary>Clicks where the main camera shows a point of the 3D world.</summary>
    public static void TapWorld(Vector3 point) => Tap(PlaceOf(point));

    /// <summary>Clicks at the current position of the pointer. Unlike <see cref="Tap(Vector2)"/>, this can be taken for a misclick and ignored.</summary>
    public static void Click() => Strike(Key.MouseLeft);

    /// <summary>Presses at a point until <see cref="Release"/>, like a finger on a touch screen: the pointer does not move there first.</summary>
    public static void Press(Vector2 point)
    {
        Pointer.Lift();
        InputState.Move(point);
        InputState.Press();
        Frames(1);
    }

    /// <summary>Releases the finger or the left mouse button.</summary>
    public static void Release()
    {
        InputState.Release();
        Frames(1);
    }

    /// <summary>Drags from the middle of one object to the middle of another.</summary>
    public static void Drag(string from, string to) => Drag(MiddleOf(from), MiddleOf(to));

    /// <summary>Drags from one point to another at an even speed, then releases.</summary>
    public static void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Press(from);
        for (var i = 1; i <= frames; i++) MoveTo(Vector2.Lerp(from, to, (float)i / frames));
        Release();
    }

    /// <summary>Moves the pointer to a point in one frame.</summary>
    public static void MoveTo(Vector2 point)
    {
        InputState.MoveMouse(point - InputState.Pointer);
        InputState.Move(point);
        Frames(1);
    }

    /// <summary>Moves the mouse at an even speed.</summary>
    /// <param name="way">Pixels to the right and up.</param>
    /// <param name="frames">Number of frames that the movement takes.</param>
    public static void MoveMouse(Vector2 way, int frames = 1)
    {
        for (var i = 0; i < frames; i++) MoveTo(InputState.Pointer + way / frames);
    }

    /// <summary>Turns the mouse wheel in one frame. Positive is up.</summary>
    public static void Scroll(float notches)
    {
        InputState.Scroll(new(0, notches));
        Frames(1);
    }

    /// <summary>Types a text in one frame.</summary>
    public static void Type(string text)
    {
        foreach (var letter in text.EnumerateRunes()) InputState.Type(letter);
        Frames(1);
    }

    /// <summary>Presses and releases keys or mouse buttons, all at the same time.</summary>
    public static void Strike(params Key[] keys)
    {
        Hold(keys);
        LetGo(keys);
    }

    /// <summary>Presses keys or mouse buttons. They stay down until <see cref="LetGo"/>.</summary>
    public static void Hold(params Key[] keys)
    {
        foreach (var key in keys) InputState.KeyDown(key);
        Frames(1);
    }

    /// <summary>Holds a key down for this many seconds.</summary>
    public static void Hold(Key key, double seconds)
    {
        InputState.KeyDown(key);
        Wait(seconds);
        LetGo(key);
    }

    /// <summary>Releases keys or mouse buttons.</summary>
    public static void LetGo(params Key[] keys)
    {
        foreach (var key in keys) InputState.KeyUp(key);
        Frames(1);
    }

    /// <summary>Returns the paths of all widgets that are visible at a point of the window, the topmost first.</summary>
    public static string[] PathsAt(Vector2 point) => [.. WidgetRenderer.VisibleAt(point).Select(thing => thing.Path)];

    /// <summary>Returns whether an object's position is in a camera's picture. Other objects may cover it. Without a camera, the main one is used.</summary>
    public static bool IsInView(SceneObject thing, Camera? camera = null) =>
        thing.ActiveInScene && (camera ??= MainCamera).VisibleLayers.Has(thing.Layer) && camera.HasInView(thing.Transform.Position);

    /// <summary>Returns the paths of all objects whose mesh was in the picture of a camera in the last frame.</summary>
    public static string[] MeshesSeen() => [.. Scene.FindComponents<MeshView>().Where(view => view.IsSeen).Select(view => view.Object.Path)];

    /// <summary>Returns the pixel at which the main camera shows a point of the 3D world. Throws an exception if it is out of view.</summary>
    public static Vector2 PlaceOf(Vector3 point) =>
        MainCamera.HasInView(point) ? MainCamera.ToWindow(point).AsVector2() : throw new InvalidOperationException($"{point} is not in view.");

    static Camera MainCamera => Camera.Main ?? throw new InvalidOperationException("No camera is on.");

    /// <summary>Returns the active object with this path. Throws an exception if there is none.</summary>
    public static SceneObject Find(string path) => Scene.Find(path) ?? throw new InvalidOperationException($"There is no \"{path}\" to be seen.");

    /// <summary>Returns the position of the middle of a widget in window pixels.</summary>
    public static Vector2 MiddleOf(string path) => MiddleOf(Find(path));

    /// <inheritdoc cref="MiddleOf(string)"/>
    public static Vector2 MiddleOf(SceneObject thing)
    {
        var transform = thing.Transform;
        var middle = transform.PointToWorld(new(transform.Area.Center, 0));
        return new(middle.X, middle.Y);
    }

    /// <summary>Returns the corners of all pictures that a widget draws now, in window pixels.</summary>
    public static List<Vector2> CornersDrawnBy(Widget widget)
    {
        var painter = new Painter { ToWindow = new VisibleWidget(widget, default).ToWindow };
        widget.Draw(painter);
        return [.. painter.Quads.Runs.ToArray().SelectMany(run => painter.Quads.VerticesOf(run).ToArray()).Select(corner => corner.Position)];
    }

    /// <summary>Opens a scene from the content, such as "scenes/start", and runs its first frames.</summary>
    public static void Open(string scene)
    {
        Scene.Load(scene);
        Frames(2);
    }

    /// <summary>Ends the test. A second call does nothing, because another test may be running by then.</summary>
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
