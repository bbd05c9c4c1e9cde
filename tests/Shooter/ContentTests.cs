namespace Shooter.Tests;

public class ContentTests
{
    [Fact]
    public void EveryFileCanBeRead() => Assert.Empty(ContentFiles.ErrorsIn("shooter"));
}
