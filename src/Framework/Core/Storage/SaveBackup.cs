using Document = System.Collections.Generic.Dictionary<string, object?>;

namespace Vrex;

/// <summary>
/// A recent copy of the files of all collections, in one file. They only make sense together: when one of them is
/// damaged all go back, so that nothing is paid for and gone, or given twice.
/// </summary>
static class SaveBackup
{
    internal const string FileName = "copy.json";

    /// <summary>The copy of these files as they were last read or written.</summary>
    internal static string Serialize(IEnumerable<FileSettings> files) =>
        Json.Write(files.Where(file => file.Dictionary != null).ToDictionary(file => file.path, object? (file) => file.Dictionary));

    /// <summary>Reads all files, and goes back to the copy if one of them is damaged or has gone.</summary>
    internal static FileDamage LoadOrRestore(IReadOnlyList<FileSettings> files)
    {
        // Whoever removes all files wants to begin anew.
        if (!files.Any(file => file.Exists)) return FileDamage.None;
        var copy = DataFolder.Current.ReadObject(FileName, all => all.Values.All(file => file is Document)) ?? [];
        var damaged = files.Where(file => !Read(file, copy.GetValueOrDefault(file.path) as Document)).ToList();
        if (damaged.Count == 0) return FileDamage.None;
        if (damaged.Exists(file => copy.ContainsKey(file.path))) Restore([.. files.Where(file => copy.ContainsKey(file.path))], copy);
        return damaged.TrueForAll(file => copy.ContainsKey(file.path)) ? FileDamage.Restored : FileDamage.Lost;
    }

    /// <summary>A file without items counts as damaged while its copy has some, so the copy has to follow at once.</summary>
    internal static bool IsEmptied(Document? before, Document after) => Items(before) is [_, ..] && Items(after) is [];

    /// <summary>False if the file is damaged. One that was never there is not.</summary>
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

    /// <summary>Where a game saves a form of its own, only the copy knows what it looks like.</summary>
    static bool IsValid(Document read, Document? copy) =>
        copy == null ? IsCollection(read)
        : IsCollection(copy) ? IsCollection(read) && !IsEmptied(copy, read) && IsOfSameKinds(read, copy)
        : copy.Keys.Any(read.ContainsKey) && Fits(read, copy);

    static bool IsCollection(Document read) => Items(read)?.TrueForAll(item => item is Document fields && fields.ContainsKey("id")) == true;

    /// <summary>A text in the place of an amount would be read as nothing.</summary>
    static bool IsOfSameKinds(Document read, Document copy)
    {
        var samples = Items(copy)!.Cast<Document>().ToLookup(item => item.GetValueOrDefault("refId"));
        return Fits(read, copy) && Items(read)!.Cast<Document>().All(item => samples[item.GetValueOrDefault("refId")].Take(1).All(sample => Fits(item, sample)));
    }

    static bool Fits(Document fields, Document sample) =>
        fields.All(field => field.Value == null || sample.GetValueOrDefault(field.Key) is not { } other || other.GetType() == field.Value.GetType());

    static List<object?>? Items(Document? collection) => collection?.GetValueOrDefault("items") as List<object?>;
}
