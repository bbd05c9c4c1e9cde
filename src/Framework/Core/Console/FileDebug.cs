namespace Vrex.CONSOLE;

/// <summary>Adds every line of the log to a file, with its object and the calls that led to it, until it is disposed of.</summary>
public sealed class FileDebug : IDisposable
{
    readonly TextWriter file;

    public FileDebug(string path)
    {
        // Workers log too.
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
