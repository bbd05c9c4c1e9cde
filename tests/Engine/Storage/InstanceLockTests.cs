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

            // A game that is about to end, or a virus scanner.
            using var timer = new Timer(_ => first.Dispose(), null, 200, Timeout.Infinite);
            using var next = InstanceLock.TryTake(folder.Path);
            Assert.NotNull(next);
        }
    }
}
