using static Shooter.Tests.ShooterGame;

namespace Shooter.Tests;

public class TravelTests
{
    static readonly (string, string) EmptySandpit = ("Packages/Scenes/sandpit.json", """{ "children": [{ "name": "_StartPoints", "children": [{ "children": [{}] }] }] }""");

    [Theory]
    [InlineData(Message.Disconnect)]
    [InlineData(Message.ToHangar)]
    public void ABattleIsLeftForTheLobby(Message leave)
    {
        using var game = InBattle("sandpit", GameMode.Solo, EmptySandpit);
        Assert.Equal((true, Page.Battle), (Maps.InBattle, CurrentPage));

        Send(leave);
        Arrive("scenes/lobby");

        Assert.Equal((false, Page.Base), (Maps.InBattle, CurrentPage));
        Assert.Empty(game.Errors);
    }
}
