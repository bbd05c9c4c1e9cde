namespace Farm.Tests;

public class HasteTests
{
    [Fact]
    public void TwoButtonsPressedAtOnceBreakNothing()
    {
        using var game = new FarmGame(hasScreen: true);
        FarmGame.Enter();
        game.Gold.Set(1e12);
        game.Plant(0, automated: true);
        game.PressInHaste();
    }
}
