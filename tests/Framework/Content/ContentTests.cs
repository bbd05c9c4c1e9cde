namespace Framework.Tests.Content;

public class ContentTests
{
    [Fact]
    public void EveryFileCanBeRead() => Assert.Empty(ContentFiles.ErrorsIn("common"));
}
