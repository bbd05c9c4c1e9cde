namespace Crowd.Tests;

public class ContentTests
{
    [Fact]
    public void EveryFileCanBeRead() => Assert.Empty(ContentFiles.ErrorsIn("crowd"));

    [Fact]
    public void AMatchIsPlayedAndLeftWithoutAComplaint()
    {
        using var game = new CrowdGame();
        var mine = game.StartMatch();
        foreach (var key in new[] { Key.W, Key.A, Key.S, Key.D }) Play.Hold(key, seconds: 2);

        Assert.Equal(10, game.Manager.GetPlayers().Count);
        Assert.True(mine.Count > 6);
        game.Return();
        Assert.Empty(game.Complaints);
    }
}
