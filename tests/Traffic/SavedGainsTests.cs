namespace Traffic.Tests;

public class SavedGainsTests
{
    [Fact]
    public void GainsAndPurchasesAreSavedOnceHoweverTheGameEnds()
    {
        using var game = new TrafficGame();
        game.Money.Set(5000);
        game.BearsEachEnding(() => TrafficGame.DriveAlone());
    }
}
