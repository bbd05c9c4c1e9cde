namespace Vrex;

/// <summary>Base of the framework's components. Gives access to frequently used services; each is null if not registered.</summary>
public abstract class MonoBehaviourBase : Component
{
    static readonly CachedService<ITweenAnimation> tweens = new(StaticType.Tweener);
    static readonly CachedService<ICaseGenerator> caseGenerator = new(StaticType.CaseGenerator);
    static readonly CachedService<ISummaryInfo> summaryInfo = new(StaticType.SummaryInfo);
    static readonly CachedService<IGameInformer> gameInformer = new(StaticType.GameInformer);
    static readonly CachedService<IADS> adsManager = new(StaticType.AdsManager);
    static readonly CachedService<IEventsQueue> eventsQueue = new(StaticType.EventsQueue);
    static readonly CachedService<IDevelopmentInfo> developmentInfo = new(StaticType.DevelopmentInfo);
    static readonly CachedService<IReferencesContainer> referencesContainer = new(StaticType.ReferencesContainer);
    static readonly CachedService<IProfileCommon> profile = new(StaticType.ProfileCommon);
    static readonly CachedService<IFiles> files = new(StaticType.Files);
    static readonly CachedService<IRankSystem> rankSystem = new(StaticType.RankSystem);
    static readonly CachedService<IMainCamera> mainCamera = new(StaticType.MainCamera);
    static readonly CachedService<ISounds> sounds = new(StaticType.Sounds);
    static readonly CachedService<IPool> pool = new(StaticType.Pool);
    static readonly CachedService<IResourcesLoader> resourcesLoader = new(StaticType.ResourcesLoader);
    static readonly CachedService<IVibrationSystem> vibrationSystem = new(StaticType.VibrationSystem);
    static readonly CachedService<IAnalytics> analytics = new(StaticType.Analytics);
    static readonly CachedService<IUI> ui = new(StaticType.UI);
    static readonly CachedService<ICoroutines> coroutines = new(StaticType.Coroutines);
    static readonly CachedService<IEffects> effects = new(StaticType.Effects);
    static readonly CachedService<IMusic> musicController = new(StaticType.Music);
    public static ITweenAnimation? Tweener => tweens.Value;

    /// <summary>Drops boxes on the board of the merge game.</summary>
    public static ICaseGenerator? CaseGenerator => caseGenerator.Value;

    /// <summary>Adds up all bonuses on a characteristic, such as earnings or speed.</summary>
    public static ISummaryInfo? SummaryInfo => summaryInfo.Value;

    /// <summary>Queues of short notices, each for a panel that shows one at a time.</summary>
    public static IGameInformer? GameInformer => gameInformer.Value;
    public static IADS? AdsManager => adsManager.Value;
    public static IEventsQueue? EventsQueue => eventsQueue.Value;
    public static IDevelopmentInfo? DevelopmentInfo => developmentInfo.Value;

    /// <summary>Configuration records of the running game.</summary>
    public static IReferencesContainer? ReferencesContainer => referencesContainer.Value;

    /// <summary>The player's saved data.</summary>
    public static IProfileCommon? Profile => profile.Value;
    public static IFiles? Files => files.Value;
    public static IRankSystem? RankSystem => rankSystem.Value;
    public static IMainCamera? MainCamera => mainCamera.Value;
    public static ISounds? Sounds => sounds.Value;
    public static IPool? Pool => pool.Value;
    public static IResourcesLoader? ResourcesLoader => resourcesLoader.Value;
    public static IVibrationSystem? VibrationSystem => vibrationSystem.Value;

    /// <summary>Pays prices and receives rewards for the player. This is the <see cref="Profile"/>.</summary>
    public static IPayer? Payer => Profile;

    public static DataPendingRewards? PendingRewards => Profile?.GetDatas<DataPendingRewards>(ReferenceType.PendingRewards);
    public static IAnalytics? Analytics => analytics.Value;

    /// <summary>The hub of all windows and panels. Relays messages and knows the current page.</summary>
    public static IUI? UI => ui.Value;

    public static ICoroutines? Coroutines => coroutines.Value;
    public static IEffects? Effects => effects.Value;

    public static IMusic? MusicController
    {
        get => musicController.Value;
        set => musicController.Value = value;
    }
}
