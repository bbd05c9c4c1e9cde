namespace Gallery;

/// <summary>Debug window with the log and a field to add a line. The back-quote key opens and closes it.</summary>
public sealed class LogWindow : Component
{
    const string Field = "line";
    const int Lines = 40;

    readonly Queue<string> log = [];
    string text = "";

    public bool shown;

    protected override void OnEnabled()
    {
        Log.Written += Keep;
        DebugGui.Drawing += Draw;
    }

    protected override void OnDisabled()
    {
        Log.Written -= Keep;
        DebugGui.Drawing -= Draw;
    }

    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.Grave)) shown = !shown;
    }

    void Draw()
    {
        if (!shown) return;
        var (width, height) = (Display.Size.X - 10, MathF.Round(Display.Size.Y / 4));
        DebugGui.Window(new(5, 5, width, height + 35), "Log", () =>
        {
            DebugGui.Label(new(5, 20, width - 10, height - 20), string.Join('\n', log), TextAlign.BottomLeft);
            text = DebugGui.TextField(new(5, height, width - 210, 30), Field, text);
            if (DebugGui.Button(new(width - 200, height, 95, 30), "Write") || InputState.WentDown(Key.Enter)) Write();
            if (DebugGui.Button(new(width - 100, height, 95, 30), "Close")) shown = false;
            DebugGui.Focused = Field;
        });
    }

    void Write()
    {
        if (text != "") Log.Info(text);
        text = "";
    }

    void Keep(LogLine line)
    {
        log.Enqueue($"<color=cyan>{line.Level}</color> {line.Text}");
        if (log.Count > Lines) log.Dequeue();
    }
}
