namespace Engine.Tests;

/// <summary>A game without a window, for one test: content from memory, frames by hand, the log at hand.</summary>
public sealed class Play : IDisposable, IContentRoot
{
    const float FrameTime = 1 / 60f;

    readonly SortedDictionary<string, string> files = new(StringComparer.Ordinal);

    public Play(params (string Path, string Text)[] files)
    {
        Game.Reset();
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
