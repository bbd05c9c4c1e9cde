using static Traffic.Tests.TrafficGame;

namespace Traffic.Tests;

public class ContentTests
{
    [Fact]
    public void EveryContentFileLoadsWithoutErrors() => Assert.Empty(ContentFiles.ErrorsIn("traffic"));

    [Fact]
    public void EveryPageSuitsEveryWindowAndLanguage() => Assert.Empty(PageCheck.FaultsIn("traffic"));

    [Fact]
    public void SavedFilesAreReadAndWrittenBackUnchanged() => Assert.Empty(SavedFiles.ChangedIn("traffic"));

    [Fact]
    public void ARemovedContentRecordLosesOnlyItsOwnSavedItem() => Assert.Empty(SavedFiles.FaultsWithoutARecord("traffic"));

    [Fact]
    public void EveryPageIsTranslatedWhenTheLanguageChanges()
    {
        using var game = new TrafficGame();
        Assert.Empty(Languages.LabelsLeftBehind(() =>
        {
            Tap(Menu + "Left/Garage");
            Play.Strike(Key.Escape);
            DriveAlone(0.6f);
            Bump();
            Play.Strike(Key.Escape);
            Play.Wait(0.2);
            DriveAlone();
        }));
    }

    [Fact]
    public void AMissingLevelIsReportedAndDoesNotBlockTheNext()
    {
        using var game = new TrafficGame();
        ((ReferenceLevel)Levels.CurrentLevel!.Reference!).Prefab = "nowhere";
        GoToLevel(1);
        Levels.Current = 0;
        Controller.PrepareToStartGame();
        Play.Wait(0.2);
        Play.Strike(Key.Space);
        Assert.Equal(Page.Base, CurrentPage);
        Assert.Contains(game.Errors, error => error.Contains("Prefab of levels.0 is NULL: nowhere"));
        GoToLevel(2);
        Play.Strike(Key.Space);
        Assert.Equal(Page.GameMode, CurrentPage);
    }
}
