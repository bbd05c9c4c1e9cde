namespace Vrex;

/// <summary>Shortcuts to the services and saved data that the hopping game uses most. Available in all its files without a prefix.</summary>
public static class HeroServices
{
    static readonly CachedService<IGameController> gameController = new(StaticType.GameManager);
    static readonly CachedService<ILevelController> levelController = new(StaticType.SceneManager);
    static readonly CachedService<IPlayerHero> playerData = new(StaticType.PlayerData);

    public static IGameController? GameController => gameController.Value;
    public static ILevelController? LevelController => levelController.Value;
    public static IPlayerHero? PlayerData => playerData.Value;
    public static ICameraController? CameraController => MonoBehaviourBase.MainCamera as ICameraController;

    /// <summary>The game controller. Use only where a game is running, since it is never checked for null.</summary>
    public static IGameController Battle => GameController!;

    public static DataStagesHero Stages => ExtensionsBase.GetDatas<DataStagesHero>(ReferenceType.Stages)!;
    public static DataUnitsHero Heroes => ExtensionsBase.GetDatas<DataUnitsHero>(ReferenceType.Units)!;

    /// <summary>Plays one of the container's sounds at the hero's position.</summary>
    public static void PlayAtHero(this SoundEventsContainerMono? sounds, string name) => sounds?.Play(name, PlayerData?.TransformPlayer.Position);

    public static float RandomBetween(float least, float most) => float.Lerp(least, most, GameRandom.Generator.NextSingle());
}

/// <summary>Tags by which objects in a stage recognise each other. A tag belongs on the object with the collider.</summary>
public static class Tags
{
    public const string Player = "Player", Enemy = "Enemy", Chest = "Chest", Island = "Island", Tower = "Tower",
        FallingBricks = "FallingBricks", Mill = "Mill", DeathZone = "DeathZone", FriendIndicator = "FriendIndicator",
        Bomb = "Bomb", ThrowingWeapon = "ThrowingWeapon";
}
