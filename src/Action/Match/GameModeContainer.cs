namespace Vrex;

/// <summary>Knows the sizes of a party, and the one that the player chose.</summary>
public interface IGameModeContainer : IStatic
{
    IGameModeParameters? CurrentGameParameters { get; set; }
    GameType CurrentGameType { get; set; }

    IGameModeParameters? GetGameModeParameters(GameMode mode);
}

/// <summary>What one size of party means for a match.</summary>
public interface IGameModeParameters
{
    GameMode Mode { get; }
    int Players { get; }
    int Respawns { get; }
}

public class GameModeParameters : IGameModeParameters
{
    public GameMode mode;
    public int players, respawns;

    public GameMode Mode => mode;
    public int Players => players;
    public int Respawns => respawns;
}

/// <summary>The size of a party.</summary>
public enum GameMode { Solo = 0, Duet = 1, Squad = 2 }

public enum GameType { Hiding = 0, Cards = 1 }
