using Document = System.Collections.Generic.Dictionary<string, object?>;

namespace Vrex;

/// <summary>
/// Backup of all data collections in one file. They are only consistent together: if one is damaged, all are restored, so that
/// nothing is paid for and lost, or received twice.
/// </summary>
static class SaveBackup
{
    internal const string FileName = "copy.json";

    /// <summary>Returns the backup as JSON, made of the files' content as last read or written.</summary>
    internal static string Serialize(IEnumerable<FileSettings> files) =>
        Json.Write(files.Where(file => file.Dictionary != null).ToDictionary(file => file.path, object? (file) => file.Dictionary));

    /// <summary>Reads all files. Restores them from the backup if one is damaged or missing.</summary>
    internal static FileDamage LoadOrRestore(IReadOnlyList<FileSettings> files)
    {
        // A player who deletes all files wants to start from the beginning.
        if (!files.Any(file => file.Exists)) return FileDamage.None;
        var copy = DataFolder.Current.ReadObject(FileName, all => all.Values.All(file => file is Document)) ?? [];
        var damaged = files.Where(file => !Read(file, copy.GetValueOrDefault(file.path) as Document)).ToList();
        if (damaged.Count == 0) return FileDamage.None;
        if (damaged.Exists(file => copy.ContainsKey(file.path))) Restore([.. files.Where(file => copy.ContainsKey(file.path))], copy);
        return damaged.TrueForAll(file => copy.ContainsKey(file.path)) ? FileDamage.Restored : FileDamage.Lost;
    }

    /// <summary>Whether a collection had items and has none now. The backup must then be renewed at once, or the empty file would count as damaged.</summary>
    internal static bool IsEmptied(Document? before, Document after) => Items(before) is [_, ..] && Items(after) is [];

    /// <summary>Reads a file. Returns false if it is damaged, or missing although the backup contains it.</summary>
    static bool Read(FileSettings file, Document? copy)
    {
        if (!file.Exists) return copy == null;
        file.Dictionary = DataFolder.Current.ReadObject(file.path, read => IsValid(read, copy));
        return file.Dictionary != null;
    }

    static void Restore(List<FileSettings> files, Document copy)
    {
        Log.Warning($"All saved files go back to '{FileName}'");
        foreach (var file in files) file.Dictionary = (Document?)copy[file.path];
        SaveNotice.TrySave(() => DataFolder.Current.WriteAll(files.ToDictionary(file => file.path, file => Json.Write(file.Dictionary))));
    }

    /// <summary>Whether a file's content is plausible. Compared with the backup, because some games save in a format of their own.</summary>
    static bool IsValid(Document read, Document? copy) =>
        copy == null ? IsCollection(read)
        : IsCollection(copy) ? IsCollection(read) && !IsEmptied(copy, read) && IsOfSameKinds(read, copy)
        : copy.Keys.Any(read.ContainsKey) && Fits(read, copy);

    /// <summary>Whether the content is a list of items that all have an id.</summary>
    static bool IsCollection(Document read) => Items(read)?.TrueForAll(item => item is Document fields && fields.ContainsKey("id")) == true;

    /// <summary>Whether all values have the same types as in the backup. A text in place of an amount would otherwise be read as 0.</summary>
    static bool IsOfSameKinds(Document read, Document copy)
    {
        var samples = Items(copy)!.Cast<Document>().ToLookup(item => item.GetValueOrDefault("refId"));
        return Fits(read, copy) && Items(read)!.Cast<Document>().All(item => samples[item.GetValueOrDefault("refId")].Take(1).All(sample => Fits(item, sample)));
    }

    /// <summary>Whether all values that both dictionaries contain have the same type.</summary>
    static bool Fits(Document fields, Document sample) =>
        fields.All(field => field.Value == null || sample.GetValueOrDefault(field.Key) is not { } other || other.GetType() == field.Value.GetType());

    static List<object?>? Items(Document? collection) => collection?.GetValueOrDefault("items") as List<object?>;
}
