namespace Vrex;

/// <summary>Loads maps, and sends <see cref="Message.LevelLoaded"/> after each change.</summary>
public interface ISceneManager : IStatic
{
    /// <summary>Whether a battle map is loaded. False in games without this service.</summary>
    static bool IsBattleRunning => ExtensionsBase.Instance(StaticType.SceneManager) is ISceneManager { InBattle: true };

    /// <summary>Whether the current map is a battle map.</summary>
    bool InBattle { get; }
    IMapEntity? CurrentMap { get; }
    List<IMapEntity> Maps { get; }

    /// <summary>Returns the path of a random battle map among those that the player allows. Null if there is none.</summary>
    string? GetRandomMap();
    List<IMapEntity> GetMapsByType(MapType mapType);
}

/// <summary>Reasons for showing the battle result.</summary>
public enum ResultContext { None = 0, CalculatedResult = 1, PlayerDead = 2, TabPressed = 3 }
