namespace Engine;

/// <summary>
/// Replaces several files of one folder in one step. The new texts are written beside the old files; then a list of
/// them appears, and from there on the set counts as saved: whoever finds the list finishes the renaming.
/// </summary>
sealed class AtomicFileSet(string folder)
{
    const string Part = ".part";

    readonly string list = Path.Combine(folder, "saved.list");

    /// <summary>Called after each change on the disk, on whatever thread made it, so that a test can stop there.</summary>
    internal Action Changed { get; init; } = () => { };

    public void Write(IReadOnlyDictionary<string, string> texts)
    {
        Recover();
        // Reading a file takes a hundredth of flushing it, and most that is saved again has not changed.
        var changes = texts.Where(text => AtomicFile.Read(Path.Combine(folder, text.Key)) != text.Value).ToList();
        if (changes.Count > 1) WriteTogether(changes);
        else if (changes is [var (name, text)]) WriteAlone(name, text);
    }

    /// <summary>Finishes a set that was interrupted after its list appeared. Parts without a list are never looked at.</summary>
    public void Recover()
    {
        if (AtomicFile.Read(list) is not { } names) return;
        foreach (var name in names.Split('\n')) Replace(Path.Combine(folder, name));
        File.Delete(list);
        Changed();
    }

    void WriteAlone(string name, string text)
    {
        AtomicFile.Write(Path.Combine(folder, name), text);
        Changed();
    }

    void WriteTogether(List<KeyValuePair<string, string>> changes)
    {
        WriteParts(changes.Append(new(list, string.Join('\n', changes.Select(change => change.Key)))));
        Replace(list);
        Recover();
    }

    /// <summary>Side by side, since the disk flushes many files in nearly the time of one.</summary>
    void WriteParts(IEnumerable<KeyValuePair<string, string>> texts) =>
        Task.WhenAll(texts.Select(file => Task.Run(() =>
        {
            AtomicFile.WriteToDisk(Path.Combine(folder, file.Key) + Part, file.Value);
            Changed();
        }))).GetAwaiter().GetResult();

    void Replace(string path)
    {
        if (!File.Exists(path + Part)) return;
        File.Move(path + Part, path, overwrite: true);
        Changed();
    }
}
