namespace Vrex;

/// <summary>The services of the hero game that are in frequent use, for a <c>using static</c>.</summary>
public static class HeroServices
{
    static readonly CachedService<IGameController> gameController = new(StaticType.GameManager);
    static readonly CachedService<ILevelController> levelController = new(StaticType.SceneManager);
    static readonly CachedService<IPlayerHero> playerData = new(StaticType.PlayerData);
    static readonly CachedService<ICameraController> cameraController = new(StaticType.MainCamera);

    public static IGameController? GameController => gameController.Value;

    public static ILevelController? LevelController
    {
        get => levelController.Value;
        set => levelController.Value = value;
    }

    public static IPlayerHero? PlayerData
    {
        get => playerData.Value;
        set => playerData.Value = value;
    }

    public static ICameraController? CameraController
    {
        get => cameraController.Value;
        set => cameraController.Value = value;
    }
}

/// <summary>Keeps the counters of the hero game.</summary>
public interface IGameController : IStatic
{
    long WinBattleCount { get; set; }
}

/// <summary>Builds the levels of the hero game.</summary>
public interface ILevelController : IStatic;

/// <summary>The hero.</summary>
public interface IPlayerHero : IStatic;

/// <summary>The camera that follows the hero.</summary>
public interface ICameraController : IStatic;
