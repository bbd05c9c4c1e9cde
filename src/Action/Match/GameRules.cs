namespace Vrex;

/// <summary>Runs the phases of a match.</summary>
public interface IGameRules : IStatic
{
    Dictionary<int, TeamNet>? Teams { get; }
}

/// <summary>One set of rules.</summary>
public interface IGameRulesProcessor : ISubscriber
{
    Dictionary<int, TeamNet> Teams { get; }

    void OnFirstFrame();
    void OnDestroyed();
    void OnStartGame();
    void OnPlayerDeath(INetPlayer? player, INetPlayer? performer);
    void OnPlayerLoaded(INetPlayer? player);
}

public enum Rules { None = 0, BattleRoyale = 1, Deathmatch = 2, TeamDeathmatch = 3 }

public enum GamePhase { WaitingForPlayers = 0, Game = 1, Result = 2, WaitingForStart = 3, WaitingForExit = 4 }
