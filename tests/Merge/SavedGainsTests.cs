namespace Merge.Tests;

public class SavedGainsTests
{
    [Fact]
    public void GainsAndPurchasesAreSavedOnceHoweverTheGameEnds()
    {
        using var game = new MergeGame(hasScreen: true);
        MergeGame.Enter();
        game.Place(5, 7, 12);
        game.Gold.Set(1e9);
        game.Gems.Set(1000);
        game.GoToStep(long.MaxValue);
        game.BearsEachEnding(() => Request(Page.Shop));
    }
}
