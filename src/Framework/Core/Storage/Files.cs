namespace Vrex;

/// <summary>Reads and writes the save files listed in its template. The profile decides when to save.</summary>
public class Files : StaticBehaviour, IFiles
{
    /// <summary>All save files.</summary>
    public List<FileSettings> settings = [];

    /// <summary>Further save files of a game, which are added to <see cref="settings"/> when the service is created.</summary>
    public List<FileSettings> more = [];

    /// <summary>Whether every file that is written is logged.</summary>
    public bool debug;

    public override StaticType StaticType => StaticType.Files;

    /// <summary>Save files by document.</summary>
    public IReadOnlyDictionary<FileType, FileSettings> AllFiles => field ??= Index(file => file.type);

    /// <summary>Save files by data collection.</summary>
    public IReadOnlyDictionary<ReferenceType, FileSettings> References => field ??= Index(file => file.referenceType);

    /// <summary>Files of data collections, without duplicates.</summary>
    List<FileSettings> CollectionFiles => settings.FindAll(file => file.referenceType != ReferenceType.None && Find(file.referenceType) == file);

    public void RestoreDamaged() => DataFolder.Current.ReportDamage(SaveBackup.LoadOrRestore(CollectionFiles));

    public bool PutIntoFiles(IReadOnlyDictionary<ReferenceType, Dictionary<string, object?>> collections, bool withCopy = false)
    {
        var changes = new List<(FileSettings, Dictionary<string, object?>)>();
        foreach (var (type, data) in collections)
            if (Find(type) is { } file) changes.Add((file, data));
            else Log.Error($"File ref type '{type}' does not exist!");
        return Write(changes, withCopy);
    }

    public bool PutIntoFile(ReferenceType referenceType, Dictionary<string, object?> data) =>
        PutIntoFiles(new Dictionary<ReferenceType, Dictionary<string, object?>> { [referenceType] = data });

    public bool PutIntoFile(FileType file, Dictionary<string, object?> data)
    {
        if (Find(file) is { } found) return Write([(found, data)], withCopy: false);
        Log.Error($"File '{file}' does not exist!");
        return true;
    }

    public bool Exists(ReferenceType referenceType)
    {
        if (Find(referenceType) is { } file) return file.Exists;
        Log.Error($"File ref type '{referenceType}' does not exist!");
        return false;
    }

    public bool Exists(FileType file)
    {
        if (Find(file) is { } found) return found.Exists;
        if (debug) Log.Error($"File '{file}' does not exist!");
        return false;
    }

    public Dictionary<string, object?>? GetFromFile(ReferenceType file)
    {
        if (Find(file) is { } found) return found.Load();
        Log.Error($"File ref type '{file}' does not exist! Add it to Files prefab!");
        return null;
    }

    public Dictionary<string, object?>? GetFromFile(FileType file)
    {
        if (Find(file) is { } found) return found.Load();
        Log.Error($"File '{file}' does not exist!");
        return null;
    }

    public Dictionary<string, object?>? FromJSON(string json) => Json.Read(json) as Dictionary<string, object?>;
    public string ToJSON(Dictionary<string, object?> dictionary) => Json.Write(dictionary);

    /// <summary>Deletes all save files and their backup.</summary>
    public void Clear()
    {
        foreach (var path in settings.Select(file => file.path).Append(SaveBackup.FileName)) FileRetry.Run(() => File.Delete(DataFolder.Current.PathOf(path)));
    }

    protected override void OnCreated()
    {
        settings = [.. settings, .. more];
        base.OnCreated();
    }

    protected override void OnFrame()
    {
        if (!DataFolder.HasCurrent) return;
        SaveNotice.Report(DataFolder.Current.TakeFileDamage());
        if (DataFolder.Current.TakeWriteError() is { } fault) SaveNotice.Report(fault);
    }

    bool Write(List<(FileSettings File, Dictionary<string, object?> Data)> changes, bool withCopy)
    {
        var texts = new Dictionary<string, string>();
        var isWhole = true;
        foreach (var (file, data) in changes)
        {
            if (debug) Log.Info($"Save {file.Kind.FormatString("color:cyan")} tp {file.FullPath.FormatString("color:yellow")}");
            // Data that cannot be converted to JSON keeps its last valid text, in the backup too.
            if (!SaveNotice.TrySave(() => texts[file.path] = Json.Write(data)))
            {
                isWhole = false;
                continue;
            }
            withCopy |= SaveBackup.IsEmptied(file.Dictionary, data);
            file.Dictionary = data;
        }
        return SaveNotice.TrySave(() =>
        {
            if (withCopy) texts[SaveBackup.FileName] = SaveBackup.Serialize(CollectionFiles);
            DataFolder.Current.WriteAll(texts);
        }) && isWhole;
    }

    FileSettings? Find(FileType type) => AllFiles.GetValueOrDefault(type);
    FileSettings? Find(ReferenceType type) => References.GetValueOrDefault(type);

    /// <summary>Returns the files by key. If two files share a key, the last one is used.</summary>
    Dictionary<T, FileSettings> Index<T>(Func<FileSettings, T> key) where T : notnull =>
        settings.GroupBy(key).ToDictionary(same => same.Key, same => same.Last());
}

/// <summary>Saves the player's data as JSON files.</summary>
public interface IFiles : IStatic
{
    /// <summary>
    /// Writes several collections in one step: after a crash, either all files are new or all are old. A collection without a
    /// file is logged and left out. Returns false if writing fails.
    /// </summary>
    /// <param name="collections">Data of each collection, by type.</param>
    /// <param name="withCopy">Whether the backup of all collections, used by <see cref="RestoreDamaged"/>, is renewed in the same step.</param>
    bool PutIntoFiles(IReadOnlyDictionary<ReferenceType, Dictionary<string, object?>> collections, bool withCopy = false);

    /// <summary>Checks the files before anything is read. If one is damaged, all are restored from their backup and the player is told.</summary>
    void RestoreDamaged();

    /// <summary>Writes a data collection. Returns false if that fails; true with a log entry if the collection has no file.</summary>
    bool PutIntoFile(ReferenceType referenceType, Dictionary<string, object?> data);

    /// <summary>Writes a document. Returns false if that fails; true with a log entry if the document has no file.</summary>
    bool PutIntoFile(FileType file, Dictionary<string, object?> data);

    /// <summary>Whether a data collection has been saved.</summary>
    bool Exists(ReferenceType referenceType);

    /// <summary>Whether a document has been saved.</summary>
    bool Exists(FileType file);

    /// <summary>Reads a data collection. If its file is missing or damaged, returns what was last read or written; null if there is nothing.</summary>
    Dictionary<string, object?>? GetFromFile(ReferenceType file);

    /// <summary>Reads a document. If its file is missing or damaged, returns what was last read or written; null if there is nothing.</summary>
    Dictionary<string, object?>? GetFromFile(FileType file);

    /// <summary>Converts JSON text to a dictionary. Returns null if the text is not a single object.</summary>
    Dictionary<string, object?>? FromJSON(string json);
    string ToJSON(Dictionary<string, object?> dictionary);
}
