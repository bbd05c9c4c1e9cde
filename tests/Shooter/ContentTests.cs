namespace Shooter.Tests;

public class ContentTests
{
    [Fact]
    public void EveryFileCanBeRead() => Assert.Empty(ContentFiles.ErrorsIn("shooter"));

    [Fact]
    public void SavedFilesAreReadAndWrittenWithoutChanges() => Assert.Empty(SavedFiles.ChangedIn("shooter"));

    [Fact]
    public void ASaveThatNamesARemovedRecordStillLoads() => Assert.Empty(SavedFiles.FaultsWithoutARecord("shooter"));
}
