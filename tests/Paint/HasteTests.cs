namespace Paint.Tests;

public class HasteTests
{
    [Fact]
    public void TwoButtonsPressedAtOnceBreakNothing()
    {
        using var game = new PaintGame();
        game.PressInHaste();
    }
}
