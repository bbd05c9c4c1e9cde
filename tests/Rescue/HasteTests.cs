/*
 * Sets money to 5000 before PressInHaste, so that prices up to that sum can be paid.
 */
namespace Rescue.Tests;

public class HasteTests
{
    [Fact]
    public void TwoButtonsPressedAtOnceBreakNothing()
    {
        using var game = new RescueGame();
        game.Resource("money").Set(5000);
        game.PressInHaste();
    }
}
