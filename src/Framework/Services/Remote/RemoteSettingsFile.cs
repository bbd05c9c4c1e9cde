using System.Text.Json;

namespace Vrex;

/// <summary>Whole numbers from a file in the data folder, which may change while the game runs.</summary>
sealed class RemoteSettingsFile
{
    const string FileName = "remote.json";

    Dictionary<string, object?> values = [];
    DateTime written;

    /// <summary>Reads the file again if it has changed. Returns whether there are new values; false if the file can't be read.</summary>
    internal bool Refresh()
    {
        // A missing file also has a time, in the distant past.
        var time = File.GetLastWriteTimeUtc(DataFolder.Current.PathOf(FileName));
        if (time == written) return false;
        written = time;
        try
        {
            values = Read();
            return true;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{FileName} cannot be read, what it said before stays. {error.Message}");
            return false;
        }
    }

    /// <summary>Returns the number with this key, or the given one if the file does not contain it.</summary>
    internal int Get(string key, int otherwise) =>
        values.GetValueOrDefault(key) is long value and >= int.MinValue and <= int.MaxValue ? (int)value : otherwise;

    static Dictionary<string, object?> Read() =>
        DataFolder.Current.Read(FileName) is not { } text ? [] : Json.Read(text) as Dictionary<string, object?> ?? throw new JsonException("It has no keys.");
}
