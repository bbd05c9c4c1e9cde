namespace Framework.Tests;

public class ContentTests
{
    [Fact]
    public void EveryFileCanBeRead() => Assert.Empty(ContentFiles.ErrorsIn("common"));

    /// <summary>Windows and macOS would make one file or folder of the two, and what it holds could not be found.</summary>
    [Fact]
    public void NoTwoNamesDifferOnlyInCase() => Assert.Empty(
        Directory.GetFileSystemEntries(ContentFolder.FullPath, "*", SearchOption.AllDirectories)
            .CountBy(path => path, StringComparer.OrdinalIgnoreCase)
            .Where(name => name.Value > 1)
            .Select(name => name.Key));
}
