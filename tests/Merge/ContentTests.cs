namespace Merge.Tests;

public class ContentTests
{
    [Fact]
    public void EveryFileCanBeRead() => Assert.Empty(ContentFiles.ErrorsIn("merge"));

    [Fact]
    public void SavesOfTodayStayReadableToTheLetter() => Assert.Empty(SavedFiles.ChangedIn("merge"));

    [Fact]
    public void ARecordThatHasGoneCostsTheThingAlone() => Assert.Empty(SavedFiles.FaultsWithoutARecord("merge"));

    [Fact]
    public void TheGalleryOpens() => Assert.Empty(ContentFiles.ErrorsInGallery("merge"));
}
