using System.Reflection;
using Framework.Tests.Content;

namespace Merge.Tests;

public class ContentTests
{
    [Fact]
    public void EveryFileCanBeRead()
    {
        System.Runtime.CompilerServices.RuntimeHelpers.RunClassConstructor(typeof(ProfileMergeGames).TypeHandle);
        Assert.Empty(ContentFiles.ErrorsIn("merge"));
    }
}
