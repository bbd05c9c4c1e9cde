using System.Globalization;

namespace Vrex.CONSOLE;

/// <summary>The console that a key opens over the game: it mirrors the log, and hands typed cheats to its subscribers.</summary>
public class RealtimeConsole : StaticBehaviour, IConsole
{
    static readonly string[] cheats = [.. Enum.GetNames<Cheat>().Select(name => name.ToLowerInvariant())];

    public string version = "0.1";

    /// <summary>Whether log lines join the commands in the history.</summary>
    public bool showLogsInConsole = true;
    public Hint[] hints = [];
    public Key openButton = Key.Grave;

    readonly History history = new();
    readonly RealtimeDebug mirror;
    ConsoleWindow window = null!;

    public RealtimeConsole() => mirror = new(this);

    public override StaticType StaticType => StaticType.Console;
    public bool DebugOn { get; private set; } = true;
    public bool IsOpen { get; private set; }

    /// <summary>The lines that the console has to show, the newest last.</summary>
    public IReadOnlyCollection<string> History => history.Lines;

    /// <summary>What a command can be completed to, in small letters.</summary>
    internal IEnumerable<string> KnownCommands =>
        cheats.Concat(hints.SelectMany(hint => hint.Commands).Select(command => command.ToLowerInvariant()));

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Debug && showLogsInConsole) history.AddLog(parameters.Get<string>(0) ?? "", parameters.Get<SceneObject>(0));
    }

    public void Switch()
    {
        IsOpen = !IsOpen;
        if (!IsOpen) window.Close();
    }

    /// <summary>Takes a cheat's name, and a number or a word for it. Anything behind that is ignored.</summary>
    internal void Run(string command)
    {
        var words = command.Split(' ');
        var cheat = (Cheat)Math.Max(0, Array.IndexOf(cheats, words[0].ToLowerInvariant()));
        history.AddCommand(command, isKnown: cheat != Cheat.None);
        if (cheat == Cheat.None) return;

        var word = words.Length > 1 ? words[1] : "";
        var isNumber = float.TryParse(word, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value);
        Use(cheat, isNumber ? value : 0, isNumber ? "" : word);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        window = new(this);
        mirror.Start();
        Overlay.Drawing += Draw;
    }

    protected override void OnDestroyed()
    {
        mirror.Stop();
        Overlay.Drawing -= Draw;
        base.OnDestroyed();
    }

    /// <summary>The frame of the key draws nothing, so that what it types does not get into the command.</summary>
    void Draw()
    {
        if (InputState.WentDown(openButton)) Switch();
        else if (IsOpen) window.Draw();
    }

    void Use(Cheat cheat, float value, string word)
    {
        if (cheat == Cheat.Debug) DebugOn = !DebugOn;
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"Use cheat [{cheat}]! Parameters [float:{value}; string:{word}]"));
        Event(Message.Cheat, cheat, value, word);
    }
}
