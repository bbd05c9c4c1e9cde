namespace Vrex;

/// <summary>The services and collections of the hopping game that are in frequent use. All its files see them.</summary>
public static class HeroServices
{
    static readonly CachedService<IGameController> gameController = new(StaticType.GameManager);
    static readonly CachedService<ILevelController> levelController = new(StaticType.SceneManager);
    static readonly CachedService<IPlayerHero> playerData = new(StaticType.PlayerData);

    public static IGameController? GameController => gameController.Value;
    public static ILevelController? LevelController => levelController.Value;
    public static IPlayerHero? PlayerData => playerData.Value;
    public static ICameraController? CameraController => MonoBehaviourBase.MainCamera as ICameraController;

    /// <summary>The game controller, for all that happens only in a running game.</summary>
    public static IGameController Battle => GameController!;

    public static DataStagesHero Stages => ExtensionsBase.GetDatas<DataStagesHero>(ReferenceType.Stages)!;
    public static DataUnitsHero Heroes => ExtensionsBase.GetDatas<DataUnitsHero>(ReferenceType.Units)!;


    public static void PlayAtHero(this SoundEventsContainerMono? sounds, string name) => sounds?.Play(name, PlayerData?.TransformPlayer.Position);

    /// <summary>A number between the two, each as likely as the others.</summary>
    public static float RandomBetween(float least, float most) => float.Lerp(least, most, GameRandom.Source.NextSingle());
}

/// <summary>By these, things in a stage know what they have met. A tag stands on the collider's own object.</summary>
public static class Tags
{
    public const string Player = "Player", Enemy = "Enemy", Chest = "Chest", Island = "Island", Tower = "Tower",
        FallingBricks = "FallingBricks", Mill = "Mill", DeathZone = "DeathZone", FriendIndicator = "FriendIndicator",
        Bomb = "Bomb", ThrowingWeapon = "ThrowingWeapon";
}
