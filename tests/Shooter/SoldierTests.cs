namespace Shooter.Tests;

public sealed class SoldierTests
{
    [Fact]
    public void Smoke()
    {
        using var game = ShooterGame.InBattle("sandpit");
        Play.Wait(3);
        Assert.Empty(game.Errors);
    }
}
