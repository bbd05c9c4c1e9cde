using System.Globalization;
using System.Text;
using Engine;

namespace Play;

/// <summary>Keeps what is logged in a file of the data folder, and the run before in a second one. Neither grows without end.</summary>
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
        var text = $"{time} {line.Level,-7} {RichText.Plain(line.Text)}{(line.Context == null ? "" : $" ({line.Context})")}\n";
        lock (writing) Append(line.Exception == null ? text : $"{text}{line.Exception}\n");
    }

    /// <summary>A full disk costs the line, and not the game that wanted to say so.</summary>
    void Append(string text)
    {
        try
        {
            if (file.Length > LargestSize) BeginAnew();
            file.Write(Encoding.UTF8.GetBytes(text));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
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
