namespace Merge.Tests;

public class ContentTests
{
    [Fact]
    public void EveryFileCanBeRead() => Assert.Empty(ContentFiles.ErrorsIn("merge"));
}
