namespace Vrex;

/// <summary>Loads the parameters of all game modes, and selects a mode when its battle button is pressed.</summary>
public class GameModeContainer : StaticBehaviour, IGameModeContainer
{
    /// <summary>Folder of the content files with the parameters.</summary>
    public string gameModesPath = "Entities/Modes";
    public GameType CurrentGameType { get; set; } = GameType.Cards;

    Dictionary<GameMode, IGameModeParameters>? parametersDictionary;

    public override StaticType StaticType => StaticType.GameModeContainer;
    public override string Description { get => "[GameModeContainer]"; set { } }
    public IGameModeParameters? CurrentGameParameters { get; set; }

    public IReadOnlyList<IGameModeParameters> GameModes
    {
        get => field ??= [.. Resources.LoadAll<ContentData>(gameModesPath).Select(file => file.Read<GameModeParameters>()).OfType<IGameModeParameters>()];
        set
        {
            field = value;
            parametersDictionary = null;
        }
    }

    /// <summary>Parameters by game mode. If a mode is listed twice, the first entry wins.</summary>
    public IReadOnlyDictionary<GameMode, IGameModeParameters> ParametersDictionary =>
        parametersDictionary ??= GameModes.DistinctBy(set => set.Mode).ToDictionary(set => set.Mode);

    /// <summary>Selects a game mode and returns its parameters; null if there are none.</summary>
    public IGameModeParameters? GetGameModeParameters(GameMode mode)
    {
        CurrentGameParameters = ParametersDictionary.GetValueOrDefault(mode);
        if (CurrentGameParameters == null) Log.Error($"{Object.Name} not contains game mode: {mode}", this);
        return CurrentGameParameters;
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ToBattle && parameters.Get<bool>(0)) GetGameModeParameters(parameters.Get<GameMode>(0));
    }

    protected override void OnFirstFrame()
    {
        if (ExtensionsBase.Instance(StaticType.UI) is { } hub) AddSubscriber(hub);
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
    }
}

/// <summary>Holds the parameters of the game modes, and those of the mode that the player chose.</summary>
public interface IGameModeContainer : IStatic
{
    /// <summary>Parameters of the mode that the player chose; null if there is none.</summary>
    IGameModeParameters? CurrentGameParameters { get; set; }
    GameType CurrentGameType { get; set; }

    IGameModeParameters? GetGameModeParameters(GameMode mode);
}

/// <summary>Number of players and of respawns in one game mode.</summary>
public interface IGameModeParameters
{
    GameMode Mode { get; }

    /// <summary>Number of players in a team.</summary>
    int Players { get; }

    /// <summary>Number of respawns that a player has.</summary>
    int Respawns { get; }
}

public class GameModeParameters : IGameModeParameters
{
    public GameMode Mode { get; set; }
    public int Players { get; set; }
    public int Respawns { get; set; }
}

/// <summary>Game mode by the size of the player's team.</summary>
public enum GameMode { Solo = 0, Duet = 1, Squad = 2 }

/// <summary>Kind of game. Nothing depends on it yet.</summary>
public enum GameType { Hiding = 0, Cards = 1 }
