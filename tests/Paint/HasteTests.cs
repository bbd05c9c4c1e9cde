/*
 * Runs the shared checks PressInHaste and HammerAt on a newly started game. The three points for
 * HammerAt share x 0.5 and differ in y.
 */
namespace Paint.Tests;

public class HasteTests
{
    [Fact]
    public void TwoButtonsPressedAtOnceBreakNothing()
    {
        using var game = new PaintGame();
        game.PressInHaste();
    }

    [Theory]
    [InlineData(0.5f, 0.5f), InlineData(0.5f, 0.3f), InlineData(0.5f, 0.1f)]
    public void TappingOneSpotRepeatedlyBuysNothingAndStartsNoAdvert(float x, float y)
    {
        using var game = new PaintGame();
        game.HammerAt(new(x, y));
    }
}
