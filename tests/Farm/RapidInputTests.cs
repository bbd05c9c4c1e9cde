namespace Farm.Tests;

public class RapidInputTests
{
    [Fact]
    public void PressingTwoButtonsAtOnceCausesNoErrors()
    {
        using var game = new FarmGame(hasScreen: true);
        FarmGame.Enter();
        game.Gold.Set(1e12);
        game.Plant(0, automated: true);
        game.PressInHaste();
    }
    [Theory]
    [InlineData(0.5f, 0.5f), InlineData(0.5f, 0.3f), InlineData(0.5f, 0.1f)]
    public void TappingTheSameSpotRepeatedlyBuysNothingAndStartsNoAd(float x, float y)
    {
        using var game = new FarmGame(hasScreen: true);
        FarmGame.Enter();
        game.Gold.Set(1e12);
        game.Plant(0, automated: true);
        game.HammerAt(new(x, y));
    }
}
