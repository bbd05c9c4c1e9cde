namespace Vrex;

/// <summary>Changes between the maps, and announces each with <see cref="Message.LevelLoaded"/>.</summary>
public interface ISceneManager : IStatic
{
    /// <summary>Without this service there are no battles.</summary>
    static bool IsBattleRunning => ExtensionsBase.Instance(StaticType.SceneManager) is ISceneManager { InBattle: true };

    bool InBattle { get; }
    IMapEntity? CurrentMap { get; }
    List<IMapEntity> Maps { get; }

    /// <summary>The path of a battle map that the player allows; nothing if there is none.</summary>
    string? GetRandomMap();
    List<IMapEntity> GetMapsByType(MapType mapType);
}

/// <summary>Why the battle result is shown.</summary>
public enum ResultContext { None = 0, CalculatedResult = 1, PlayerDead = 2, TabPressed = 3 }
