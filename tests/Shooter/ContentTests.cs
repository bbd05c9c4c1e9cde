namespace Shooter.Tests;

public class ContentTests
{
    [Fact]
    public void EveryContentFileLoadsWithoutErrors() => Assert.Empty(ContentFiles.ErrorsIn("shooter"));

    [Fact]
    public void EveryPageSuitsEveryWindowAndLanguage() => Assert.Empty(PageCheck.FaultsIn("shooter", "scenes/lobby"));

    [Fact]
    public void SavedFilesAreReadAndWrittenBackUnchanged() => Assert.Empty(SavedFiles.ChangedIn("shooter"));

    [Fact]
    public void ARemovedContentRecordLosesOnlyItsOwnSavedItem() => Assert.Empty(SavedFiles.FaultsWithoutARecord("shooter"));
}
