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
        if (!Exists) Log.Info($"File '{FullPath.Color(new Color(0, 0, 1))}' is not found!");
        return Dictionary = DataFolder.Current.ReadObject(path) ?? Dictionary;
    }
}

/// <summary>The saved documents that are no data collection.</summary>
public enum FileType { None = 0, Profile = 1, Localization = 2 }
