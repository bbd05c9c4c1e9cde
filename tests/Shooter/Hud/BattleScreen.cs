using Vrex.BOTS;

namespace Shooter.Tests;

/// <summary>Helpers for the tests of the battle screen.</summary>
static class BattleScreen
{
    public static LocalMaster Master => (LocalMaster)ActionServices.Master!;
    public static INetPlayer Me => Players.Single(player => player.IsMine);
    public static INetPlayer Foe => Players.First(player => player.TeamID != Me.TeamID);
    public static IReadOnlyList<INetPlayer> Players => ((LocalConnector)ActionServices.Connector!).Players;

    /// <summary>Starts a battle and ends its countdown. All bots stay idle.</summary>
    public static ShooterGame WithIdleBots(string map = "sandpit", GameMode mode = GameMode.Solo, params (string, string)[] files)
    {
        var game = ShooterGame.InBattle(map, mode, files);
        ((GameRules)ActionServices.GameRules!).OnStartGame();
        Scene.FindComponents<CombatAI>().ForEach(brain => brain.Enabled = false);
        Play.Frames(1);
        return game;
    }

    public static void EndMatch() => ((GameRules)ActionServices.GameRules!).Processor!.OnEndGame();

    public static void Kill(INetPlayer victim, INetPlayer winner) => Master.Damage(winner.PlayerID, victim.PlayerID, 10_000, ColliderType.Body);

    /// <summary>Returns all parts of the UI with this type, including hidden ones.</summary>
    public static List<T> All<T>() where T : class => [.. Play.Find("UI").GetAllBelow<T>(evenInactive: true)];

    public static T The<T>() where T : class => All<T>().Single();

    public static bool IsShown<T>() where T : Component => The<T>().Object.ActiveInScene;
}
