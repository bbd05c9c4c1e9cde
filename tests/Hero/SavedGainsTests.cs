namespace Hero.Tests;

public class SavedGainsTests
{
    [Fact]
    public void GainsAndPurchasesAreSavedOnceHoweverTheGameEnds()
    {
        using var game = new HeroGame(stage: 4);
        game.Gold.Set(5000);
        game.BearsEachEnding(() =>
        {
            game.BeginRun();
            game.Rescue();
            Play.Wait(3);
        });
    }
}
