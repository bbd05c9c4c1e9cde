namespace Vrex.CONSOLE;

/// <summary>The last lines of the console: commands, and what was logged.</summary>
sealed class History
{
    const int MostLines = 500;

    readonly Queue<string> lines = [];

    internal IReadOnlyCollection<string> Lines => lines;

    internal void AddCommand(string command, bool isKnown) =>
        Add(command + (isKnown ? " - done".FormatString("color:green") : " - not found!".FormatString("color:red")));

    internal void AddLog(string message, SceneObject? context) =>
        Add(context == null ? message : message + $" from {context.Name}".FormatString("color:yellow"));

    void Add(string text)
    {
        if (lines.Count == MostLines) lines.Dequeue();
        lines.Enqueue($"[{Clock.Now.ToLocalTime():HH:mm:ss}] ".FormatString("color:cyan") + text);
    }
}
