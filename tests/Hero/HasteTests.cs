namespace Hero.Tests;

public class HasteTests
{
    [Fact]
    public void TwoButtonsPressedAtOnceBreakNothing()
    {
        using var game = new HeroGame(stage: 4);
        game.Gold.Set(5000);
        game.PressInHaste();
    }
}
