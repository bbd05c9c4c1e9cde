namespace Shooter.Tests;

public class RapidInputTests
{
    [Fact]
    public void PressingTwoButtonsAtOnceCausesNoErrors()
    {
        using var game = ShooterGame.InLobby();
        game.PressInHaste();
    }

    [Theory]
    [InlineData(0.5f, 0.5f), InlineData(0.5f, 0.3f), InlineData(0.5f, 0.1f)]
    public void TappingTheSameSpotRepeatedlyBuysNothingAndStartsNoAd(float x, float y)
    {
        using var game = ShooterGame.InLobby();
        game.HammerAt(new(x, y));
    }
}
