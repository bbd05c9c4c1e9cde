using System.Collections.Concurrent;
using System.Globalization;

namespace Vrex.CONSOLE;

/// <summary>The console that a key opens over the game: it mirrors the log, and hands typed cheats to its subscribers.</summary>
public class RealtimeConsole : StaticBehaviour, IConsole
{
    const int MostEntries = 500;

    /// <summary>Those before it only say how a line got into the log.</summary>
    const int FirstStackLine = 5;

    static readonly string[] cheats = [.. Enum.GetNames<Cheat>().Select(name => name.ToLowerInvariant())];

    /// <summary>Whether it hears the log, and logs the cheats that are used.</summary>
    public bool debug = true;
    public bool debugColored = true;

    /// <summary>In pixels: one line of the hints, and what their window needs besides.</summary>
    public float hintHeight = 16, hintHeightAdditional = 25;
    public string version = "0.1";

    /// <summary>Whether log lines join the commands in the history.</summary>
    public bool showLogsInConsole = true;
    public Hint[] hints = [];
    public Key openButton = Key.Grave;

    readonly ConcurrentQueue<History> history = [];
    RealtimeDebug? mirror;
    ConsoleWindow window = null!;

    public override StaticType StaticType => StaticType.Console;
    public bool DebugOn => debugColored;
    public bool IsOpen { get; private set; }

    /// <summary>The lines that the console has room for, the newest last.</summary>
    public IEnumerable<string> History =>
        history.TakeLast(ConsoleWindow.HistoryCount).SelectMany(entry => entry.Stack(FirstStackLine).Prepend(entry.HistoryString)).TakeLast(ConsoleWindow.HistoryCount);

    /// <summary>What a command can be completed to, in small letters.</summary>
    internal IEnumerable<string> KnownCommands =>
        cheats.Concat(hints.SelectMany(hint => hint.list).Select(command => command.ToLowerInvariant()));

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Debug) AddHistory(parameters.Str() ?? "", isOk: false, isDebug: true, parameters.Get<SceneObject>(0), parameters.Get<string[]>(0));
    }

    /// <param name="isDebug">It is a line of the log, and no command.</param>
    public void AddHistory(string message, bool isOk, bool isDebug = false, SceneObject? context = null, string[]? stack = null)
    {
        if (isDebug && !showLogsInConsole) return;
        history.Enqueue(isDebug ? new HistoryLog(message, context, stack) : new HistoryCheat(message, isOk));
        if (history.Count > MostEntries) history.TryDequeue(out _);
    }

    public void Switch()
    {
        IsOpen = !IsOpen;
        if (!IsOpen) DebugGui.Focused = null;
        ResetValues();
    }

    /// <summary>Forgets what was being typed.</summary>
    public void ResetValues() => window.Clear();

    /// <summary>Takes a cheat's name, and a number or a word for it. Anything behind that is ignored.</summary>
    public void CheckForCheats(string command)
    {
        var words = command.Split(' ');
        var cheat = (Cheat)Math.Max(0, Array.IndexOf(cheats, words[0].ToLowerInvariant()));
        AddHistory(command, isOk: cheat != Cheat.None);
        if (cheat == Cheat.None) return;

        var word = words.Length > 1 ? words[1] : "";
        var isNumber = float.TryParse(word, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value);
        UseCheat(cheat, isNumber ? value : 0, isNumber ? "" : word);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        window = new(this);
        if (debug) mirror = RealtimeDebug.Create(this);
        DebugGui.Drawing += Draw;
    }

    protected override void OnDestroyed()
    {
        mirror?.Dispose();
        DebugGui.Drawing -= Draw;
        base.OnDestroyed();
    }

    /// <summary>The frame of the key draws nothing, so that what it types does not get into the command.</summary>
    void Draw()
    {
        if (InputState.WentDown(openButton)) Switch();
        else if (IsOpen) window.Draw();
    }

    void UseCheat(Cheat cheat, float value, string word)
    {
        if (cheat == Cheat.Debug) debugColored = !debugColored;
        if (debug) Log.Info(string.Create(CultureInfo.InvariantCulture, $"Use cheat [{cheat}]! Parameters [float:{value}; string:{word}]"));
        Event(Message.Cheat, cheat, value, word);
    }
}
