using System.Text.Json;

namespace Vrex;

/// <summary>One saved file: where it lies in the data folder, and what it holds.</summary>
public class FileSettings
{
    public string path = "";

    /// <summary>For a document that is no data collection.</summary>
    public FileType type;

    /// <summary>For the file of a data collection.</summary>
    public ReferenceType referenceType;

    /// <summary>What was last read from the file or written to it.</summary>
    internal Dictionary<string, object?>? Dictionary { get; set; }

    internal string Kind => referenceType == ReferenceType.None ? type.ToString() : referenceType.ToString();
    internal string FullPath => DataFolder.Current.PathOf(path);
    internal bool Exists => File.Exists(FullPath);

    /// <summary>Without a readable file, the dictionary stays what it was.</summary>
    internal Dictionary<string, object?>? Load()
    {
        try
        {
            if (DataFolder.Current.Read(path) is { } text) Dictionary = Parse(text);
            else Log.Warning($"File '{FullPath.Color(new Color(0, 0, 1))}' is not found!");
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            PutAside(error);
        }
        return Dictionary;
    }

    static Dictionary<string, object?> Parse(string text) =>
        Json.Read(text) as Dictionary<string, object?> ?? throw new JsonException("It holds no object.");

    /// <summary>The next save must not destroy what a person could still repair.</summary>
    void PutAside(Exception reason)
    {
        var aside = $"{FullPath}.{Clock.Now:yyyyMMdd-HHmmss}.unreadable";
        try
        {
            File.Move(FullPath, aside, overwrite: true);
            Log.Error($"File '{FullPath}' cannot be read and is kept as '{aside}'. {reason.Message}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"File '{FullPath}' can neither be read nor renamed. {reason.Message} {error.Message}");
        }
    }
}
