using System.Collections.Concurrent;
using System.Globalization;

namespace Vrex.CONSOLE;

/// <summary>Console over the running game, opened by a key. Shows the log, and sends entered cheats to its subscribers.</summary>
public class RealtimeConsole : StaticBehaviour, IConsole
{
    const int MostEntries = 500;

    /// <summary>First line of a call stack that is shown. Earlier ones only lead into the log itself.</summary>
    const int FirstStackLine = 5;

    static readonly string[] cheats = [.. Enum.GetNames<Cheat>().Select(name => name.ToLowerInvariant())];

    /// <summary>Whether the console receives log lines, and logs the cheats used.</summary>
    public bool debug = true;

    /// <summary>Whether the cheat <see cref="Cheat.Debug"/> is switched on, at the start and later.</summary>
    public bool debugColored = true;

    /// <summary>Height of one suggestion, and of everything else in the window of suggestions, in pixels.</summary>
    public float hintHeight = 16, hintHeightAdditional = 25;

    /// <summary>Version of the console, shown in the title of its window.</summary>
    public string version = "0.1";

    /// <summary>Whether the history includes log lines. Otherwise it shows only commands.</summary>
    public bool showLogsInConsole = true;

    public Hint[] hints = [];
    public Key openButton = Key.Grave;

    readonly ConcurrentQueue<History> history = [];
    RealtimeDebug? mirror;
    ConsoleWindow window = null!;

    public override StaticType StaticType => StaticType.Console;
    public bool DebugOn => debugColored;
    public bool IsOpen { get; private set; }

    /// <summary>Lines that fit into the console, newest last.</summary>
    public IEnumerable<string> History =>
        history.TakeLast(ConsoleWindow.HistoryCount).SelectMany(entry => entry.Stack(FirstStackLine).Prepend(entry.HistoryString)).TakeLast(ConsoleWindow.HistoryCount);

    /// <summary>Commands and examples for completion, in lower case.</summary>
    internal IEnumerable<string> KnownCommands =>
        cheats.Concat(hints.SelectMany(hint => hint.list).Select(command => command.ToLowerInvariant()));

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Debug) AddHistory(parameters.Str() ?? "", isOk: false, isDebug: true, parameters.Get<SceneObject>(0), parameters.Get<string[]>(0));
    }

    /// <summary>Adds an entry to the history.</summary>
    /// <param name="message">Text of the entry.</param>
    /// <param name="isOk">Whether the command was valid. Not used for log lines.</param>
    /// <param name="isDebug">Whether the entry is a log line. Otherwise it is a command.</param>
    /// <param name="context">Object concerned, if any.</param>
    /// <param name="stack">Call stack of a log line, if any.</param>
    public void AddHistory(string message, bool isOk, bool isDebug = false, SceneObject? context = null, string[]? stack = null)
    {
        if (isDebug && !showLogsInConsole) return;
        history.Enqueue(isDebug ? new HistoryLog(message, context, stack) : new HistoryCheat(message, isOk));
        if (history.Count > MostEntries) history.TryDequeue(out _);
    }

    /// <summary>Opens or closes the console.</summary>
    public void Switch()
    {
        IsOpen = !IsOpen;
        if (!IsOpen) DebugGui.Focused = null;
        ResetValues();
    }

    /// <summary>Clears the input line.</summary>
    public void ResetValues() => window.Clear();

    /// <summary>Runs a command: the name of a cheat, followed by a number or a word if it needs one. Further words are ignored.</summary>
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

    /// <summary>
    /// Opens or closes the console, or draws it. Does not draw in the frame in which the key is pressed, so that its character
    /// does not appear in the input line.
    /// </summary>
    void Draw()
    {
        if (InputState.PressedNow.Contains(openButton) && !IsKeyForTyping) Switch();
        else if (IsOpen) window.Draw();
    }

    /// <summary>
    /// Whether the player types with the key that opens the console: into a text field of the game, or into the console if his
    /// keyboard has a letter or a digit there, as the Hungarian one has the 0.
    /// </summary>
    bool IsKeyForTyping => IsOpen ? char.IsAsciiLetterOrDigit(KeyboardLayout.LabelOf(openButton)[0]) : TextInput.Focused != null;

    void UseCheat(Cheat cheat, float value, string word)
    {
        if (cheat == Cheat.Debug) debugColored = !debugColored;
        if (debug) Log.Info(string.Create(CultureInfo.InvariantCulture, $"Use cheat [{cheat}]! Parameters [float:{value}; string:{word}]"));
        Event(Message.Cheat, cheat, value, word);
    }
}
