namespace Engine;

public enum LogLevel { Info, Warning, Error }

public readonly record struct LogLine(LogLevel Level, string Text, object? Context, Exception? Exception);

/// <summary>The one place where log lines go. The program, the console and tests listen to <see cref="Written"/>.</summary>
public static class Log
{
    public static event Action<LogLine>? Written;

    public static void Info(string text, object? context = null) => Write(new(LogLevel.Info, text, context, null));
    public static void Warning(string text, object? context = null) => Write(new(LogLevel.Warning, text, context, null));
    public static void Error(string text, object? context = null) => Write(new(LogLevel.Error, text, context, null));

    public static void Error(Exception exception, object? context = null) =>
        Write(new(LogLevel.Error, exception.Message, context, exception));

    static void Write(LogLine line) => Written?.Invoke(line);
}
