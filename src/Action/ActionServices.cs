namespace Vrex;

/// <summary>Services of the action games. Each is null if the scene has none, so callers must do without it.</summary>
public static class ActionServices
{
    public static IGameManager? GameManager => Find<IGameManager>(StaticType.GameManager);
    public static ISceneManager? SceneManager => Find<ISceneManager>(StaticType.SceneManager);
    public static ICameraSwitcher? CameraSwitcher => Find<ICameraSwitcher>(StaticType.CameraSwitcher);
    public static IAIDispacther? AIDispacther => Find<IAIDispacther>(StaticType.AIDispatcher);
    public static ICollidersContainer? CollidersContainer => Find<ICollidersContainer>(StaticType.CollidersContainer);
    public static IColliderInfoContainer? ColliderInfoContainer => Find<IColliderInfoContainer>(StaticType.CollidersContainer);
    public static ICrashableContainer? CrashableContainer => Find<ICrashableContainer>(StaticType.CrashableContainer);
    public static IRespawnController? RespawnController => Find<IRespawnController>(StaticType.RespawnController);
    public static IInteractiveContainer? InteractiveContainer => Find<IInteractiveContainer>(StaticType.InteractiveContainer);
    public static IHideouts? Hideouts => Find<IHideouts>(StaticType.Hideouts);
    public static IWays? Ways => Find<IWays>(StaticType.Ways);
    public static INavigation? Navigation => Find<INavigation>(StaticType.Navigation);
    public static IAnimationController? AnimationController => Find<IAnimationController>(StaticType.AnimationController);
    public static IHitPointsContainer? HitPointsContainer => Find<IHitPointsContainer>(StaticType.HitPointsContainer);
    public static IMaster? Master => Find<IMaster>(StaticType.Master);
    public static IConnector? Connector => Find<IConnector>(StaticType.Connector);
    public static INetEventsDispatcher? NetEventsDispatcher => Find<INetEventsDispatcher>(StaticType.NetEventsDispatcher);
    public static IGameRules? GameRules => Find<IGameRules>(StaticType.GameRules);
    public static IGameModeContainer? GameModeContainer => Find<IGameModeContainer>(StaticType.GameModeContainer);
    public static ITeamManager? TeamManager => Find<ITeamManager>(StaticType.TeamManager);
    public static IEntitiesContainer? Entities => Find<IEntitiesContainer>(StaticType.Entities);
    public static IWeaponStorage? WeaponStorage => Find<IWeaponStorage>(StaticType.WeaponStorage);
    public static IWeaponsLoader? WeaponsLoader => Find<IWeaponsLoader>(StaticType.WeaponsLoader);
    public static IProfile? Profile => Find<IProfile>(StaticType.Profile);
    public static IJsonParcer? JsonParcer => Find<IJsonParcer>(StaticType.JsonParcer);
    public static IExplosionSystem? ExplosionSystem => Find<IExplosionSystem>(StaticType.ExplosionSystem);
    public static IAssetBundlesLoader? AssetBundlesLoader => Find<IAssetBundlesLoader>(StaticType.AssetBundlesLoader);

    /// <summary>Whether the player controls his unit now: it isn't dead, and no window has taken over mouse and keys.</summary>
    public static bool IsPlayerInControl =>
        GameManager?.Current.AliveOrNull()?.Transform.Object.Get<IHitPointsSystem>() is not { IsDead: true } && Find<InputController>(StaticType.Input) is not { Muted: true };

    static T? Find<T>(StaticType type) where T : class => StaticContainer.Get(type) as T;
}
