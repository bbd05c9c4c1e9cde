namespace Crowd.Tests;

public class ContentTests
{
    [Fact]
    public void EveryContentFileLoadsWithoutErrors() => Assert.Empty(ContentFiles.ErrorsIn("crowd"));

    [Fact]
    public void EveryPageSuitsEveryWindowAndLanguage() => Assert.Empty(PageCheck.FaultsIn("crowd"));

    [Fact]
    public void SavedFilesAreReadAndWrittenBackUnchanged() => Assert.Empty(SavedFiles.ChangedIn("crowd"));

    [Fact]
    public void ARemovedContentRecordLosesOnlyItsOwnSavedItem() => Assert.Empty(SavedFiles.FaultsWithoutARecord("crowd"));

    [Fact]
    public void TheBonusesLoaderCreatesWorkingPickUpsWithoutSavedData()
    {
        using var saves = new TemporaryFolder();
        using var play = new Play();
        Resources.Mount(new FolderRoot(Path.Combine(ContentFolder.FullPath, "../tests/Crowd/gallery")));
        ContentFolder.Mount("crowd");
        DataFolder.Current = new DataFolder(saves.Path);
        Play.Open("bonuses");
        Play.Wait(1);
        Play.Tap("UI/Lay");
        Play.Wait(0.5);
        Assert.Equal(6, Scene.FindComponents<PickUpBonus>().Count);

        Play.Hold(Key.W, seconds: 1.5);

        Assert.Equal(5, Scene.FindComponents<PickUpBonus>().Count);
        Assert.InRange(Play.Find("Yard/Player").Get<PController>()!.Speed, 7, 10);
        Assert.DoesNotContain(play.Lines, line => line.Level != LogLevel.Info);
    }

    [Fact]
    public void PlayingAndLeavingAMatchLogsNoErrorsOrWarnings()
    {
        using var game = new CrowdGame();
        var mine = game.StartMatch();
        foreach (var key in new[] { Key.W, Key.A, Key.S, Key.D }) Play.Hold(key, seconds: 2);

        Assert.Equal(10, game.Manager.GetPlayers().Count);
        Assert.InRange(mine.Count, 7, int.MaxValue);
        game.Return();
        Assert.Empty(game.Complaints);
    }
}
