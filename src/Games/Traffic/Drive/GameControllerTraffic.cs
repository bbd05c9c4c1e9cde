namespace Vrex.TRAFFIC;

/// <summary>
/// Runs the loop of the levels: builds the current one, puts the player's vehicle on its road, starts the drive, and
/// turns its end into the result page or the fail page.
/// </summary>
public class GameControllerTraffic : LevelManager<LevelTraffic>
{
    /// <summary>From so many finished levels on, the way back to the menu is one more break for an interstitial.</summary>
    const int InterstitialLevel = 11;
    public const string Banner = "banner";

    /// <summary>Seconds from a new player's first crash to the second try.</summary>
    const float ShockTime = 1.2f;

    public InterstitialAdsHelper interstialAdsHelper = new();
    public RateUsHelperPomberly rateUsHelper = new();

    /// <summary>What may stand at the two ends of the road, and who may wait there.</summary>
    public Template[] buildings = [], passengers = [];

    /// <summary>The looks of the town and the colours of its fog, by a level's colour index.</summary>
    public List<LevelTheme> levelTextures = [];
    public List<Color> levelColors = [];
    public Sky? sky;

    /// <summary>Goes along with the vehicle, and carries the weather.</summary>
    public Transform? follower;

    /// <summary>The look in force: a level whose index names none keeps it.</summary>
    LevelTheme? levelMaterial;
    CameraSystemTraffic? cameraSystem;

    /// <summary>The first crash in the first level only sets the player back.</summary>
    bool hasFreeRetry;

    public static GameControllerTraffic? Current => ExtensionsBase.Instance(StaticType.GameManager) as GameControllerTraffic;

    /// <summary>The player's: it is made once and kept from level to level.</summary>
    public VehicleTraffic? Vehicle { get; private set; }

    /// <summary>The vehicle stands in its level, and nothing is being built.</summary>
    public override bool IsReady => base.IsReady && Vehicle.IsAlive();

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.ProfileLoaded: PrepareToStartGame(); break;
            case Message.ToBattle when IsReady: Request(Page.GameMode); break;
            case Message.SetPage when parameters.Get<Page>(0) == Page.GameMode: StartGame(revive: parameters.Get<bool>(0)); break;
            case Message.SetPage when parameters.Get<Page>(0) == Page.Base:
                if (Vehicle is { InputOn: true }) Vehicle.GoBack();
                ShowOrStopBanner();
                break;
            case Message.ToHangar: Return(skipAd: parameters.Get<bool>(0), parameters.Get<BattleResult>(0)); break;
        }
    }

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

    public void OnEndMove(VehicleTraffic vehicle, bool won)
    {
        vehicle.CanMove = false;
        if (!won && hasFreeRetry)
        {
            hasFreeRetry = false;
            After(ShockTime, TryAgain);
            return;
        }
        cameraSystem?.LookBack();
        if (won) Request(Page.Result, currentDataLevel, Level);
        else Request(Page.Fail, vehicle.DistancePercent);
    }

    void TryAgain()
    {
        Vehicle!.GoBack();
        Level!.DeleteCrashes();
        // The player may have left for the menu.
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
        Dress(level, Record.color < 0 ? ExtensionMethods.GetRandom(levelTextures.Count) : (int)Record.color);
        level.CreatePassenger(passengers.RandomElement()!.Create());
    }

    void Dress(LevelTraffic level, int index)
    {
        if (index < levelTextures.Count) levelMaterial = levelTextures[index];
        if (index < levelColors.Count) sky?.Fog = levelColors[index];
        levelMaterial?.ApplyTo(level.Object, follower?.Object.GetBelow<ParticleEmitter>());
    }

    /// <summary>Whoever tries a level again starts at the passenger's stop.</summary>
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
