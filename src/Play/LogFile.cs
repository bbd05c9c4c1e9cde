using System.Globalization;
using Engine;

namespace Play;

/// <summary>Keeps what is logged in a file of the data folder, and the run before in a second one. Neither grows without end.</summary>
sealed class LogFile : IDisposable
{
    const long LargestSize = 4 << 20;

    readonly Lock writing = new();
    StreamWriter file;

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
        lock (writing)
        {
            if (file.BaseStream.Length > LargestSize) BeginAnew();
            var time = DateTime.Now.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture);
            file.WriteLine($"{time} {line.Level,-7} {line.Text}{(line.Context == null ? "" : $" ({line.Context})")}");
            if (line.Exception != null) file.WriteLine(line.Exception);
        }
    }

    void BeginAnew()
    {
        file.Dispose();
        file = Begin();
    }

    StreamWriter Begin()
    {
        if (File.Exists(FullPath)) File.Move(FullPath, FullPath + ".old", overwrite: true);
        return new StreamWriter(FullPath) { AutoFlush = true };
    }
}
