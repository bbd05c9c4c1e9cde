using System.Reflection;
using Framework.Tests.Content;

namespace Merge.Tests;

public class ContentTests
{
    [Fact]
    public void EveryFileCanBeRead()
    {
        Assembly.Load("Merge");
        Assert.Empty(ContentFiles.ErrorsIn("merge"));
    }
}
