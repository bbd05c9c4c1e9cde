namespace Engine;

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
