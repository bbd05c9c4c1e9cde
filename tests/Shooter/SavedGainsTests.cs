using static Shooter.Tests.ShooterGame;

namespace Shooter.Tests;

public class SavedGainsTests
{
    [Fact]
    public void GainsAndPurchasesAreSavedOnceHoweverTheGameEnds()
    {
        using var game = InLobby();
        Account.Credits = 20000;
        game.BearsEachEnding(enter: GoToLobby, round: () =>
        {
            Fight("sandpit");
            ((GameRules)ActionServices.GameRules!).OnStartGame();
            BattleScreen.EndMatch();
            Play.Wait(3);
            GoToLobby();
            new SimulatedPlayer(seed: 1).Shop();
        });
    }

    static void GoToLobby()
    {
        SceneNavigator.GoTo("scenes/lobby");
        WaitForScene("scenes/lobby");
    }
}
