namespace Engine.Tests;

public sealed class FileQueueTests : IDisposable
{
    readonly TemporaryFolder temporary = new();
    readonly ManualResetEventSlim disk = new();
    DataFolder folder = null!;

    public void Dispose() => temporary.Dispose();

    [Fact]
    public void FilesWaitingToBeWrittenCanAlreadyBeRead()
    {
        Open(changed: disk.Wait);
        folder.Write("a", "1");
        folder.Write("a", "2");
        folder.WriteWithBackup("b", "3");
        Assert.Equal(("2", "3"), (folder.Read("a"), folder.Read("b")));
        Assert.False(File.Exists(folder.PathOf("b")));

        disk.Set();
        folder.Flush();
        Assert.Equal(("2", "3"), (File.ReadAllText(folder.PathOf("a")), File.ReadAllText(folder.PathOf("b"))));
    }

    [Fact]
    public void AFailedWriteIsReportedOnceAndRepeatedWithTheNextOne()
    {
        Open(changed: () => { });
        Directory.CreateDirectory(folder.PathOf("a.tmp"));
        folder.Write("a", "1");
        folder.Flush();
        Assert.NotNull(folder.TakeWriteError());
        Assert.Null(folder.TakeWriteError());

        Directory.Delete(folder.PathOf("a.tmp"));
        folder.Write("b", "2");
        folder.Flush();
        Assert.Equal(("1", "2"), (File.ReadAllText(folder.PathOf("a")), File.ReadAllText(folder.PathOf("b"))));
        Assert.Null(folder.TakeWriteError());
    }

    void Open(Action changed) => folder = new(temporary.Path, changed, inBackground: true);
}
