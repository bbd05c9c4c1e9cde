namespace Departments.Tests;

public class ContentTests
{
    [Fact]
    public void EveryContentFileLoadsWithoutErrors() => Assert.Empty(ContentFiles.ErrorsIn("departments"));

    [Fact]
    public void SavedFilesAreReadAndWrittenBackUnchanged() => Assert.Empty(SavedFiles.ChangedIn("departments"));

    [Fact]
    public void ARemovedContentRecordLosesOnlyItsOwnSavedItem() => Assert.Empty(SavedFiles.FaultsWithoutARecord("departments"));
}
