namespace Hero.Tests;

public class ContentTests
{
    [Fact]
    public void EveryContentFileLoadsWithoutErrors() => Assert.Empty(ContentFiles.ErrorsIn("hero"));

    [Fact]
    public void EveryPageSuitsEveryWindowAndLanguage() => Assert.Empty(PageCheck.FaultsIn("hero"));

    [Fact]
    public void SavedFilesAreReadAndWrittenBackUnchanged() => Assert.Empty(SavedFiles.ChangedIn("hero"));

    [Fact]
    public void ARemovedContentRecordLosesOnlyItsOwnSavedItem() => Assert.Empty(SavedFiles.FaultsWithoutARecord("hero"));

    [Fact]
    public void EveryGallerySceneOpensWithoutErrors() => Assert.Empty(ContentFiles.ErrorsInGallery("hero"));

    [Fact]
    public void TheFirstStartAndARestartAfterACrashLogNoErrors()
    {
        using var game = new HeroGame();
        game.Rescue();
        Assert.Empty(game.Complaints);
        game.Crash();
        Assert.Empty(game.Complaints);
        Assert.Equal((1, 1, Page.Base), (Stages.CurrentStage, game.Stars.Value, CurrentPage));
    }
}
