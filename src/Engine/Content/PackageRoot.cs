using System.IO.Compression;

namespace Engine;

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
