namespace Framework.Tests;

public class ContentTests
{
    [Fact]
    public void EveryCommonContentFileLoadsWithoutErrors() => Assert.Empty(ContentFiles.ErrorsIn("common"));

    /// <summary>Windows and macOS treat such names as equal, so one of the two files would be lost.</summary>
    [Fact]
    public void NoTwoContentFilesDifferOnlyInUpperAndLowerCase() => Assert.Empty(
        Directory.GetFileSystemEntries(ContentFolder.FullPath, "*", SearchOption.AllDirectories)
            .CountBy(path => path, StringComparer.OrdinalIgnoreCase)
            .Where(name => name.Value > 1)
            .Select(name => name.Key));
}
