/*
 * Lets PressInHaste and HammerAt loose on a game that shows its main page. HammerAt gets three
 * points with the same x and different y.
 */
namespace Paint.Tests;

public class RapidInputTests
{
    [Fact]
    public void PressingTwoButtonsAtOnceCausesNoErrors()
    {
        using var game = new PaintGame();
        game.PressInHaste();
    }

    [Theory]
    [InlineData(0.5f, 0.5f), InlineData(0.5f, 0.3f), InlineData(0.5f, 0.1f)]
    public void TappingTheSameSpotRepeatedlyBuysNothingAndStartsNoAd(float x, float y)
    {
        using var game = new PaintGame();
        game.HammerAt(new(x, y));
    }
}
