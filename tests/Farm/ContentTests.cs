namespace Farm.Tests;

public class ContentTests
{
    [Fact]
    public void EveryContentFileLoadsWithoutErrors() => Assert.Empty(ContentFiles.ErrorsIn("farm"));

    [Fact]
    public void EveryPageSuitsEveryWindowAndLanguage() => Assert.Empty(PageCheck.FaultsIn("farm"));

    [Fact]
    public void SavedFilesAreReadAndWrittenBackUnchanged() => Assert.Empty(SavedFiles.ChangedIn("farm"));

    [Fact]
    public void ARemovedContentRecordLosesOnlyItsOwnSavedItem() => Assert.Empty(SavedFiles.FaultsWithoutARecord("farm"));

    [Fact]
    public void EveryGallerySceneOpensWithoutErrors() => Assert.Empty(ContentFiles.ErrorsInGallery("farm"));

    [Fact]
    public void TheFirstStartAndARestartLogNoErrors()
    {
        using var game = new FarmGame();
        Assert.Empty(game.Errors);
        game.Plant(0, seeds: 12, automated: true);
        game.Return(hours: 1);
        Assert.Empty(game.Complaints);
        Assert.Equal((12, true), (game.Plot(0).SeedsCount, game.Plot(0).Automation));
    }
}
