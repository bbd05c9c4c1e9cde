namespace Vrex.CONSOLE;

/// <summary>An entry in the console's history, with its time.</summary>
public abstract class History(string message)
{
    public readonly string message = message;
    public readonly DateTime dateTime = Clock.Now.ToLocalTime();

    /// <summary>Whether the entry is a log line. Otherwise it is a command.</summary>
    public virtual bool IsDebug => false;

    /// <summary>The entry as shown in the console.</summary>
    public abstract string HistoryString { get; }
    public string DateFormat => $"[{dateTime.GetTimeString()}] ".FormatString("color:cyan");

    /// <summary>Returns the lines shown below the entry, such as a call stack.</summary>
    /// <param name="startIndex">First line of the stack to return.</param>
    public virtual List<string> Stack(int startIndex) => [];
}

/// <summary>A command entered in the console.</summary>
public class HistoryCheat(string command, bool isOk) : History(command)
{
    public override string HistoryString =>
        DateFormat + message + (isOk ? " - done".FormatString("color:green") : " - not found!".FormatString("color:red"));
}

/// <summary>A log line in the console. Keeps only the name of the object concerned, so that the history does not keep scenes in memory.</summary>
public class HistoryLog(string text, SceneObject? context, string[]? stack) : History(text)
{
    /// <summary>Whether the call stack is shown below the line.</summary>
    public bool showStack;

    readonly string origin = context == null ? "" : $" from {context.Name}".FormatString("color:yellow");

    public override bool IsDebug => true;
    public override string HistoryString => DateFormat + message + origin;

    public override List<string> Stack(int startIndex) => showStack ? [.. (stack ?? []).Skip(startIndex)] : [];
}
