namespace Vrex;

/// <summary>A saved file: its path, what it contains, and its content as last read or written.</summary>
public class FileSettings
{
    /// <summary>Path relative to the data folder.</summary>
    public string path = "";

    /// <summary>Which document the file contains. None if it contains a data collection.</summary>
    public FileType type;

    /// <summary>Which data collection the file contains. None if it contains another document.</summary>
    public ReferenceType referenceType;

    /// <summary>Content as last read from the file or written to it. Null if there was none yet.</summary>
    internal Dictionary<string, object?>? Dictionary { get; set; }

    /// <summary>Name of the content, for log lines.</summary>
    internal string Kind => referenceType == ReferenceType.None ? type.ToString() : referenceType.ToString();
    internal string FullPath => DataFolder.Current.PathOf(path);
    internal bool Exists => File.Exists(FullPath);

    /// <summary>Reads the file and returns its content. If it is missing or unreadable, the previous content is kept.</summary>
    internal Dictionary<string, object?>? Load()
    {
        if (!Exists) Log.Info($"File '{FullPath.Color(new Color(0, 0, 1))}' is not found!");
        return Dictionary = DataFolder.Current.ReadObject(path) ?? Dictionary;
    }
}

/// <summary>Documents with a save file of their own. The other save files contain data collections, named by <see cref="ReferenceType"/>.</summary>
public enum FileType { None = 0, Profile = 1, Localization = 2 }
