namespace Merge.Tests;

public class ContentTests
{
    [Fact]
    public void EveryContentFileLoadsWithoutErrors() => Assert.Empty(ContentFiles.ErrorsIn("merge"));

    [Fact]
    public void EveryPageSuitsEveryWindowAndLanguage() => Assert.Empty(PageCheck.FaultsIn("merge"));

    [Fact]
    public void SavedFilesAreReadAndWrittenBackUnchanged() => Assert.Empty(SavedFiles.ChangedIn("merge"));

    [Fact]
    public void ARemovedContentRecordLosesOnlyItsOwnSavedItem() => Assert.Empty(SavedFiles.FaultsWithoutARecord("merge"));

    [Fact]
    public void EveryGallerySceneOpensWithoutErrors() => Assert.Empty(ContentFiles.ErrorsInGallery("merge"));
}
