using System.Globalization;
using System.Text;
using Engine;

namespace Play;

/// <summary>Writes the log to a file in the data folder, and keeps the file of the previous run. Both files are limited in size.</summary>
sealed class LogFile : IDisposable
{
    const long LargestSize = 4 << 20;

    readonly Lock writing = new();
    FileStream file;

    public LogFile(string folder)
    {
        FullPath = Path.Combine(folder, "log.txt");
        file = Begin();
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
        if (file.Length > LargestSize) BeginAnew();
        file.Write(Encoding.UTF8.GetBytes(text));
    }

    void BeginAnew()
    {
        var full = file;
        file = Begin();
        full.Dispose();
    }

    FileStream Begin()
    {
        if (File.Exists(FullPath)) File.Move(FullPath, FullPath + ".old", overwrite: true);
        return new(FullPath, FileMode.Create, FileAccess.Write, FileShare.Read | FileShare.Delete, bufferSize: 0);
    }
}
