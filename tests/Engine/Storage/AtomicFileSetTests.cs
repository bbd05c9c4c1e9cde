namespace Engine.Tests;

public class AtomicFileSetTests
{
    static readonly Dictionary<string, string> before = new() { ["a"] = "1", ["b"] = "1", ["deep/c"] = "1" };
    static readonly Dictionary<string, string> after = new() { ["a"] = "2", ["b"] = "2", ["deep/c"] = "2" };

    [Fact]
    public void StoppingWhileASetIsWrittenLeavesEitherAllOldOrAllNewFiles()
    {
        var outcomes = new List<string>();
        for (var changes = 1; outcomes.LastOrDefault() != "finished"; changes++)
        {
            using var folder = new TemporaryFolder();
            new AtomicFileSet(folder.Path).Write(before);
            var finished = TryAfter(changes, folder, files => files.Write(after));

            // The next start may be interrupted, too.
            TryAfter(1, folder, files => files.Recover());
            new AtomicFileSet(folder.Path).Recover();

            var texts = after.Keys.Select(name => File.ReadAllText(Path.Combine(folder.Path, name))).Distinct();
            outcomes.Add(finished ? "finished" : Assert.Single(texts));
        }
        Assert.Equal(["1", "1", "1", "1", "2", "2", "2", "2", "2", "finished"], outcomes);
    }

    [Fact]
    public void FilesOfAnUnfinishedSetAreNotRestoredByTheNextOne()
    {
        using var folder = new TemporaryFolder();
        TryAfter(4, folder, files => files.Write(before));
        new AtomicFileSet(folder.Path).Write(new Dictionary<string, string> { ["a"] = "3" });
        Assert.Equal("3", File.ReadAllText(Path.Combine(folder.Path, "a")));
        Assert.False(File.Exists(Path.Combine(folder.Path, "b")));
    }

    [Fact]
    public void OnlyChangedFilesAreWritten()
    {
        using var folder = new TemporaryFolder();
        new AtomicFileSet(folder.Path).Write(before);
        Assert.True(TryAfter(1, folder, files => files.Write(before)));
        new AtomicFileSet(folder.Path).Write(new Dictionary<string, string>(before) { ["b"] = "2" });
        Assert.Equal("2", File.ReadAllText(Path.Combine(folder.Path, "b")));
    }

    /// <summary>Runs an action that is stopped after this many changes to the disk. Returns whether it was finished before.</summary>
    static bool TryAfter(int changes, TemporaryFolder folder, Action<AtomicFileSet> action)
    {
        try
        {
            action(new AtomicFileSet(folder.Path) { Changed = () => { if (Interlocked.Decrement(ref changes) <= 0) throw new Stop(); } });
            return true;
        }
        catch (Stop)
        {
            return false;
        }
    }

    sealed class Stop : Exception;
}
