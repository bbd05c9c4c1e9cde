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
