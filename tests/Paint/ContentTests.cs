/*
 * Hands the name "paint" to shared checkers. Each returns what it found wrong, so an empty
 * collection means success and a failure prints the findings.
 */
namespace Paint.Tests;

public class ContentTests
{
    [Fact]
    public void EveryContentFileLoadsWithoutErrors() => Assert.Empty(ContentFiles.ErrorsIn("paint"));

    [Fact]
    public void EveryPageSuitsEveryWindowAndLanguage() => Assert.Empty(PageCheck.FaultsIn("paint"));

    [Fact]
    public void SavedFilesAreReadAndWrittenBackUnchanged() => Assert.Empty(SavedFiles.ChangedIn("paint"));

    [Fact]
    public void ARemovedContentRecordLosesOnlyItsOwnSavedItem() => Assert.Empty(SavedFiles.FaultsWithoutARecord("paint"));
}
