using System.IO.Compression;

namespace Engine;

/// <summary>A source of content files: a folder or a zip package.</summary>
public interface IContentRoot
{
    /// <summary>Paths of all files relative to the root, with forward slashes, always in the same order.</summary>
    IReadOnlyCollection<string> Files { get; }

    /// <summary>Opens a file by its path relative to the root.</summary>
    Stream Open(string file);

    /// <summary>Returns the name of a file for log lines.</summary>
    string Describe(string file);
}

/// <summary>A folder with content files.</summary>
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
/// A zip package with content files. Nothing is unpacked to the disk. A package is
/// refused if a file name leads out of it, or if it is larger than any game needs.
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
        archive = FileRetry.Run(() => ZipFile.OpenRead(file));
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

    /// <summary>Unpacks a file to memory, since loaders may need to move back and forth in the stream.</summary>
    public Stream Open(string file)
    {
        var bytes = new byte[entries[file].Length];
        using (var packed = entries[file].Open()) packed.ReadExactly(bytes);
        return new MemoryStream(bytes);
    }

    /// <summary>Lists the package's files, and throws an exception if the package is refused.</summary>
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

    /// <summary>Whether a file name would lead out of the folder into which it is unpacked.</summary>
    static bool LeadsOut(string entry) => entry.StartsWith('/') || entry.Contains(':') || entry.Split('/', '\\').Contains("..");
}
