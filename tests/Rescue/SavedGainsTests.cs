namespace Rescue.Tests;

public class SavedGainsTests
{
    [Fact]
    public void GainsAndPurchasesAreSavedOnceHoweverTheGameEnds()
    {
        using var game = new RescueGame(RescueGame.NoTraffic);
        game.Resource("money").Set(5000);
        game.BearsEachEnding(() =>
        {
            RescueGame.Begin();
            SimulatedPlayer.Wins();
        });
    }
}
