namespace Vrex.CONSOLE;

/// <summary>An entry of the console, with the time at which it came.</summary>
public abstract class History(string message)
{
    public readonly string message = message;
    public readonly DateTime dateTime = Clock.Now.ToLocalTime();

    /// <summary>Whether it comes from the log.</summary>
    public virtual bool IsDebug => false;

    public abstract string HistoryString { get; }
    public string DateFormat => $"[{dateTime.GetTimeString()}] ".FormatString("color:cyan");

    /// <summary>The lines that are shown below it.</summary>
    public virtual List<string> Stack(int startIndex) => [];
}

/// <summary>A command that was typed.</summary>
public class HistoryCheat(string command, bool isOk) : History(command)
{
    public override string HistoryString =>
        DateFormat + message + (isOk ? " - done".FormatString("color:green") : " - not found!".FormatString("color:red"));
}

/// <summary>A line of the log. Of its object it keeps only the name, so that the history holds no scene in memory.</summary>
public class HistoryLog(string text, SceneObject? context, string[]? stack) : History(text)
{
    public bool showStack;

    readonly string origin = context == null ? "" : $" from {context.Name}".FormatString("color:yellow");

    public override bool IsDebug => true;
    public override string HistoryString => DateFormat + message + origin;

    public override List<string> Stack(int startIndex) => showStack ? [.. (stack ?? []).Skip(startIndex)] : [];
}
