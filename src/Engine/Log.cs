using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

public enum LogLevel { Info, Warning, Error }

public readonly record struct LogLine(LogLevel Level, string Text, object? Context, Exception? Exception)
{
    /// <summary>All there is to say: the text without its markup, the place, and the way that led to the error.</summary>
    public override string ToString() =>
        $"{RichText.StripTags(Text)}{(Context == null ? "" : $" ({Context})")}{(Exception == null ? "" : $"\n{Exception}")}";
}

/// <summary>The one place where log lines go. The program, the console and tests listen to <see cref="Written"/>.</summary>
public static class Log
{
    /// <summary>The same fault is written in full so often. One in a step of a crowd would otherwise come hundreds of times a frame.</summary>
    const int FullRepeats = 3;

    const int MostFaults = 1000;

    static readonly ConcurrentDictionary<(Type, MethodBase?, string), long> faults = [];

    static Log() => Game.Resetting += faults.Clear;

    public static event Action<LogLine>? Written;

    public static void Info(string text, object? context = null) => Write(new(LogLevel.Info, text, context, null));
    public static void Warning(string text, object? context = null) => Write(new(LogLevel.Warning, text, context, null));
    public static void Error(string text, object? context = null) => Write(new(LogLevel.Error, text, context, null));

    /// <summary>A fault that keeps coming is only counted, and told again at the tenth time, the hundredth, and so on.</summary>
    public static void Error(Exception exception, object? context = null)
    {
        if (faults.Count > MostFaults) faults.Clear();
        var count = faults.AddOrUpdate((exception.GetType(), exception.TargetSite, exception.Message), 1, static (_, before) => before + 1);
        if (count <= FullRepeats) Write(new(LogLevel.Error, exception.Message, context, exception));
        else if (double.IsInteger(Math.Log10(count))) Error($"{exception.Message} ({count} times now)", context);
    }

    /// <summary>A listener that fails, as a closed terminal or a full disk makes it, must not hurt whoever had something to say.</summary>
    static void Write(LogLine line)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Written))
            try { listener(line); }
            catch (Exception) { }
    }
}
