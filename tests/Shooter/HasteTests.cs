namespace Shooter.Tests;

public class HasteTests
{
    [Fact]
    public void TwoButtonsPressedAtOnceBreakNothing()
    {
        using var game = ShooterGame.InLobby();
        game.PressInHaste();
    }
}
