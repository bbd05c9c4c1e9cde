namespace Crowd.Tests;

public class HasteTests
{
    [Fact]
    public void TwoButtonsPressedAtOnceBreakNothing()
    {
        using var game = new CrowdGame();
        game.Coins.Set(5000);
        game.PressInHaste();
    }
}
