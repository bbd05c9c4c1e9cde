namespace Vrex;

/// <summary>
/// What a message says. At each member stands what it carries, in that order; <see cref="ExtensionMethods.Get{T}"/> reads it by type and rank.
/// </summary>
public enum Message
{
    None = -1,
    /// <summary>The key (ButtonKey) and whether it went down, came up or is held (ButtonMode).</summary>
    Button = 0,
    /// <summary>One axis and its value (Axis, float), or a map of several: GetAxis reads both.</summary>
    Axis = 1,
    /// <summary>From a weapon nothing; from another participant's unit the weapon's id (int); to the drawn lines the muzzle (Transform).</summary>
    WeaponUsed = 2,
    /// <summary>From a unit: HitType, damage (float), what is left (Clamper), attacker (Transform). From a weapon: HitType, Substance, place and normal (Vector3). To the hub: damage, place, victim (Transform), ColliderType; from the builder's camera place and object.</summary>
    Hit = 3,
    /// <summary>From a unit: its team, its id, the attacker's id (int), whether it was a headshot (bool), DestroyType. From a prop only the last. To the effects: an effect's number (int) and place (Transform).</summary>
    Destroy = 4,
    /// <summary>A unit's way (Vector3) and pace (float); from the builder's camera the step to another level (int); in the hopping game nothing.</summary>
    Movement = 5,
    /// <summary>The line of sight (Ray), where there is one, and the point aimed at (Vector3).</summary>
    Aiming = 6,
    /// <summary>The player's new unit: its controller (IUnitController) and its object (Transform).</summary>
    Choose = 7,
    /// <summary>The id of whoever uses a thing (int); from the wardrobe an article and its slot.</summary>
    Use = 8,
    /// <summary>The target (Transform), or nothing when there is none any more.</summary>
    Targetting = 9,
    /// <summary>From a unit without hit points true, from one with them nothing.</summary>
    Respawn = 10,
    /// <summary>A line of the log: LogLevel, text (string), the object concerned (SceneObject), the stack (string[]).</summary>
    Debug = 11,
    /// <summary>The command (Cheat), its number (float) and its word (string).</summary>
    Cheat = 12,
    /// <summary>Kind of shell and shooter's id (int), muzzle (Vector3), direction (Quaternion), target (Transform), point aimed at (Vector3), the weapon's Settings, team (int).</summary>
    ShellRequest = 13,
    /// <summary>The weapon's Settings, in which Cage is what is loaded. Without them it asks the weapon to tell.</summary>
    UpdateAmmo = 14,
    /// <summary>From a launcher the arc of the throw (Vector3[]), from other weapons nothing.</summary>
    WeaponPrepared = 15,
    /// <summary>Seconds left (int; from the master a float) and, where there are rules, the GamePhase.</summary>
    Timer = 16,
    /// <summary>The new GamePhase; from the master as a number (int).</summary>
    GamePhase = 17,
    /// <summary>Of the player's unit: SettingName, what is left and the most (float); for Cage what is loaded and what is carried.</summary>
    ParameterChanged = 18,
    /// <summary>In a lobby the chosen soldier's number (int), in a battle the player's unit (Transform).</summary>
    HeroChase = 19,
    /// <summary>In a battle the weapon drawn (IWeaponBehaviour). In the shop its id (int), ItemShopType, WeaponSlot and tile (int); the catalogue repeats that with the entry (IWeaponEntity) in front.</summary>
    WeaponChase = 20,
    Spawn = 21,
    /// <summary>Whether the board shows (bool) and why (ResultContext). From master and statistics also the BattleResult and the list of StatisticItem. In the hopping game only the BattleResult.</summary>
    Result = 22,
    Exit = 23,
    /// <summary>What is counted (StatisticParameter), by how much (float), and whether that is added or takes the old value's place (bool).</summary>
    StatisticUpdate = 24,
    /// <summary>The id of the thing used and that of its user (int).</summary>
    UsedReactor = 25,
    /// <summary>The thing within reach (Transform), or nothing.</summary>
    SetCurrentInteract = 26,
    /// <summary>In the crowd battle the new crowd (PlayerCrowd), elsewhere a bot's name (string) and id (int).</summary>
    Connected = 27,
    /// <summary>The team of the crowd that has gone (int).</summary>
    Disconnected = 28,
    /// <summary>What the friend says (SayTextTypeHero).</summary>
    Say = 29,
    SignIn = 30,
    /// <summary>In the shooter the map: its name (string), from the scenes service with its entry (IMapEntity); a GameMode counts if true comes with it. In other games nothing.</summary>
    ToBattle = 31,
    /// <summary>A text's key (string); from a near miss the reward (double), the text and the vehicle (Transform); from the tower whether its window steps aside (bool).</summary>
    Annoncement = 32,
    /// <summary>The map's id (int), its scene (string), whether it is a battle (bool), its entry (IMapEntity).</summary>
    LevelLoaded = 33,
    /// <summary>How much has been read (float, 0 to 1).</summary>
    LevelLoading = 34,
    /// <summary>Whether an ad was just watched (bool), and in the traffic game the BattleResult.</summary>
    ToHangar = 35,
    /// <summary>What is in the middle of the window (IHighlightable), or nothing.</summary>
    Highlighted = 36,
    TranslateAll = 37,
    /// <summary>The text and its caption (WarningMsg).</summary>
    Warning = 38,
    /// <summary>In the harbour the kind (ReferenceType) and id (string) of what is bought; in the shooter the article's card (ItemShop).</summary>
    ItemShopBuy = 39,
    /// <summary>The article's card (ItemShop).</summary>
    ItemShopSelect = 40,
    /// <summary>All soldiers (List of IUnitEntity) and all articles on offer (List of IShopEntity).</summary>
    EntitiesInited = 41,
    /// <summary>The article (IShopEntity) and the tile that it goes to (int); nothing ends the waiting of all tiles.</summary>
    ItemChange = 42,
    /// <summary>The soldier shown (IUnitEntity).</summary>
    EntityUpdated = 43,
    /// <summary>The article's card (ItemShop).</summary>
    ItemShopClick = 44,
    /// <summary>The tab (WindowTabs) and what it shows.</summary>
    TabShopSelect = 45,
    ToShop = 46,
    FromShop = 47,
    /// <summary>The weapon's id (int), its ItemShopType and true. Without them it asks for the weapon that is shown.</summary>
    AddToStackNew = 48,
    /// <summary>The scene (string), or nothing for one by lot.</summary>
    LoadLevelRequest = 49,
    /// <summary>The page now on (Page), the one to which its window leads back (Page), and whatever that window wants to know.</summary>
    SetPage = 50,
    ShopInited = 51,
    ToGameMode = 52,
    ToSettings = 53,
    UpdateProfileInfo = 54,
    /// <summary>The group (ISettingGroup).</summary>
    SettingsGroupClick = 55,
    /// <summary>OptionsGroupType and the options by their type (Dictionary).</summary>
    OptionSet = 56,
    OptionGet = 57,
    /// <summary>The row that was changed (IItemOption).</summary>
    OptionSave = 59,
    /// <summary>All options (List of IOptionEntity).</summary>
    SettingsInit = 60,
    InitOptions = 61,
    OptionCancel = 62,
    /// <summary>One option (OptionType) and its value (float), or a group (OptionsGroupType) and its options by their type (Dictionary).</summary>
    OptionApply = 63,
    SettingsSave = 64,
    BattleMenuToExit = 65,
    Shot = 66,
    /// <summary>How far off the camera is (float, 0 to 1); in the shooter whether the player looks through the scope (bool).</summary>
    Zoom = 67,
    /// <summary>The new value (float) and its option (OptionType).</summary>
    OptionChanged = 68,
    OptionRefresh = 69,
    StartLogIn = 70,
    GetTip = 71,
    /// <summary>The tip (ITipEntity).</summary>
    SendTip = 72,
    ShowTab = 73,
    /// <summary>The weapon's place in the stack (int); in the hopping game the ranks of weapon that a chest may hold (List of long).</summary>
    SetWeapon = 74,
    ExitMenu = 75,
    ExitMenuReturn = 76,
    BattleMenuToBase = 77,
    ScrollClick = 78,
    BuyDetailedEntity = 79,
    SwitchWeapon = 80,
    Explosion = 81,
    OptionOk = 82,
    /// <summary>The question (string) and the page to which a yes leads (Page); None ends the program.</summary>
    ApplyExitWindow = 83,
    /// <summary>From the button nothing; from the window the page to which the yes leads (Page), and true.</summary>
    ApplyWindowApply = 84,
    ApplyWindowCancel = 85,
    /// <summary>Whether the game holds the pointer (bool).</summary>
    LockCursor = 86,
    EndPause = 87,
    /// <summary>As ApplyExitWindow.</summary>
    ApplyExitWindowData = 88,
    MainMenuToExit = 89,
    /// <summary>True and the weapons' ids (List of int). Without them it asks for these.</summary>
    SetStackElements = 90,
    /// <summary>The page that was left (Page).</summary>
    CancelPage = 91,
    Disconnect = 92,
    GetAudioSource = 93,
    /// <summary>The source (SoundSource), its channel, and the ItemAudioSource itself.</summary>
    SetAudioSource = 94,
    /// <summary>Team and score (int).</summary>
    SetTeamScore = 95,
    RespawnRequest = 96,
    /// <summary>The clock as it reads (string) and the GamePhase.</summary>
    BattleTime = 97,
    RespawnMessage = 98,
    /// <summary>The team whose colours are worn (int).</summary>
    SetTeam = 99,
    /// <summary>How many there were before this one (int), the seconds that it takes (int), its icon (string), the thing thrown (Transform).</summary>
    GrenadesUse = 100,
    /// <summary>As GrenadesUse.</summary>
    TurretUse = 101,
    ToEquipment = 102,
    /// <summary>The thing lying ahead (Transform); from the key nothing.</summary>
    ShowDropedItem = 103,
    /// <summary>Whether lying things are shown (bool).</summary>
    ViewInteractiveUse = 104,
    WeaponDropped = 105,
    StackChecked = 106,
    /// <summary>WeaponSlot, place in the stack and weapon's id (int).</summary>
    StackChange = 107,
    /// <summary>WeaponSlot, id of the weapon in hand (int), all that are carried (List of StackItem).</summary>
    StackWeaponTaken = 108,
    /// <summary>WeaponSlot and weapon's id (int).</summary>
    ProfileWeaponChase = 109,
    InitSlots = 110,
    /// <summary>The tile (int).</summary>
    DeselectSlot = 111,
    RefreshDebug = 112,
    /// <summary>The question: false, caption and text (string), ItemOperationType, article (IShopEntity). The answer: true, article, ItemOperationType, whether it was a yes (bool).</summary>
    ItemShopOperation = 113,
    ItemShopOperationAply = 114,
    ItemShopOperationCancel = 115,
    /// <summary>What to play (AnimationType, or HandsAnimationType for bare hands) and its value, if it has one.</summary>
    AnimationRequest = 116,
    /// <summary>From a tile: Request, ItemShopType, tile (int), whether it may stay empty (bool), its article. To the tile: Answer and the article (IShopEntity). Of a season: ReferenceType and its order (long).</summary>
    SelectItem = 117,
    /// <summary>The article's id (int).</summary>
    EntitySell = 118,
    /// <summary>The article's card (ItemShop).</summary>
    ItemDoubleClick = 119,
    /// <summary>Request, or Answer once the articles are up to date (MessageType).</summary>
    RefreshShopItemStats = 120,
    /// <summary>The deed, as a text's key (string), and its points (int).</summary>
    BattleAchieveRequest = 121,
    /// <summary>How hard the weapon kicks (float).</summary>
    Recoil = 122,
    /// <summary>Of another player: what lights him up (IHighlightable), whether his plate always shows (bool), his hit points (IDamageHandler).</summary>
    HighlighlerCreated = 123,
    /// <summary>Which of the object's own effects (EffectTarget), and where (Transform) if not at the object.</summary>
    EffectRequest = 124,
    /// <summary>Whether it shows (bool).</summary>
    ShowWindowRequest = 125,
    /// <summary>The new rank (IRank); in a battle its number and the frags that it takes (int).</summary>
    RankUp = 126,
    /// <summary>The frags since the last rank (int).</summary>
    FragUp = 127,
    /// <summary>To a thing which of its own sounds (EffectTarget); to the hub a sound's number (int), and true to stop it.</summary>
    SoundRequest = 128,
    AxisVector = 129,
    /// <summary>Whether the player crouches (bool).</summary>
    Crouch = 130,
    Jump = 131,
    Reload = 132,
    /// <summary>How the unit goes now (SpeedState) and its pace until now (float).</summary>
    SpeedChanged = 133,
    /// <summary>WindowType.</summary>
    WindowOpened = 134,
    /// <summary>WindowType and the window's first page (Page).</summary>
    WindowClosed = 135,
    /// <summary>The model that now shows (IModel).</summary>
    ModelInstantiated = 136,
    InAppInitialized = 137,
    BattleMessage = 138,
    /// <summary>Who (string), whom (string), what happened as a text's key (string), an icon (string), the first one's team (int).</summary>
    BattleMessageRequest = 139,
    ItemShopChase = 140,
    /// <summary>The prop's number (int).</summary>
    DestroyObjectRequest = 141,
    /// <summary>The prop's number (int).</summary>
    DestroyObjectReceive = 142,
    /// <summary>The slot under the pointer (WeaponSlot), and whether it still is (bool).</summary>
    HighlightItem = 143,
    /// <summary>As SetPage, which follows it.</summary>
    RequestPage = 144,
    NextItem = 145,
    /// <summary>The parts of the outfit (list of ICustomizationSlot).</summary>
    ItemsInited = 146,
    /// <summary>1 for the next one, -1 for the one before (int).</summary>
    NextSkin = 147,
    /// <summary>The colours now worn (UnitSkin).</summary>
    SkinSet = 148,
    /// <summary>What has ended (AnimationType).</summary>
    AnimationResponse = 149,
    PickedUp = 150,
    /// <summary>The prop's number (int), the blast's centre (Vector3), force and radius (float).</summary>
    FracturedRequest = 151,
    /// <summary>As FracturedRequest.</summary>
    FracturedReceive = 152,
    /// <summary>In the crowd battle the bonus that began (TimeBonusLogic); in the shooter a line of text (string), or nothing to take it away.</summary>
    BattleInformation = 153,
    /// <summary>What happened in the match (NetEvent), and what belongs to it.</summary>
    NetMessageReceive = 154,
    DestroyPlayerRequest = 155,
    /// <summary>From hit points what is left of them (Clamper), from others nothing.</summary>
    ImpactApplied = 156,
    /// <summary>The new unit: in a battle its Transform, in other games its component.</summary>
    UnitInstantiated = 157,
    ItemDropped = 158,
    NextUnit = 159,
    FoundObject = 160,
    ToMatchMaker = 161,
    JoinRoom = 162,
    ProfileLoaded = 163,
    /// <summary>Which service goes (StaticType).</summary>
    DestroyStatic = 164,
    /// <summary>What is being dragged (IDraggableObject), or nothing once it is let go.</summary>
    DragEvent = 165,
    PrivatePolicyAgreed = 166,
    /// <summary>The stars given (int).</summary>
    Rate = 167,
    SetSound = 168,
    SetMusic = 169,
    LoginChange = 170,
    /// <summary>The new ship (Transform) and its level (long).</summary>
    MergeUnit = 171,
    PutUnitToWay = 172,
    ReturnUnit = 173,
    /// <summary>On the farm the plant (DataPlant), the box and what was in it (FoundPart); in the harbour nothing.</summary>
    OpenBox = 174,
    Exchange = 175,
    OthersClick = 176,
    /// <summary>Whether the camera is near (bool).</summary>
    ZoomPercent = 177,
    Earnings = 178,
    ServerClick = 179,
    LocalClick = 180,
    LandingBox = 181,
    /// <summary>The text or its key (string), and for how many seconds (int) if that is not the usual time.</summary>
    ShowWarning = 182,
    /// <summary>The countdown to the shot (Clamper).</summary>
    AutoShotTimer = 183,
    /// <summary>How much has been read (float, 0 to 1).</summary>
    LoadingProgress = 184,
    /// <summary>What the player has of the thing clicked, such as DataUnitHero; then its ReferenceType or the page concerned, if several lists hear it.</summary>
    ItemClick = 185,
    /// <summary>How many the player has beaten (int).</summary>
    Kills = 186,
    /// <summary>Whether they are hidden (bool).</summary>
    HidePanels = 187,
    /// <summary>The banner's page (Page) and what it tells of.</summary>
    InformerShow = 188,
    OwnKilled = 189,
    SwitchCamera = 190,
    SetVibration = 191,
    RestoreTransactions = 192,
    CreateRoom = 193,
    SlotClick = 194,
    SetBlood = 194,
    RequestAchievment = 195,
    RequestLogin = 196,
    RequestLeaderboard = 197,
    /// <summary>The hero (DataUnitHero).</summary>
    RentSkin = 198,
    /// <summary>One coin has arrived: how many it stands for (int), and as the third bool whether it was promised by CheckAddMoney.</summary>
    AddMoney = 199,
    TowerBuild = 200,
    /// <summary>The achievement's number (int).</summary>
    AchieveIncrement = 201,
    DailyNotification = 203,
    DailyClaim = 204,
    /// <summary>The page on which the game begins (Page).</summary>
    SetStartPage = 205,
    DailyNewMonth = 206,
    /// <summary>The step that is done (long).</summary>
    TutorialStepComplete = 207,
    /// <summary>PopupType, and what it shows.</summary>
    NewPopup = 208,
    TutorialCompleted = 209,
    /// <summary>The resource (DataResource) and by how much it has grown (double).</summary>
    AddResources = 210,
    /// <summary>The resource (DataResource), its number (Label) and its picture (Image).</summary>
    RegisterResourceElements = 211,
    GameNotificationAdded = 212,
    RequestADS = 213,

    // Merge game
    DragUnitStart = 300,
    DragUnitEnd = 301,
    /// <summary>For how many seconds (int) and the text (string), or true to hide it.</summary>
    ShowSimplePanel = 302,
    RandomBonusSpawn = 303,
    SpeedUpButton = 304,
    /// <summary>The helicopter and its propellers (Transform).</summary>
    RandomBonusRelocate = 305,
    TournamentEnter = 306,
    /// <summary>As RandomBonusRelocate.</summary>
    RandomBonusBought = 307,

    // Farm
    /// <summary>What a tap on a plot does now (GardenMode).</summary>
    GardenModeChanged = 500,
    /// <summary>The coin (Image) and its plot (IDropSite).</summary>
    IncomeCollected = 501,
    NextSeason = 502,
    ShopNotification = 503,
    BonusCloud = 504,
    /// <summary>The star (Image) and its plot.</summary>
    ExpCollected = 505,
    /// <summary>The silo (Transform).</summary>
    SiloCollect = 506,
    /// <summary>False when the harvest is left, nothing when it begins.</summary>
    ToHarvest = 507,
    /// <summary>The plants that are picked (PlantPair).</summary>
    HarvestAnimation = 508,
    /// <summary>The plot's group (int), the plot (IDropSite), whether it is empty now (bool).</summary>
    SlotHarvested = 509,
    /// <summary>How many plants a tap buys (PlantCountMode).</summary>
    GardenPCMModeChanged = 510,
    SiloReceived = 511,
    SiloOffer = 512,
    /// <summary>The plant (DataPlant), and whether it was complete already (bool).</summary>
    PartFound = 513,
    /// <summary>How many plots are open (long).</summary>
    SlotOpened = 514,
    BoxReceived = 515,
    RemakeChain = 516,
    /// <summary>In the hopping game how many times the stage's reward is paid (long), whether coins fly (bool), whether the run's coins count (bool); on the farm nothing.</summary>
    ChainRewardReady = 517,
    /// <summary>How far the chain is.</summary>
    ChainAdsStep = 518,
    AllSlotsHarvested = 519,
    /// <summary>The quest (DataQuest).</summary>
    QuestStateChanged = 520,
    QuestsNotification = 521,
    /// <summary>The cart from which seeds will fly (Transform), then nothing for each seed.</summary>
    SeedsAnimation = 522,

    // Hero
    /// <summary>Whether the game stands still (bool).</summary>
    PauseGame = 601,
    /// <summary>The coins that are about to arrive (double), or true to pay at once those that have not.</summary>
    CheckAddMoney = 602,
    /// <summary>What is paid (ReferenceLootBox), from where (Vector3), how many times (long), whether coins fly (bool), whether the run's coins count (bool).</summary>
    Reward = 603,
    /// <summary>Where the friend waits (Vector3).</summary>
    BossDie = 604,
    /// <summary>Over whom (Transform), and a text's key (string) or a Picture; true alone ends all.</summary>
    ShowEmotion = 605,
    BlockMovement = 606,
    /// <summary>The page to which the settings lead back (Page).</summary>
    LastPage = 607,
    CheckPoint = 608,
    UpdateWeapon = 609,
    /// <summary>Whether the window is wide (bool).</summary>
    ChangeOrientation = 610,
    PlayerDie = 611,
    /// <summary>The counter (Transform), how many (long), DataResource, from where in the window (Vector2); true alone ends all.</summary>
    SpawnCoin = 612,

    // Small games
    /// <summary>For how many seconds the button stays (int); from the button itself true.</summary>
    Subscribe = 701,
    /// <summary>The share of the way behind the player (float).</summary>
    GameProgress = 702,
    /// <summary>The id of the page (in ZuParams).</summary>
    TextBoxLink = 901,
}

/// <summary>When an instantiator acts by itself: never, at its creation or on its first frame.</summary>
public enum Method { None = 0, Awake = 1, Start = 2 }
