namespace Vrex.CONSOLE;

/// <summary>Writes all log lines to a file, with the object concerned and the call stack, until disposed.</summary>
public sealed class FileDebug : IDisposable
{
    readonly TextWriter file;

    public FileDebug(string path)
    {
        // Synchronised, because other threads write log lines too.
        file = TextWriter.Synchronized(new StreamWriter(path, append: true) { AutoFlush = true });
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        file.Dispose();
    }

    void Write(LogLine line)
    {
        if (line.Exception != null) return;
        var origin = RealtimeDebug.ObjectOf(line.Context) is { } thing ? $" from {thing.Name}" : "";
        file.Write($"{line.Text}{origin}\n{Environment.StackTrace}\n\n");
    }
}
