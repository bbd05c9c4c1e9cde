/*
 * Gives BearsEachEnding an action that wins a level with arrow keys, from the main page to the
 * result.
 */
namespace Paint.Tests;

public class SavedGainsTests
{
    [Fact]
    public void GainsAndPurchasesAreSavedOnceHoweverTheGameEnds()
    {
        using var game = new PaintGame();
        game.BearsEachEnding(() => SimulatedPlayer.PlayLevel(SimulatedPlayer.Arrow));
    }
}
