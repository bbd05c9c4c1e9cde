/*
 * Passes BearsEachEnding an action that plays the level with arrow keys, from the main page to the
 * result.
 */
namespace Paint.Tests;

public class EndingTests
{
    [Fact]
    public void EarningsAndPurchasesAreKeptExactlyOnceHoweverTheGameEnds()
    {
        using var game = new PaintGame();
        game.BearsEachEnding(() => Painter.PlayLevel(Painter.Arrow));
    }
}
