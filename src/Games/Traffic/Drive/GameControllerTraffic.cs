namespace Vrex.TRAFFIC;

/// <summary>
/// Runs the sequence of levels: builds the current one, places the player's vehicle, starts the drive, and opens the
/// result or fail page at its end.
/// </summary>
public class GameControllerTraffic : LevelManager<LevelTraffic>
{
    /// <summary>Number of finished levels from which an interstitial advertisement may appear on the way back to the menu.</summary>
    const int InterstitialLevel = 11;

    /// <summary>Name of the banner advertisement.</summary>
    const string Banner = "banner";

    /// <summary>Time in seconds between a new player's first crash and his second attempt.</summary>
    const float RetryDelay = 1.2f;

    public InterstitialAdsHelper interstialAdsHelper = new();
    public RateUsHelperPomberly rateUsHelper = new();

    /// <summary>Templates for the buildings at both ends of the road, and for the waiting passengers. Chosen at random.</summary>
    public Template[] buildings = [], passengers = [];

    /// <summary>Appearances of the town, by the colour index of a level.</summary>
    public List<LevelTheme> levelTextures = [];

    /// <summary>Colours of the fog, by the colour index of a level.</summary>
    public List<Color> levelColors = [];
    public Sky? sky;

    /// <summary>Follows the player's vehicle. Contains the weather effects.</summary>
    public Transform? follower;

    /// <summary>Current appearance of the town. It stays if a level's colour index is not in the list.</summary>
    LevelTheme? levelMaterial;
    CameraSystemTraffic? cameraSystem;

    /// <summary>Whether the next crash only puts the player back on the road. True for the first crash in the first level.</summary>
    bool hasFreeRetry;

    public static GameControllerTraffic? Current => ExtensionsBase.Instance(StaticType.GameManager) as GameControllerTraffic;

    /// <summary>The player's vehicle. It is created once and used in all levels.</summary>
    public VehicleTraffic? Vehicle { get; private set; }

    /// <summary>Whether the level is built and the player's vehicle is on its road.</summary>
    public override bool IsReady => base.IsReady && Vehicle.IsAlive();

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.ProfileLoaded: PrepareToStartGame(); break;
            case Message.ToBattle when IsReady: SendToUI(Message.RequestPage, Page.GameMode); break;
            case Message.SetPage when parameters.Get<Page>(0) == Page.GameMode: StartGame(revive: parameters.Get<bool>(0)); break;
            case Message.SetPage when parameters.Get<Page>(0) == Page.Base:
                if (Vehicle is { InputOn: true }) Vehicle.GoBack();
                ShowOrStopBanner();
                break;
            case Message.ToHangar: Return(skipAd: parameters.Get<bool>(0), parameters.Get<BattleResult>(0)); break;
        }
    }

    /// <summary>Starts the drive, or continues it after a crash.</summary>
    public void StartGame(bool revive)
    {
        if (!IsReady) return;
        if (revive)
        {
            cameraSystem?.LookAhead();
            Vehicle!.Revive();
            Level!.DeleteCrashes();
            return;
        }
        Vehicle!.StartGame();
        Level!.StartGame(Record.reward.Clone());
    }

    /// <summary>Called when the player's vehicle has arrived or crashed. Opens the result or fail page.</summary>
    public void OnEndMove(VehicleTraffic vehicle, bool won)
    {
        vehicle.CanMove = false;
        if (!won && hasFreeRetry)
        {
            hasFreeRetry = false;
            After(RetryDelay, TryAgain);
            return;
        }
        cameraSystem?.LookBack();
        if (won) SendToUI(Message.RequestPage, Page.Result, currentDataLevel, Level);
        else SendToUI(Message.RequestPage, Page.Fail, vehicle.DistancePercent);
    }

    void TryAgain()
    {
        Vehicle!.GoBack();
        Level!.DeleteCrashes();
        // The player may have returned to the menu.
        if (UI?.CurrentPage == Page.GameMode) Vehicle.StartGame();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        cameraSystem = Object.GetBelow<CameraSystemTraffic>();
    }

    protected override void OnFrame()
    {
        if (Vehicle.IsAlive()) follower?.Position = Vehicle.Transform.Position;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Vehicle?.OnEndMove -= OnEndMove;
    }

    void ShowOrStopBanner()
    {
        if (interstialAdsHelper.CheckAvailable()) AdsManager?.ShowAds(Banner, null);
        else AdsManager?.StopAds(Banner);
    }

    void Return(bool skipAd, BattleResult result)
    {
        if (!skipAd && dataLevels?.Current >= InterstitialLevel) interstialAdsHelper.ShowADS();
        else if (result == BattleResult.Victory && Payer is { } payer) rateUsHelper.Init(payer);
        PrepareToStartGame();
    }

    protected override IEnumerator<Wait> Build()
    {
        yield return Wait.NextFrame;
        var isReplay = IsReplay;
        if (!isReplay) CreateLevel();
        if (Level is not { } level) yield break;
        level.ResetSpawns();
        level.NearMissCount = 0;
        yield return Wait.NextFrame;
        PlaceVehicle(level, isReplay);
    }

    void CreateLevel()
    {
        if (ReplaceLevel() is not { } level) return;
        level.Init();
        level.CreateBuildings(buildings.RandomElement()!.Create(), buildings.RandomElement()!.Create());
        ApplyTheme(level, Record.color < 0 ? ExtensionMethods.GetRandom(levelTextures.Count) : (int)Record.color);
        level.CreatePassenger(passengers.RandomElement()!.Create());
    }

    void ApplyTheme(LevelTraffic level, int index)
    {
        if (index < levelTextures.Count) levelMaterial = levelTextures[index];
        if (index < levelColors.Count) sky?.Fog = levelColors[index];
        levelMaterial?.ApplyTo(level.Object, follower?.Object.GetBelow<ParticleEmitter>());
    }

    /// <summary>Puts the player's vehicle on the road. When a level is repeated, it starts at the passenger's stop.</summary>
    void PlaceVehicle(LevelTraffic level, bool isReplay)
    {
        hasFreeRetry = dataLevels!.Current == 0;
        var vehicle = Vehicle ??= CreateVehicle();
        var spawn = level.PlayerSpawn!;
        vehicle.Camera = cameraSystem;
        vehicle.LevelTraffic = level;
        cameraSystem?.LookAhead();
        vehicle.Transform.Rotation = spawn.Transform.Rotation;
        vehicle.Init(isMe: true);
        vehicle.SetWay(spawn.Way, isReplay ? spawn.Way.GetByType(WaypointType.Stop) : null);
        SendToUI(Message.UnitInstantiated, vehicle);
    }

    VehicleTraffic CreateVehicle()
    {
        var vehicle = Resources.Load<Template>(VehicleTraffic.TemplatePath)!.Create().Get<VehicleTraffic>()!;
        vehicle.Object.Name = "[Player]";
        vehicle.OnEndMove += OnEndMove;
        return vehicle;
    }
}
