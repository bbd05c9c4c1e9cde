/*
 * Hands the name "rescue" to shared checkers. Each returns the faults it found, so an empty
 * collection means success.
 */
namespace Rescue.Tests;

public class ContentTests
{
    [Fact]
    public void EveryContentFileLoadsWithoutErrors() => Assert.Empty(ContentFiles.ErrorsIn("rescue"));

    [Fact]
    public void EveryPageSuitsEveryWindowAndLanguage() => Assert.Empty(PageCheck.FaultsIn("rescue"));

    [Fact]
    public void SavedFilesAreReadAndWrittenBackUnchanged() => Assert.Empty(SavedFiles.ChangedIn("rescue"));

    [Fact]
    public void ARemovedContentRecordLosesOnlyItsOwnSavedItem() => Assert.Empty(SavedFiles.FaultsWithoutARecord("rescue"));
}
