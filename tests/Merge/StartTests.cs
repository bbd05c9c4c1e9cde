namespace Merge.Tests;

public sealed class StartTests : IDisposable
{
    readonly MergeGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ANewPlayerFindsAnEmptyHarbour()
    {
        Assert.Equal([0, 0, 0, 0], game.Cells);
        Assert.Equal((2, 100), (game.Board.Spawns, game.Gold.Value));
        Assert.Equal(51, game.Units.Items.Count);
        Assert.Empty(game.Errors);
    }
}
