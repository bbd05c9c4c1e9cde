namespace Farm.Tests;

public class SavedGainsTests
{
    [Fact]
    public void GainsAndPurchasesAreSavedOnceHoweverTheGameEnds()
    {
        using var game = new FarmGame(hasScreen: true);
        FarmGame.Enter();
        game.Plant(0);
        game.Gold.Set(1e12);
        game.Gems.Set(1000);
        game.Seeds.Set(1000);
        game.GoToStep();
        game.BearsEachEnding(() => Request(Page.Shop));
    }
}
