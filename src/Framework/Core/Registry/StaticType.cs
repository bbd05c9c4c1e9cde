namespace Vrex;

/// <summary>Keys under which services are registered.</summary>
public enum StaticType
{
    /// <summary>Hub of all windows and panels, which relays messages to them.</summary>
    UI = 0,
    /// <summary>Referee of a match: counts kills and scores, and names the winner.</summary>
    Master = 1,
    /// <summary>Colours of the teams.</summary>
    TeamManager = 2,
    Statistics = 3,
    /// <summary>Pays experience and money after a match.</summary>
    Awards = 4,
    Effects = 5,
    SceneManager = 6,
    RankSystem = 7,
    /// <summary>The room in which the players of a match meet.</summary>
    Connector = 8,
    PlayerData = 9,
    Localization = 10,
    ItemController = 11,
    Empty = 12,
    /// <summary>Catalogue of soldiers, weapons and items in the shooter.</summary>
    Entities = 13,
    /// <summary>Places cover objects in a level.</summary>
    Hideouts = 14,
    Profile = 15,
    Options = 16,
    /// <summary>Units in play, and the one that the player controls.</summary>
    GameManager = 17,
    Tips = 18,
    ItemsFactory = 20,
    Input = 21,
    CameraSwitcher = 22,
    /// <summary>No key of its own. Default of services that do not name one.</summary>
    StaticPattern = 23,
    GameStateHandler = 24,
    Sounds = 25,
    ExplosionSystem = 26,
    /// <summary>Finds the unit that a collider belongs to.</summary>
    CollidersContainer = 27,
    Console = 28,
    GameModeContainer = 29,
    /// <summary>Weapons that the player takes into battle.</summary>
    StackController = 30,
    /// <summary>Ready-made outfits of characters.</summary>
    SetsContainer = 31,
    MainCamera = 32,
    ItemShopController = 33,
    /// <summary>Starts a random battle if the player has not chosen a map.</summary>
    GameOrderLogic = 34,
    BattleRankSystem = 35,
    BundlesLoader = 36,
    UnitsContainer = 37,
    CursorController = 38,
    Exploder = 39,
    AssetBundlesLoader = 40,
    DevelopmentInfo = 41,
    InAppStore = 42,
    InAppListener = 43,
    /// <summary>Destructible objects of a level.</summary>
    CrashableContainer = 44,
    /// <summary>Sends the events of a match to all players.</summary>
    NetEventsDispatcher = 45,
    WeaponStorage = 46,
    /// <summary>Objects of a level that break into pieces.</summary>
    FracturedContainer = 47,
    /// <summary>Loads records of weapons and pick-ups from JSON files.</summary>
    JsonParcer = 48,
    InteractiveContainer = 50,
    PickUpStorage = 51,
    /// <summary>Paths of a level.</summary>
    Ways = 52,
    Navigation = 53,
    UnitsLoader = 54,
    WeaponsLoader = 55,
    QuestsController = 56,
    GameRules = 57,
    /// <summary>Adds bots to a match.</summary>
    AIDispatcher = 58,
    /// <summary>The player's saved data.</summary>
    ProfileCommon = 59,
    /// <summary>Configuration records of the game.</summary>
    ReferencesContainer = 60,
    Files = 61,
    DragAndDropController = 62,
    InGameShop = 63,
    /// <summary>Drops boxes on the board of the merge game.</summary>
    CaseGenerator = 65,
    /// <summary>Messages that wait until the player is free for them.</summary>
    EventsQueue = 66,
    Coroutines = 67,
    ResourcesLoader = 68,
    Server = 69,
    Music = 70,
    /// <summary>Adds up all bonuses on a characteristic.</summary>
    SummaryInfo = 71,
    Tutorial = 73,
    HitPointsContainer = 75,
    RespawnController = 76,
    /// <summary>Targets for automatic aiming.</summary>
    AutoAimerContainer = 80,
    ScreenshotMaker = 81,
    VibrationSystem = 82,
    RemoteSettings = 84,
    DailyBonus = 85,
    Pool = 86,
    /// <summary>Encyclopaedia pages of a game.</summary>
    Pedia = 87,
    Buildings = 88,
    /// <summary>Queues of short notices for the panels.</summary>
    GameInformer = 89,
    /// <summary>Service through which games show ads. Passes requests to the ad networks.</summary>
    AdsManager = 201,
    /// <summary>Stands for an ad network that the program does not support.</summary>
    AdsPlain = 202,
    AdsFacebook = 203,
    AdsAdmob = 204,
    AdsIronSource = 205,
    AdsAppLovin = 206,
    /// <summary>Ads for our own games.</summary>
    AdsHouse = 207,
    NotificationsContainer = 301,
    NotificationsLocal = 302,
    TweenContainer = 401,
    TweenAnimation = 402,
    Tweener = 403,
    /// <summary>Pauses some animations while the camera is far away.</summary>
    AnimationController = 501,
    Analytics = 601,
    AnalyticsAppsFlyer = 602,
    AnalyticsAppMetrica = 603,
    AnalyticsFacebook = 604,
    AnalyticsEngine = 605,
    AnalyticsAmplitude = 606,
    AnalyticsFile = 607,
}
