namespace Engine;

/// <summary>
/// Replaces several files of a folder as one step. The new texts are first written to files
/// beside the old ones, then a list of them is written. From then on the set counts as
/// saved: after a crash, <see cref="Recover"/> finds the list and finishes the renaming.
/// </summary>
sealed class AtomicFileSet(string folder)
{
    const string Part = ".part";

    readonly string list = Path.Combine(folder, "saved.list");

    /// <summary>Called after each change on the disk, on any thread, so that tests can interrupt the writing there.</summary>
    internal Action Changed { get; init; } = () => { };

    /// <summary>Replaces all files whose text has changed.</summary>
    /// <param name="texts">The new text of each file, by its name in the folder.</param>
    public void Write(IReadOnlyDictionary<string, string> texts)
    {
        Recover();
        // Reading a file takes a hundredth of the time of writing it, and most saved files have not changed.
        var changes = texts.Where(text => AtomicFile.Read(Path.Combine(folder, text.Key)) != text.Value).ToList();
        if (changes.Count > 1) WriteTogether(changes);
        else if (changes is [var (name, text)]) WriteAlone(name, text);
    }

    /// <summary>Finishes a set whose writing was interrupted after its list was written. Parts without a list are ignored.</summary>
    public void Recover()
    {
        if (AtomicFile.Read(list) is not { } names) return;
        foreach (var name in names.Split('\n')) Replace(Path.Combine(folder, name));
        FileRetry.Run(() => File.Delete(list));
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

    /// <summary>Writes the new texts beside the old files, in parallel: the disk stores many files in nearly the time of one.</summary>
    void WriteParts(IEnumerable<KeyValuePair<string, string>> texts) =>
        Task.WhenAll(texts.Select(file => Task.Run(() =>
        {
            AtomicFile.WriteToDisk(Path.Combine(folder, file.Key) + Part, file.Value);
            Changed();
        }))).GetAwaiter().GetResult();

    /// <summary>Renames the new version of a file, if there is one, to the file's own name.</summary>
    void Replace(string path)
    {
        if (!File.Exists(path + Part)) return;
        AtomicFile.Move(path + Part, path);
        Changed();
    }
}
