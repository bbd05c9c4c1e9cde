namespace Merge.Tests;

public class HasteTests
{
    [Fact]
    public void TwoButtonsPressedAtOnceBreakNothing()
    {
        using var game = new MergeGame(hasScreen: true);
        MergeGame.Enter();
        game.Place(5, 7, 12);
        game.Gold.Set(1e9);
        game.PressInHaste();
    }
}
