using System.Text.RegularExpressions;

namespace Merge.Tests;

/// <summary>Tests the start of the game with damaged saved files.</summary>
public sealed class DamagedSavesTests : IDisposable
{
    readonly MergeGame game = new();

    public DamagedSavesTests()
    {
        game.Tutorial.Complete();
        game.Resource("experience").Increment(MonoBehaviourBase.RankSystem!.GetRank(14)!.Cost);
        game.Gems.Set(1212);
        game.Place(5, 7, 12);
        game.Cell(0).SetState(UnitState.Busy);
        game.Return();
    }

    IEnumerable<string> SavedFiles => Scene.FindComponent<Files>()!.settings.Where(file => file.type == FileType.None).Select(file => Path.Combine(game.Folder, file.path));
    string Progress => $"{game.Gems.Value} gems, {game.Board.Spawns} lanes, {string.Join(' ', game.Cells)}, {game.Tutorial.IsCompleted}";

    public void Dispose() => game.Dispose();

    /// <summary>Changes the text of a saved file after the game has written everything.</summary>
    void ChangeFile(string file, Func<string, string> change)
    {
        game.Save();
        File.WriteAllText(file, change(File.ReadAllText(file)));
    }

    [Fact]
    public void ATruncatedSavedFileLosesNoProgressAndIsReported()
    {
        var before = Progress;
        foreach (var file in SavedFiles.ToList())
        {
            ChangeFile(file, text => text[..^5]);
            game.Crash();
            Assert.Equal(before, Progress);
            Assert.Single(Scene.FindComponents<SaveNotice>());
        }
    }

    [Fact]
    public void GemsSavedAsAnIntegerAreRestoredAndReported()
    {
        var file = Path.Combine(game.Folder, "resources.json");
        ChangeFile(file, text => text.Replace("1212.0", "123"));
        game.Crash();
        Assert.Equal(1212, game.Gems.Value);
        Assert.Single(Scene.FindComponents<SaveNotice>());
    }

    [Fact]
    public void AnUnknownShipIsRemovedFromTheBoardWithAWarning()
    {
        var file = Path.Combine(game.Folder, "slots.json");
        ChangeFile(file, text => text.Replace($"\"{game.Cell(1).UnitId}\"", "\"units.ghost\""));
        game.Crash();
        Assert.Equal([5, 0, 12], game.Cells.Take(3));
        Assert.True(game.Cell(1).IsEmpty);
        Assert.Contains("units.ghost", Assert.Single(game.Lines, line => line.Level != LogLevel.Info).Text);
    }

    [Theory]
    [InlineData("2000000000")]
    [InlineData("-2000000000")]
    public void TheGameStillRunsWithAbsurdNumbersInAllSavedFiles(string absurd)
    {
        foreach (var file in SavedFiles) ChangeFile(file, text => Regex.Replace(text, """(?<=": )-?\d+(?=[.,\n])""", absurd));
        game.HasScreen = true;
        game.Crash();
        MergeGame.Wait(2);
        foreach (var page in new[] { Page.Base, Page.Shop, Page.Quests, Page.Career, Page.Tournament, Page.Roulette, Page.SpeedBoost, Page.TycoonBooster })
        {
            MainPageScene.Open(page);
            MergeGame.Wait(1);
        }
        Assert.InRange(game.Board.Spawns, 1, 20);
        Assert.InRange(game.Gems.Value, 0, double.MaxValue);
        Assert.All(game.Errors.Distinct(), Assert.Fail);
    }
}
