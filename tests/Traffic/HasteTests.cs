using static Traffic.Tests.TrafficGame;

namespace Traffic.Tests;

public class HasteTests
{
    [Fact]
    public void TwoButtonsPressedAtOnceBreakNothing()
    {
        using var game = new TrafficGame();
        game.Money.Set(5000);
        game.PressInHaste(static () => Car.CanMove);
    }
}
