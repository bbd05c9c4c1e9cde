namespace Testing;

/// <summary>A game without a window, for one test: content from memory, frames by hand, the log at hand.</summary>
public sealed class Play : IDisposable, IContentRoot
{
    const float FrameTime = 1 / 60f;

    /// <summary>Every test begins on this Monday morning, and with the same draws.</summary>
    public static readonly DateTime Begin = new(2026, 1, 5, 8, 0, 0, DateTimeKind.Utc);

    readonly SortedDictionary<string, string> files = new(StringComparer.Ordinal);

    public Play(params (string Path, string Text)[] files)
    {
        Game.Reset();
        Dice.Seed(1);
        Clock.SetNow(Begin);
        (Display.Size, Display.SafeArea) = (new(1080, 1920), default);
        foreach (var (path, text) in files) this.files[path] = text;
        Resources.Mount(this);
        Log.Written += Keep;
    }

    public List<LogLine> Lines { get; } = [];
    public IEnumerable<string> Errors => Lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text);

    public static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Game.Frame(FrameTime);
    }

    public static void Wait(double seconds) => Frames((int)Math.Round(seconds / FrameTime));

    /// <summary>Clicks the middle of an object, as a player can only if nothing covers it.</summary>
    public static void Tap(string path)
    {
        var point = MiddleOf(path);
        var under = Stage.At(point);
        if (under?.Transform.IsBelow(Find(path).Transform) != true) throw new InvalidOperationException($"\"{path}\" can't be tapped: {under?.Path ?? "nothing"} is there.");
        Tap(point);
    }

    public static bool CanTap(SceneObject thing) => Stage.At(MiddleOf(thing))?.Transform.IsBelow(thing.Transform) == true;

    public static void Tap(Vector2 point)
    {
        Press(point);
        Release();
    }

    public static void Press(Vector2 point)
    {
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
        InputState.Move(point);
        Frames(1);
    }

    public static void Type(string text)
    {
        foreach (var letter in text.EnumerateRunes()) InputState.Type(letter);
        Frames(1);
    }

    public static void Strike(Key key)
    {
        InputState.KeyDown(key);
        Frames(1);
        InputState.KeyUp(key);
        Frames(1);
    }

    /// <summary>What is seen at a point of the window, the top-most first.</summary>
    public static string[] PathsAt(Vector2 point) => [.. Stage.AllAt(point).Select(thing => thing.Path)];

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

    public void Dispose()
    {
        Game.Reset();
        Log.Written -= Keep;
    }

    void Keep(LogLine line) => Lines.Add(line);

    IReadOnlyCollection<string> IContentRoot.Files => files.Keys;
    Stream IContentRoot.Open(string file) => new MemoryStream(System.Text.Encoding.UTF8.GetBytes(files[file]));
    string IContentRoot.Describe(string file) => file;
}
