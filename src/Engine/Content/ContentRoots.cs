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
/// is refused as a whole.
/// </summary>
public sealed class PackageRoot : IContentRoot, IDisposable
{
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
        var memory = new MemoryStream();
        using (var packed = entries[file].Open()) packed.CopyTo(memory);
        memory.Position = 0;
        return memory;
    }

    void Index()
    {
        foreach (var entry in archive.Entries)
            if (LeadsOut(entry.FullName)) throw new InvalidDataException($"The name \"{entry}\" leads out of the package.");
            else if (!entry.FullName.EndsWith('/')) entries[entry.FullName] = entry;
    }

    static bool LeadsOut(string entry) => entry.StartsWith('/') || entry.Contains(':') || entry.Split('/', '\\').Contains("..");
}
