namespace Traffic.Tests;

public class EndingTests
{
    [Fact]
    public void EarningsAndPurchasesAreKeptExactlyOnceHoweverTheGameEnds()
    {
        using var game = new TrafficGame();
        game.Money.Set(5000);
        game.BearsEachEnding(() => TrafficGame.DriveAlone());
    }
}
