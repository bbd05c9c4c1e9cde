namespace Vrex;

/// <summary>Reads and writes the saved files that its template lists. When to save is for the profile to say.</summary>
public class Files : StaticBehaviour, IFiles
{
    public List<FileSettings> settings = [];

    /// <summary>What a game adds to the <see cref="settings"/> of the template that it uses.</summary>
    public List<FileSettings> more = [];

    /// <summary>Logs every file that is written.</summary>
    public bool debug;

    public override StaticType StaticType => StaticType.Files;

    public IReadOnlyDictionary<FileType, FileSettings> AllFiles => field ??= Index(file => file.type);
    public IReadOnlyDictionary<ReferenceType, FileSettings> References => field ??= Index(file => file.referenceType);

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

    /// <summary>Deletes every listed file, and their copy.</summary>
    public void Clear()
    {
        foreach (var file in settings) File.Delete(file.FullPath);
        File.Delete(DataFolder.Current.PathOf(SaveBackup.FileName));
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
            // One that can't be put into words keeps its last good text, also in the copy.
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

    /// <summary>Of two files for the same thing the later one counts.</summary>
    Dictionary<T, FileSettings> Index<T>(Func<FileSettings, T> key) where T : notnull =>
        settings.GroupBy(key).ToDictionary(same => same.Key, same => same.Last());
}

/// <summary>Keeps the dictionary forms of the player's data as JSON files. What writes tells whether the data is safe on the disk.</summary>
public interface IFiles : IStatic
{
    /// <summary>
    /// Writes all these collections in one step: whatever happens meanwhile, the next start finds all of them as they
    /// were or all as they were to become. A kind without a file is logged and left out.
    /// </summary>
    /// <param name="withCopy">Renews, in the same step, the copy of all collections to which <see cref="RestoreDamaged"/> goes back.</param>
    bool PutIntoFiles(IReadOnlyDictionary<ReferenceType, Dictionary<string, object?>> collections, bool withCopy = false);

    /// <summary>Before anything is read: if a collection's file is damaged, all go back to their copy, and the player is told.</summary>
    void RestoreDamaged();

    bool PutIntoFile(ReferenceType referenceType, Dictionary<string, object?> data);
    bool PutIntoFile(FileType file, Dictionary<string, object?> data);
    bool Exists(ReferenceType referenceType);
    bool Exists(FileType file);
    Dictionary<string, object?>? GetFromFile(ReferenceType file);
    Dictionary<string, object?>? GetFromFile(FileType file);
    Dictionary<string, object?>? FromJSON(string json);
    string ToJSON(Dictionary<string, object?> dictionary);
}
