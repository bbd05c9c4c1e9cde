using static Traffic.Tests.TrafficGame;

namespace Traffic.Tests;

public class RapidInputTests
{
    [Fact]
    public void PressingTwoButtonsAtOnceCausesNoErrors()
    {
        using var game = new TrafficGame();
        game.Money.Set(5000);
        game.PressInHaste(static () => Car.CanMove);
    }

    [Theory]
    [InlineData(0.5f, 0.5f), InlineData(0.5f, 0.3f), InlineData(0.5f, 0.1f)]
    public void TappingTheSameSpotRepeatedlyBuysNothingAndStartsNoAd(float x, float y)
    {
        using var game = new TrafficGame();
        game.Money.Set(5000);
        game.HammerAt(new(x, y));
    }
}
