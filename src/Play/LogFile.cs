using System.Globalization;
using System.Text;
using Engine;

namespace Play;

/// <summary>Writes the log to a file in the data folder, and keeps the previous file. A new file is started with each run, and when a file is full.</summary>
sealed class LogFile : IDisposable
{
    /// <summary>Size in bytes at which a file is full.</summary>
    const long LargestSize = 4 << 20;

    readonly Lock writing = new();
    Stream file;

    public LogFile(string folder)
    {
        FullPath = Path.Combine(folder, "log.txt");
        file = CreateFile();
        Log.Written += Write;
    }

    public string FullPath { get; }

    public void Dispose()
    {
        Log.Written -= Write;
        file.Dispose();
    }

    void Write(LogLine line)
    {
        var time = DateTime.Now.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture);
        lock (writing) Append($"{time} {line.Level,-7} {line}\n");
    }

    void Append(string text)
    {
        if (file.Length > LargestSize) StartNextFile();
        file.Write(Encoding.UTF8.GetBytes(text));
    }

    void StartNextFile()
    {
        var full = file;
        file = CreateFile();
        full.Dispose();
    }

    /// <summary>
    /// Creates an empty log file. Renames the previous one, which replaces the one before it. If another program holds the log
    /// all the time, the game runs without one.
    /// </summary>
    Stream CreateFile()
    {
        try
        {
            if (File.Exists(FullPath)) FileRetry.Run(() => File.Move(FullPath, FullPath + ".old", overwrite: true));
            return FileRetry.Run(() => new FileStream(FullPath, FileMode.Create, FileAccess.Write, FileShare.Read | FileShare.Delete, bufferSize: 0));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return Stream.Null; }
    }
}
