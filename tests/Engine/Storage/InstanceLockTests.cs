namespace Engine.Tests;

public class InstanceLockTests
{
    [Fact]
    public void OnlyOneProgramAtATimeCanLockAFolder()
    {
        using var folder = new TemporaryFolder();
        using (var first = InstanceLock.TryTake(folder.Path))
        {
            Assert.NotNull(first);
            Assert.Null(InstanceLock.TryTake(folder.Path));
        }
        using var next = InstanceLock.TryTake(folder.Path);
        Assert.NotNull(next);
    }
}
