namespace Vrex;

/// <summary>
/// Messages that components and services send each other. Each member lists its parameters in order.
/// <see cref="ExtensionMethods.Get{T}"/> reads a parameter by its type and its position among those of that type.
/// </summary>
public enum Message
{
    None = -1,
    /// <summary>A key or button changed. Parameters: the key (ButtonKey) and whether it went down, came up or is held (ButtonMode).</summary>
    Button = 0,
    /// <summary>
    /// Current input of the sticks and movement keys. Parameters: one axis and its value (Axis, float), or a dictionary of
    /// several; GetAxis reads both forms.
    /// </summary>
    Axis = 1,
    /// <summary>
    /// A weapon was used. No parameters from the weapon itself, the weapon's id (int) from a remote player's unit. The shot lines
    /// get the muzzle (Transform).
    /// </summary>
    WeaponUsed = 2,
    /// <summary>
    /// Something was hit. Parameters from a unit: HitType, damage (float), remaining hit points (Clamper), attacker (Transform).
    /// From a weapon: HitType, Substance, position and normal (Vector3). To the UI hub: damage, position, victim (Transform),
    /// ColliderType. From the camera of the building game: position and object.
    /// </summary>
    Hit = 3,
    /// <summary>
    /// A unit or object was destroyed. Parameters from a unit: its team, its id, the attacker's id (int), whether it was a
    /// headshot (bool), DestroyType. From an object in the scenery: DestroyType only. To the effects service: effect number (int)
    /// and position (Transform).
    /// </summary>
    Destroy = 4,
    /// <summary>
    /// A unit moves. Parameters: direction (Vector3) and speed (float). From the camera of the building game: the step to another
    /// level (int). In the hopping game: none.
    /// </summary>
    Movement = 5,
    /// <summary>The point aimed at has changed. Parameters: the line of sight (Ray), if there is one, and the point (Vector3).</summary>
    Aiming = 6,
    /// <summary>The player controls a new unit. Parameters: its controller (IUnitController) and its Transform.</summary>
    Choose = 7,
    /// <summary>An object is used. Parameters: the id of the unit that uses it (int). From the wardrobe: an item and its slot.</summary>
    Use = 8,
    /// <summary>The target for automatic aiming has changed. Parameters: the target (Transform), or none if there is no target.</summary>
    Targetting = 9,
    /// <summary>A unit is back in the game. Parameters: true from a unit without hit points, none from a unit with them.</summary>
    Respawn = 10,
    /// <summary>A line was written to the log. Parameters: LogLevel, text (string), the object concerned (SceneObject), the call stack (string[]).</summary>
    Debug = 11,
    /// <summary>A cheat was entered in the console. Parameters: the command (Cheat), its numeric argument (float) and its text argument (string).</summary>
    Cheat = 12,
    /// <summary>
    /// Asks for a projectile. Parameters: its type and the shooter's id (int), muzzle position (Vector3), direction (Quaternion),
    /// target (Transform), point aimed at (Vector3), the weapon's Settings, team (int).
    /// </summary>
    ShellRequest = 13,
    /// <summary>
    /// A weapon's ammunition has changed. Parameters: the weapon's Settings, where Cage is the loaded ammunition. Without
    /// parameters, asks the weapon to send this message.
    /// </summary>
    UpdateAmmo = 14,
    /// <summary>A weapon is about to fire. Parameters: the trajectory (Vector3[]) from a grenade launcher, none from other weapons.</summary>
    WeaponPrepared = 15,
    /// <summary>The countdown of a match. Parameters: seconds left (int; float from the match master) and the GamePhase, if the game has match rules.</summary>
    Timer = 16,
    /// <summary>A match enters another phase. Parameters: the new GamePhase (from the match master as an int).</summary>
    GamePhase = 17,
    /// <summary>
    /// A value of the player's unit has changed. Parameters: SettingName, current value and maximum (float). For Cage: loaded and
    /// carried ammunition.
    /// </summary>
    ParameterChanged = 18,
    /// <summary>Another character was chosen. Parameters: the chosen soldier's number (int) in a lobby, the player's unit (Transform) in a battle.</summary>
    HeroChase = 19,
    /// <summary>
    /// Another weapon was chosen. Parameters in a battle: the weapon drawn (IWeaponBehaviour). In the shop: its id (int),
    /// ItemShopType, WeaponSlot and tile (int). The catalogue sends the same again, preceded by the weapon (IWeaponEntity).
    /// </summary>
    WeaponChase = 20,
    /// <summary>Asks a spawn point to create its unit.</summary>
    Spawn = 21,
    /// <summary>
    /// Shows or hides the battle result. Parameters: whether it is shown (bool) and why (ResultContext). The match master adds the
    /// BattleResult, the statistics also the list of StatisticItem. In the hopping game: only the BattleResult.
    /// </summary>
    Result = 22,
    /// <summary>Ends the program.</summary>
    Exit = 23,
    /// <summary>
    /// A statistic of the player changes. Parameters: StatisticParameter, value (float), and whether the value is added (true) or
    /// replaces the old one (false).
    /// </summary>
    StatisticUpdate = 24,
    /// <summary>An interactive object was used. Parameters: the ids of the object and of its user (int).</summary>
    UsedReactor = 25,
    /// <summary>The interactive object within the player's reach has changed. Parameters: the object (Transform), or none if nothing is in reach.</summary>
    SetCurrentInteract = 26,
    /// <summary>
    /// A player joined the match. Parameters in the crowd battle: the new crowd (PlayerCrowd). Elsewhere: a bot's name (string)
    /// and id (int).
    /// </summary>
    Connected = 27,
    /// <summary>A crowd has left the match. Parameters: its team (int).</summary>
    Disconnected = 28,
    /// <summary>A rescued friend speaks. Parameters: SayTextTypeHero.</summary>
    Say = 29,
    /// <summary>The player has signed in.</summary>
    SignIn = 30,
    /// <summary>
    /// Starts a battle. Parameters in the shooter: the map's name (string), and from the scenes service its IMapEntity; a
    /// GameMode is only used if true is sent with it. In other games: none.
    /// </summary>
    ToBattle = 31,
    /// <summary>
    /// Shows an announcement. Parameters: a text key (string). For a near miss: reward (double), text and vehicle (Transform).
    /// For the tower: whether its window moves aside (bool).
    /// </summary>
    Annoncement = 32,
    /// <summary>A map was loaded. Parameters: its id (int), its scene (string), whether it is a battle map (bool), its IMapEntity.</summary>
    LevelLoaded = 33,
    /// <summary>Progress of loading a map. Parameters: the loaded share (float, 0 to 1).</summary>
    LevelLoading = 34,
    /// <summary>
    /// Returns from a battle to the base, garage or menu. Parameters: whether an ad was just watched (bool); in the traffic game
    /// also the BattleResult.
    /// </summary>
    ToHangar = 35,
    /// <summary>The object in the centre of the view has changed. Parameters: the object (IHighlightable), or none.</summary>
    Highlighted = 36,
    /// <summary>The language has changed, so all texts are translated again.</summary>
    TranslateAll = 37,
    /// <summary>Opens a window with a warning. Parameters: text and caption (WarningMsg).</summary>
    Warning = 38,
    /// <summary>
    /// The player buys something in a shop. Parameters in the merge game: the type (ReferenceType) and id (string) of the
    /// purchase, and true if the button for a quick purchase was used. In the shooter: the item's card (ItemShop).
    /// </summary>
    ItemShopBuy = 39,
    /// <summary>An item was selected in the shop. Parameters: its card (ItemShop).</summary>
    ItemShopSelect = 40,
    /// <summary>The catalogue is ready. Parameters: all soldiers (List of IUnitEntity) and all items on offer (List of IShopEntity).</summary>
    EntitiesInited = 41,
    /// <summary>
    /// Puts an item into an equipment tile. Parameters: the item (IShopEntity) and the tile's number (int). Without parameters,
    /// all tiles stop waiting for an item.
    /// </summary>
    ItemChange = 42,
    /// <summary>Another soldier is shown. Parameters: the soldier (IUnitEntity).</summary>
    EntityUpdated = 43,
    /// <summary>An item was clicked in the shop. Parameters: its card (ItemShop).</summary>
    ItemShopClick = 44,
    /// <summary>A tab of the shop was selected. Parameters: the tab (WindowTabs) and the type of items in it.</summary>
    TabShopSelect = 45,
    ToShop = 46,
    FromShop = 47,
    /// <summary>
    /// Adds a weapon to the player's equipment. Parameters: the weapon's id (int), its ItemShopType and true. Without parameters,
    /// asks for the weapon that is shown.
    /// </summary>
    AddToStackNew = 48,
    /// <summary>Asks for a map to be loaded. Parameters: the scene's name (string), or none for a random map.</summary>
    LoadLevelRequest = 49,
    /// <summary>
    /// The UI hub has opened a page. Parameters: the new page (Page), the page to which its window returns (Page), then data for
    /// that window.
    /// </summary>
    SetPage = 50,
    ShopInited = 51,
    /// <summary>Starts a level, or opens the page to choose a game mode.</summary>
    ToGameMode = 52,
    ToSettings = 53,
    /// <summary>A cheat has changed the money or experience of the player.</summary>
    UpdateProfileInfo = 54,
    /// <summary>A group of the settings was selected. Parameters: the group (ISettingGroup).</summary>
    SettingsGroupClick = 55,
    /// <summary>The options have new values. Parameters: OptionsGroupType and the options by type (Dictionary).</summary>
    OptionSet = 56,
    OptionGet = 57,
    /// <summary>An option in the settings window was changed. Parameters: its row (IItemOption).</summary>
    OptionSave = 59,
    /// <summary>The settings are ready to be shown. Parameters: all options (List of IOptionEntity).</summary>
    SettingsInit = 60,
    /// <summary>Asks the options service for <see cref="SettingsInit"/>.</summary>
    InitOptions = 61,
    /// <summary>The player closes the settings without saving.</summary>
    OptionCancel = 62,
    /// <summary>
    /// Options take effect. Parameters: one option (OptionType) and its value (float), or OptionsGroupType and the options by
    /// type (Dictionary).
    /// </summary>
    OptionApply = 63,
    /// <summary>The options have taken effect and are saved.</summary>
    SettingsSave = 64,
    /// <summary>The player clicked the battle menu's button for ending the program.</summary>
    BattleMenuToExit = 65,
    /// <summary>The player has fired a shot.</summary>
    Shot = 66,
    /// <summary>
    /// The camera's zoom has changed. Parameters: camera distance (float, 0 to 1). In the shooter: whether the player looks
    /// through the scope (bool).
    /// </summary>
    Zoom = 67,
    /// <summary>The player moves the control of an option. Parameters: the new value (float) and the option (OptionType).</summary>
    OptionChanged = 68,
    /// <summary>The options on the screen count as unchanged from now on.</summary>
    OptionRefresh = 69,
    StartLogIn = 70,
    /// <summary>Asks for a random tip for the loading screen.</summary>
    GetTip = 71,
    /// <summary>A tip for the loading screen. Parameters: the tip (ITipEntity).</summary>
    SendTip = 72,
    ShowTab = 73,
    /// <summary>
    /// Another weapon is in use. Parameters: its position in the equipment (int). In the hopping game: the weapon ranks that a
    /// chest may hold (List of long).
    /// </summary>
    SetWeapon = 74,
    /// <summary>Opens the menu of a running battle.</summary>
    ExitMenu = 75,
    /// <summary>Closes the menu of a running battle and returns to the battle.</summary>
    ExitMenuReturn = 76,
    /// <summary>The player clicked the battle menu's button for returning to the base.</summary>
    BattleMenuToBase = 77,
    ScrollClick = 78,
    BuyDetailedEntity = 79,
    SwitchWeapon = 80,
    /// <summary>An explosion has taken place. Same parameters as the request that caused it.</summary>
    Explosion = 81,
    /// <summary>The player closes the settings and keeps the changes.</summary>
    OptionOk = 82,
    /// <summary>
    /// Asks the player to confirm leaving. Parameters: the question (string) and the page to open after a yes (Page). Page.None
    /// ends the program.
    /// </summary>
    ApplyExitWindow = 83,
    /// <summary>The player confirmed the question. Parameters from the button: none. From the window: the page to open (Page) and true.</summary>
    ApplyWindowApply = 84,
    /// <summary>The player declined the question.</summary>
    ApplyWindowCancel = 85,
    /// <summary>The game captures or releases the mouse pointer. Parameters: whether the pointer is captured (bool).</summary>
    LockCursor = 86,
    /// <summary>The player continues a paused battle.</summary>
    EndPause = 87,
    /// <summary>Tells the confirmation window what to ask. Parameters: the question (string) and the page to open after a yes (Page).</summary>
    ApplyExitWindowData = 88,
    /// <summary>The player wants to end the program from the main menu.</summary>
    MainMenuToExit = 89,
    /// <summary>The weapons of the player's equipment. Parameters: true and their ids (List of int). Without parameters, asks for this message.</summary>
    SetStackElements = 90,
    /// <summary>The player left a page without choosing anything. Parameters: the page (Page). The window for ratings sends true instead.</summary>
    CancelPage = 91,
    /// <summary>Leaves the match.</summary>
    Disconnect = 92,
    GetAudioSource = 93,
    /// <summary>A sound source was created. Parameters: the source (SoundSource), its channel, and the ItemAudioSource itself.</summary>
    SetAudioSource = 94,
    /// <summary>A team has scored. Parameters: its number and its score (int).</summary>
    SetTeamScore = 95,
    /// <summary>Asks to bring the player's unit back after its death.</summary>
    RespawnRequest = 96,
    /// <summary>The time shown on the match's clock has changed. Parameters: the time as text (string) and the GamePhase.</summary>
    BattleTime = 97,
    RespawnMessage = 98,
    /// <summary>A unit changes to the colours of a team. Parameters: the team's number (int).</summary>
    SetTeam = 99,
    /// <summary>
    /// The player's number of grenades has changed. Parameters: the number plus one (int), seconds until a thrown grenade
    /// explodes (int), icon (string), and the grenade if one was just thrown (Transform).
    /// </summary>
    GrenadesUse = 100,
    /// <summary>The player's number of turrets has changed. Same parameters as <see cref="GrenadesUse"/>.</summary>
    TurretUse = 101,
    ToEquipment = 102,
    /// <summary>An item on the ground can be picked up. Parameters: the item (Transform). Without parameters, the player pressed the key for it.</summary>
    ShowDropedItem = 103,
    /// <summary>Switches the hints for items on the ground on or off. Parameters: whether they are shown (bool).</summary>
    ViewInteractiveUse = 104,
    /// <summary>The player has no weapon in hand any more.</summary>
    WeaponDropped = 105,
    StackChecked = 106,
    /// <summary>A weapon in the player's equipment was replaced. Parameters: WeaponSlot, position in the equipment and the new weapon's id (int).</summary>
    StackChange = 107,
    /// <summary>The player took a weapon in hand. Parameters: WeaponSlot, its id (int), all weapons carried (List of StackItem).</summary>
    StackWeaponTaken = 108,
    /// <summary>The player's saved choice of weapon has changed. Parameters: WeaponSlot and weapon id (int).</summary>
    ProfileWeaponChase = 109,
    /// <summary>The window with the soldiers was opened.</summary>
    InitSlots = 110,
    /// <summary>An equipment tile is no longer selected. Parameters: the tile's number (int).</summary>
    DeselectSlot = 111,
    /// <summary>Asks the equipment service to update its debug information.</summary>
    RefreshDebug = 112,
    /// <summary>
    /// Asks the player to confirm a purchase or sale, or returns the answer. Question: false, caption and text (string),
    /// ItemOperationType, item (IShopEntity). Answer: true, item, ItemOperationType, whether the player agreed (bool).
    /// </summary>
    ItemShopOperation = 113,
    /// <summary>The player agreed to a purchase or sale.</summary>
    ItemShopOperationAply = 114,
    /// <summary>The player declined a purchase or sale.</summary>
    ItemShopOperationCancel = 115,
    /// <summary>Starts an animation. Parameters: which one (AnimationType, or HandsAnimationType for bare hands) and its value, if it has one.</summary>
    AnimationRequest = 116,
    /// <summary>
    /// Selects an item for an equipment tile. Parameters from a tile: MessageType.Request, ItemShopType, tile number (int),
    /// whether it may stay empty (bool), its item. To the tile: MessageType.Answer and the item (IShopEntity). For a season:
    /// ReferenceType and its order (long).
    /// </summary>
    SelectItem = 117,
    /// <summary>The player sold an item. Parameters: its id (int).</summary>
    EntitySell = 118,
    /// <summary>An item was double-clicked in the shop. Parameters: its card (ItemShop).</summary>
    ItemDoubleClick = 119,
    /// <summary>Updates the items of the shop. Parameters: MessageType.Request, or MessageType.Answer once the items are up to date.</summary>
    RefreshShopItemStats = 120,
    /// <summary>The player earned points in a battle. Parameters: what for, as a text key (string), and the points (int).</summary>
    BattleAchieveRequest = 121,
    /// <summary>A weapon kicks back. Parameters: the strength (float).</summary>
    Recoil = 122,
    /// <summary>
    /// Another player's unit gets its name plate. Parameters: what highlights the unit (IHighlightable), whether the plate is
    /// always visible (bool), its hit points (IDamageHandler).
    /// </summary>
    HighlighlerCreated = 123,
    /// <summary>Plays one of an object's own effects. Parameters: EffectTarget, and the position (Transform) if it is not the object's own.</summary>
    EffectRequest = 124,
    /// <summary>Shows or hides a window. Parameters: whether it is shown (bool).</summary>
    ShowWindowRequest = 125,
    /// <summary>The player reached a new rank. Parameters: the rank (IRank). In a battle: its number and the kills it takes (int).</summary>
    RankUp = 126,
    /// <summary>The player scored a kill. Parameters: kills since the last rank (int).</summary>
    FragUp = 127,
    /// <summary>
    /// Plays a sound. Parameters for an object: which of its own sounds (EffectTarget). For the UI hub: the sound's number (int),
    /// and true to stop it.
    /// </summary>
    SoundRequest = 128,
    AxisVector = 129,
    /// <summary>The player stands up or crouches. Parameters: whether the player crouches (bool).</summary>
    Crouch = 130,
    Jump = 131,
    /// <summary>A run of the hopping game is over.</summary>
    Reload = 132,
    /// <summary>A unit changes its gait. Parameters: the new SpeedState and the speed until now (float).</summary>
    SpeedChanged = 133,
    /// <summary>A window was opened. Parameters: WindowType.</summary>
    WindowOpened = 134,
    /// <summary>A window was closed. Parameters: WindowType and the window's first page (Page).</summary>
    WindowClosed = 135,
    /// <summary>An object shows another model. Parameters: the model (IModel).</summary>
    ModelInstantiated = 136,
    /// <summary>The store for in-app purchases is ready.</summary>
    InAppInitialized = 137,
    BattleMessage = 138,
    /// <summary>
    /// An event for the battle feed. Parameters: who (string), whom (string), what happened as a text key (string), icon
    /// (string), the first one's team (int).
    /// </summary>
    BattleMessageRequest = 139,
    ItemShopChase = 140,
    /// <summary>Asks to destroy an object of the scenery for all players. Parameters: its number (int).</summary>
    DestroyObjectRequest = 141,
    /// <summary>An object of the scenery was destroyed for all players. Parameters: its number (int).</summary>
    DestroyObjectReceive = 142,
    /// <summary>The pointer enters or leaves an equipment slot. Parameters: the slot (WeaponSlot) and whether the pointer is over it (bool).</summary>
    HighlightItem = 143,
    /// <summary>Asks the UI hub to open a page. Same parameters as <see cref="SetPage"/>, which the hub sends in response.</summary>
    RequestPage = 144,
    /// <summary>The tutorial has reached its next step.</summary>
    NextItem = 145,
    /// <summary>The parts of a character's outfit are ready. Parameters: the parts (list of ICustomizationSlot).</summary>
    ItemsInited = 146,
    /// <summary>Switches to another skin. Parameters: 1 for the next skin, -1 for the previous one (int).</summary>
    NextSkin = 147,
    /// <summary>The character wears another skin. Parameters: the skin (UnitSkin).</summary>
    SkinSet = 148,
    /// <summary>An animation has ended. Parameters: which one (AnimationType).</summary>
    AnimationResponse = 149,
    /// <summary>An item on the ground was picked up.</summary>
    PickedUp = 150,
    /// <summary>
    /// Asks to break an object of the scenery for all players. Parameters: its number (int), centre of the explosion (Vector3),
    /// force and radius (float).
    /// </summary>
    FracturedRequest = 151,
    /// <summary>
    /// An object of the scenery was broken for all players. Parameters: its number (int), centre of the explosion (Vector3),
    /// force and radius (float).
    /// </summary>
    FracturedReceive = 152,
    /// <summary>
    /// A notice during a battle. Parameters in the crowd battle: the bonus that has started (TimeBonusLogic). In the shooter: the
    /// text (string), or none to hide it.
    /// </summary>
    BattleInformation = 153,
    /// <summary>An event of the match, as the network delivers it. Parameters: its type (NetEvent), then the data of that event.</summary>
    NetMessageReceive = 154,
    DestroyPlayerRequest = 155,
    /// <summary>A pick-up or bonus has changed a setting of a unit. The unit's hit points pass this on with their new value (Clamper).</summary>
    ImpactApplied = 156,
    /// <summary>A unit was created. Parameters: its Transform in a battle, its component in other games.</summary>
    UnitInstantiated = 157,
    /// <summary>A carried item is back in the level.</summary>
    ItemDropped = 158,
    /// <summary>Shows the next ship in the base.</summary>
    NextUnit = 159,
    FoundObject = 160,
    /// <summary>The player starts looking for a match.</summary>
    ToMatchMaker = 161,
    /// <summary>The player joined the room of a match and waits for others.</summary>
    JoinRoom = 162,
    /// <summary>The player's saved data was loaded.</summary>
    ProfileLoaded = 163,
    /// <summary>A service is being destroyed. Parameters: its key (StaticType).</summary>
    DestroyStatic = 164,
    /// <summary>The player drags something. Parameters: the dragged object (IDraggableObject), or none once it is released.</summary>
    DragEvent = 165,
    /// <summary>The player accepted the privacy policy.</summary>
    PrivatePolicyAgreed = 166,
    /// <summary>The player rated the game. Parameters: the stars given (int).</summary>
    Rate = 167,
    SetSound = 168,
    SetMusic = 169,
    LoginChange = 170,
    /// <summary>Two ships were merged into one. Parameters: the new ship (Transform) and its level (long).</summary>
    MergeUnit = 171,
    /// <summary>A ship was sent on its route.</summary>
    PutUnitToWay = 172,
    /// <summary>A ship was called back from its route.</summary>
    ReturnUnit = 173,
    /// <summary>A box was opened. Parameters on the farm: the plant (DataPlant), the box and its content (FoundPart). In the merge game: none.</summary>
    OpenBox = 174,
    /// <summary>The player exchanged one currency for another.</summary>
    Exchange = 175,
    /// <summary>The player opened the second tab of a window.</summary>
    OthersClick = 176,
    /// <summary>The camera came closer or moved away. Parameters: whether it is near (bool).</summary>
    ZoomPercent = 177,
    /// <summary>A ship has brought in money.</summary>
    Earnings = 178,
    /// <summary>The player continues with the saved state from the server.</summary>
    ServerClick = 179,
    /// <summary>The player continues with the saved state on this device.</summary>
    LocalClick = 180,
    /// <summary>A box has landed on the board.</summary>
    LandingBox = 181,
    /// <summary>Shows a short warning. Parameters: the text or its key (string), and the seconds it stays (int) if not the usual time.</summary>
    ShowWarning = 182,
    /// <summary>A weapon is about to fire automatically. Parameters: the countdown (Clamper).</summary>
    AutoShotTimer = 183,
    /// <summary>Progress of loading the game. Parameters: the loaded share (float, 0 to 1).</summary>
    LoadingProgress = 184,
    /// <summary>
    /// An entry of a list was clicked. Parameters: the player's data for it, such as DataUnitHero, then its ReferenceType or the
    /// Page concerned, if several lists listen.
    /// </summary>
    ItemClick = 185,
    /// <summary>The number of opponents beaten has changed. Parameters: the number (int).</summary>
    Kills = 186,
    /// <summary>Shows or hides the panels on the screen. Parameters: whether they are hidden (bool).</summary>
    HidePanels = 187,
    /// <summary>Shows a banner. Parameters: the banner's page (Page) and its content.</summary>
    InformerShow = 188,
    OwnKilled = 189,
    /// <summary>Switches the camera to its other mode.</summary>
    SwitchCamera = 190,
    SetVibration = 191,
    /// <summary>Restores earlier purchases from the store.</summary>
    RestoreTransactions = 192,
    /// <summary>A room for a match was created.</summary>
    CreateRoom = 193,
    SlotClick = 194,
    SetBlood = 194,
    RequestAchievment = 195,
    RequestLogin = 196,
    RequestLeaderboard = 197,
    /// <summary>The player rents a hero's skin. Parameters: the hero (DataUnitHero).</summary>
    RentSkin = 198,
    /// <summary>
    /// A flying coin has reached the counter. Parameters: how much money it stands for (int), and as the third bool whether
    /// <see cref="CheckAddMoney"/> announced it.
    /// </summary>
    AddMoney = 199,
    /// <summary>Builds the next storey of the tower, if the player has enough stars.</summary>
    TowerBuild = 200,
    /// <summary>Progress towards an achievement. Parameters: its number (int).</summary>
    AchieveIncrement = 201,
    /// <summary>A daily bonus is waiting.</summary>
    DailyNotification = 203,
    DailyClaim = 204,
    /// <summary>Sets the page that the game opens first. Parameters: the page (Page).</summary>
    SetStartPage = 205,
    /// <summary>A new month has begun, and with it a new calendar of daily bonuses.</summary>
    DailyNewMonth = 206,
    /// <summary>A tutorial step was completed. Parameters: the step's number (long).</summary>
    TutorialStepComplete = 207,
    /// <summary>Shows a pop-up. Parameters: PopupType and its content.</summary>
    NewPopup = 208,
    TutorialCompleted = 209,
    /// <summary>The player received some of a resource. Parameters: the resource (DataResource) and the amount added (double).</summary>
    AddResources = 210,
    /// <summary>A resource counter was created. Parameters: the resource (DataResource), the label with its amount (Label) and its icon (Image).</summary>
    RegisterResourceElements = 211,
    /// <summary>A notice was added to a queue, and its panel can show it.</summary>
    GameNotificationAdded = 212,
    /// <summary>Asks to show a rewarded ad.</summary>
    RequestADS = 213,
    /// <summary>A new day has begun by the player's calendar while the game was running.</summary>
    NewDay = 214,

    // Merge game
    /// <summary>The player begins to drag a unit on the board.</summary>
    DragUnitStart = 300,
    /// <summary>The player stops dragging a unit on the board.</summary>
    DragUnitEnd = 301,
    /// <summary>Shows a line of text for a while. Parameters: seconds (int) and text (string), or true to hide it.</summary>
    ShowSimplePanel = 302,
    /// <summary>The bonus helicopter has landed.</summary>
    RandomBonusSpawn = 303,
    /// <summary>The player clicked the button for a speed boost.</summary>
    SpeedUpButton = 304,
    /// <summary>The bonus helicopter flies somewhere else. Parameters: the helicopter and its propellers (Transform).</summary>
    RandomBonusRelocate = 305,
    /// <summary>The player joined a tournament.</summary>
    TournamentEnter = 306,
    /// <summary>The player bought the helicopter's bonus. Parameters: the helicopter and its propellers (Transform).</summary>
    RandomBonusBought = 307,

    // Farm
    /// <summary>Tapping a plot now does something else. Parameters: GardenMode.</summary>
    GardenModeChanged = 500,
    /// <summary>A coin was collected from a plot. Parameters: the coin (Image) and the plot (IDropSite).</summary>
    IncomeCollected = 501,
    /// <summary>The next season has begun.</summary>
    NextSeason = 502,
    /// <summary>The player can afford something new in the shop.</summary>
    ShopNotification = 503,
    BonusCloud = 504,
    /// <summary>An experience star was collected from a plot. Parameters: the star (Image) and the plot.</summary>
    ExpCollected = 505,
    /// <summary>The player empties a silo. Parameters: the silo (Transform).</summary>
    SiloCollect = 506,
    /// <summary>The harvest begins or is left. Parameters: none when it begins, false when it is left.</summary>
    ToHarvest = 507,
    /// <summary>Shows how plants are harvested. Parameters: the plants (PlantPair).</summary>
    HarvestAnimation = 508,
    /// <summary>A plot was harvested. Parameters: the plot's group (int), the plot (IDropSite), whether it is empty now (bool).</summary>
    SlotHarvested = 509,
    /// <summary>A tap now buys another number of plants. Parameters: PlantCountMode.</summary>
    GardenPCMModeChanged = 510,
    /// <summary>The player accepted the silo as a gift.</summary>
    SiloReceived = 511,
    /// <summary>The player is offered a silo as a gift.</summary>
    SiloOffer = 512,
    /// <summary>A part of a plant was found. Parameters: the plant (DataPlant) and whether it was complete already (bool).</summary>
    PartFound = 513,
    /// <summary>A plot was opened. Parameters: the number of open plots (long).</summary>
    SlotOpened = 514,
    /// <summary>The player received boxes.</summary>
    BoxReceived = 515,
    /// <summary>Starts the chain of rewarded ads again.</summary>
    RemakeChain = 516,
    /// <summary>
    /// A reward is ready. Parameters in the hopping game: how often the stage's reward is paid (long), whether coins fly (bool),
    /// whether the coins of this run count (bool). On the farm: none.
    /// </summary>
    ChainRewardReady = 517,
    /// <summary>Progress in a chain of rewarded ads. Parameters: the number of steps done.</summary>
    ChainAdsStep = 518,
    /// <summary>All plots have been harvested.</summary>
    AllSlotsHarvested = 519,
    /// <summary>A quest's state has changed. Parameters: the quest (DataQuest).</summary>
    QuestStateChanged = 520,
    /// <summary>A new quest has started.</summary>
    QuestsNotification = 521,
    /// <summary>Shows flying seeds. Parameters: the cart that they come from (Transform), then none for each seed.</summary>
    SeedsAnimation = 522,

    // Hero
    /// <summary>
    /// A window that should pause the game has opened or closed. Parameters: whether it has opened (bool). Nothing receives
    /// this message: games pause when the page changes, see <see cref="Clock.IsPaused"/>.
    /// </summary>
    PauseGame = 601,
    /// <summary>Announces money that flying coins will bring. Parameters: the amount (double), or true to pay at once whatever has not arrived.</summary>
    CheckAddMoney = 602,
    /// <summary>
    /// Pays a reward. Parameters: the reward (ReferenceLootBox), its position (Vector3), how often it is paid (long), whether
    /// coins fly (bool), whether the coins of this run count (bool).
    /// </summary>
    Reward = 603,
    /// <summary>The boss was beaten. Parameters: the position where the friend waits for rescue (Vector3).</summary>
    BossDie = 604,
    /// <summary>
    /// Shows an emotion over a character. Parameters: the character (Transform) and a text key (string) or a Picture. True alone
    /// hides all emotions.
    /// </summary>
    ShowEmotion = 605,
    BlockMovement = 606,
    /// <summary>Tells the settings window where to return. Parameters: the page (Page).</summary>
    LastPage = 607,
    CheckPoint = 608,
    UpdateWeapon = 609,
    /// <summary>The window became wide or tall. Parameters: whether it is wide (bool).</summary>
    ChangeOrientation = 610,
    PlayerDie = 611,
    /// <summary>
    /// Lets coins fly to a counter. Parameters: the counter (Transform), how many (long), DataResource, their start in the window
    /// (Vector2). True alone ends all flights.
    /// </summary>
    SpawnCoin = 612,

    // Small games
    /// <summary>
    /// Hides the button to subscribe after a delay. Parameters: the seconds until then (int). From the button itself: true, which
    /// hides nothing.
    /// </summary>
    Subscribe = 701,
    /// <summary>Progress of the run. Parameters: the share of the track that the player has covered (float, 0 to 1).</summary>
    GameProgress = 702,
    /// <summary>A link in a text was clicked. Parameters: the id of the page it leads to (in ZuParams).</summary>
    TextBoxLink = 901,
}

/// <summary>When an <see cref="Instantiator"/> creates its objects automatically: never, when it is created, or on its first frame.</summary>
public enum Method { None = 0, Awake = 1, Start = 2 }
