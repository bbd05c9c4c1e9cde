using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>One entry of the log.</summary>
/// <param name="Context">The component, object or other thing that the entry is about; null if there is none.</param>
public readonly record struct LogLine(LogLevel Level, string Text, object? Context, Exception? Exception)
{
    /// <summary>Returns the text without markup tags, followed by the context and the exception with its stack trace.</summary>
    public override string ToString() =>
        $"{RichText.StripTags(Text)}{(Context == null ? "" : $" ({Context})")}{(Exception == null ? "" : $"\n{Exception}")}";
}

/// <summary>The engine's log. The program, the console and tests receive its lines through <see cref="Written"/>.</summary>
public static class Log
{
    /// <summary>How often the same exception is logged in full. An error in a crowd's update could otherwise come hundreds of times a frame.</summary>
    const int FullRepeats = 3;

    /// <summary>Number of different exceptions that are counted before all counts start again from 0.</summary>
    const int MostFaults = 1000;

    static readonly ConcurrentDictionary<(Type, MethodBase?, string), long> faults = [];

    static Log() => Game.Resetting += faults.Clear;

    /// <summary>Raised for every new log line.</summary>
    public static event Action<LogLine>? Written;

    public static void Info(string text, object? context = null) => Write(new(LogLevel.Info, text, context, null));
    public static void Warning(string text, object? context = null) => Write(new(LevelAfterBrokenFile(LogLevel.Warning), text, context, null));
    public static void Error(string text, object? context = null) => Write(new(LogLevel.Error, text, context, null));

    /// <summary>
    /// Logs an exception. A repeated one is logged in full three times, then only as a count at the 10th, 100th, 1000th
    /// time and so on.
    /// </summary>
    public static void Error(Exception exception, object? context = null)
    {
        if (faults.Count > MostFaults) faults.Clear();
        var count = faults.AddOrUpdate((exception.GetType(), exception.TargetSite, exception.Message), 1, static (_, before) => before + 1);
        var level = exception is IOException ? LogLevel.Error : LevelAfterBrokenFile(LogLevel.Error);
        if (count <= FullRepeats) Write(new(level, exception.Message, context, exception));
        else if (double.IsInteger(Math.Log10(count))) Write(new(level, $"{exception.Message} ({count} times now)", context, null));
    }

    /// <summary>
    /// Returns the usual level, or <see cref="LogLevel.Info"/> after a JSON file could not be read. What goes wrong then
    /// mostly comes from what is missing, and would hide the line that names the file.
    /// </summary>
    static LogLevel LevelAfterBrokenFile(LogLevel usual) => Resources.HasBrokenJson ? LogLevel.Info : usual;

    /// <summary>Passes a line to all listeners. Their exceptions are ignored: a closed terminal or a full disk must not stop the game.</summary>
    static void Write(LogLine line)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Written))
            try { listener(line); }
            catch (Exception) { }
    }
}
