using System.IO.Compression;

namespace Engine;

/// <summary>A place that holds content files: a folder, or a package with the same files inside.</summary>
public interface IContentRoot
{
    /// <summary>The paths of all files, with forward slashes, in a stable order.</summary>
    IReadOnlyCollection<string> Files { get; }

    Stream Open(string file);

    /// <summary>How log lines call a file of this root.</summary>
    string Describe(string file);
}

/// <summary>Content files in a folder.</summary>
public sealed class FolderRoot(string folder) : IContentRoot
{
    readonly SortedSet<string> files = new(
        Directory.Exists(folder)
            ? Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/'))
            : [],
        StringComparer.Ordinal);

    public IReadOnlyCollection<string> Files => files;
    public Stream Open(string file) => File.OpenRead(Path.Combine(folder, file));
    public string Describe(string file) => $"{Path.GetFileName(Path.GetFullPath(folder))}/{file}";
}

/// <summary>
/// Content files in a zip archive. Nothing is ever unpacked to the disk; still, an archive with a name that leads out of it
/// is refused as a whole, and so is one that holds more than any game needs.
/// </summary>
public sealed class PackageRoot : IContentRoot, IDisposable
{
    const int MostFiles = 2000;
    const long LargestFile = 16 << 20, LargestSize = 100 << 20;

    readonly ZipArchive archive;
    readonly string name;
    readonly SortedDictionary<string, ZipArchiveEntry> entries = new(StringComparer.Ordinal);

    public PackageRoot(string file)
    {
        name = Path.GetFileName(file);
        archive = ZipFile.OpenRead(file);
        try { Index(); }
        catch
        {
            Dispose();
            throw;
        }
    }

    public IReadOnlyCollection<string> Files => entries.Keys;
    public string Describe(string file) => $"{name}/{file}";
    public void Dispose() => archive.Dispose();

    /// <summary>In memory, since readers may jump about and the archive can't.</summary>
    public Stream Open(string file)
    {
        var bytes = new byte[entries[file].Length];
        using (var packed = entries[file].Open()) packed.ReadExactly(bytes);
        return new MemoryStream(bytes);
    }

    void Index()
    {
        if (archive.Entries.Count > MostFiles) throw new InvalidDataException($"It holds {archive.Entries.Count} files, and {MostFiles} are the most.");
        var size = 0L;
        foreach (var entry in archive.Entries)
        {
            if (LeadsOut(entry.FullName)) throw new InvalidDataException($"The name \"{entry}\" leads out of the package.");
            if (entry.Length > LargestFile) throw new InvalidDataException($"\"{entry}\" unpacks to more than {LargestFile >> 20} MB.");
            size += entry.Length;
            if (size > LargestSize) throw new InvalidDataException($"It unpacks to more than {LargestSize >> 20} MB.");
            if (!entry.FullName.EndsWith('/')) entries[entry.FullName] = entry;
        }
    }

    static bool LeadsOut(string entry) => entry.StartsWith('/') || entry.Contains(':') || entry.Split('/', '\\').Contains("..");
}
