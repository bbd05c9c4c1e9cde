namespace Crowd.Tests;

public class SavedGainsTests
{
    [Fact]
    public void GainsAndPurchasesAreSavedOnceHoweverTheGameEnds()
    {
        using var game = new CrowdGame();
        game.Coins.Set(5000);
        game.BearsEachEnding(() =>
        {
            game.StartEmptyMatch(seconds: 5);
            Play.Wait(10);
        });
    }
}
