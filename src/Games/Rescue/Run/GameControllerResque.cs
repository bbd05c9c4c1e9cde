namespace Vrex.YARROWGATE;

/// <summary>
/// Controls the game. Builds the current level with its chain of animals, lets strays join, counts the score, and opens the
/// result or fail page at the end of a run.
/// </summary>
public class GameControllerResque : LevelManager<LevelResque>
{
    /// <summary>Number of animals that the player leads in a new run.</summary>
    public const int FirstCount = 5;

    /// <summary>Index of the section with the farm, which is the last one.</summary>
    public const int FarmStage = 6;

    /// <summary>Seconds for which the camera shows a new building.</summary>
    public const float VisitTime = 3;

    /// <summary>Number of finished levels from which returning to the menu may show an interstitial advert.</summary>
    const int InterstitialLevel = 6;

    /// <summary>Distance in metres from which new animals walk to their first points.</summary>
    const float RunUp = 5;

    /// <summary>Share of the way beyond which a revive is offered.</summary>
    const float ReviveShare = 0.5f;

    /// <summary>Seconds until the animals return to their points after a new player's first hit.</summary>
    const float SendBackDelay = 1.6f;

    /// <summary>Seconds for which the number of rescued animals is shown.</summary>
    const int CaptionTime = 5;

    /// <summary>
    /// Seconds for which the chain waits after a stray has joined, until the camera shows the road in front of it. Also the wait
    /// after the animals were sent back.
    /// </summary>
    const float PauseTime = 0.9f;

    /// <summary>Number of pitches through which the sound of a point rises before it starts again. Limited, since each pitch is rendered and cached.</summary>
    const int ScoreNotes = 8;

    public InterstialAdsHelper interstialAdsHelper = new();

    /// <summary>Path of the template for all animals. Their models are added to it.</summary>
    public string unitPath = UnitResque.TemplatePath;

    /// <summary>Selections of blocks by difficulty.</summary>
    public DifficultPreset[] diffculties = [];

    /// <summary>Models of animals. Each animal gets a random one.</summary>
    public List<Template> animals = [];

    /// <summary>Appearances of levels. The first level has the first of them, all others a random one.</summary>
    public List<LevelPreset> presets = [];

    /// <summary>Saved score. It grows from level to level until a run is lost.</summary>
    public ReferenceGetter points = new();

    /// <summary>Saved amount of stars.</summary>
    public ReferenceGetter money = new();

    /// <summary>Saved best score.</summary>
    public ReferenceGetter bestPoints = new();

    /// <summary>Saved number of the level, counted from 1. The top bar shows it.</summary>
    public ReferenceGetter levelNumber = new();

    /// <summary>Saved progress of the run, from 0 to 100. The top bar shows it.</summary>
    public ReferenceGetter progress = new();

    /// <summary>Saved number of animals that followed the player at the start of the current level.</summary>
    public ReferenceGetter rowAtStart = new();

    /// <summary>Saved score at the start of the current level.</summary>
    public ReferenceGetter pointsAtStart = new();

    /// <summary>Number of animals with which the next level starts. Grows with each stray that joins the chain.</summary>
    public int counts = FirstCount;

    readonly List<UnitResque> currentUnits = [];
    readonly HoldInput holdInput = new();
    CameraSystemResque? cameraSystem;

    /// <summary>Target of the camera during a run: the last point before the next road.</summary>
    Transform? frontPoint;

    /// <summary>Ends the camera's visit to the farm.</summary>
    Routine? visit;
    RunState state;

    /// <summary>Number of animals for which the level was created.</summary>
    int generatedFor;

    /// <summary>Time in seconds until which the chain waits after a stray has joined.</summary>
    double waitsUntil;

    /// <summary>Score when the chain reached the current section. The score returns to it if the animals are sent back.</summary>
    double scoreAtSectionStart;

    /// <summary>Whether the next hit only sends the chain back. True until the first hit in the first level.</summary>
    bool hasFreeRetry;

    /// <summary>State of a run. <c>Returning</c>: the animals are sent back to their points after a hit that does not end the run.</summary>
    enum RunState { Ready, Running, Returning, Ended }

    public static GameControllerResque? Current => ExtensionsBase.Instance(StaticType.GameManager) as GameControllerResque;

    /// <summary>Animals of the chain, from front to rear.</summary>
    public IReadOnlyList<UnitResque> Units => currentUnits;

    /// <summary>Index of the section in which the rear of the chain stands, or to which it is walking.</summary>
    public int CurrentStage => currentUnits.LastOrDefault()?.CurrentStage ?? 0;

    /// <summary>Whether a run is in progress, but another page is open. Meanwhile the animals cannot be hit, and take no new steps.</summary>
    public bool HasPlayerLeft => IsUnderWay && UI?.CurrentPage != Page.GameMode;

    /// <summary>Whether the last run that has ended beat the best score.</summary>
    public bool HasBrokenRecord { get; private set; }

    /// <summary>Whether the level and all animals of the chain have been created.</summary>
    public override bool IsReady => base.IsReady && currentUnits.Count >= counts;

    /// <summary>Selections of blocks by difficulty. If a difficulty is listed twice, the last entry wins.</summary>
    public IReadOnlyDictionary<int, DifficultPreset> DifficultPresets =>
        field ??= diffculties.GroupBy(preset => preset.Difficult).ToDictionary(same => same.Key, same => same.Last());

    bool IsUnderWay => state is RunState.Running or RunState.Returning;
    DataResource Score => points.GetData<DataResource>()!;

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.SetPage when parameters.Get<Page>(0) == Page.GameMode: StartGame(); break;
            case Message.SetPage when parameters.Get<Page>(0) == Page.Base && (state == RunState.Ended || !IsReady): PrepareToStartGame(); break;
            case Message.ProfileLoaded:
                RestoreChain();
                PrepareToStartGame();
                break;
            case Message.ToHangar when !parameters.Get<bool>(0) && dataLevels?.Current >= InterstitialLevel: interstialAdsHelper.ShowADS(); break;
            case Message.ToBattle when IsReady:
                if (!IsUnderWay) ShowProgress(0);
                SendToUI(Message.RequestPage, Page.GameMode);
                break;
        }
    }

    /// <summary>Starts a run, or continues the one in progress.</summary>
    public void StartGame()
    {
        if (!IsReady || state == RunState.Ended) return;
        LookAtRoad();
        if (IsUnderWay) return;
        state = RunState.Running;
        hasFreeRetry = dataLevels!.Current == 0;
        scoreAtSectionStart = Score.Value;
        foreach (var unit in currentUnits) unit.StartGame();
        Level!.StartGame(Record.reward.Clone());
    }

    /// <summary>Adds a point when an animal has crossed a road.</summary>
    public void IncrementPoints()
    {
        if (state != RunState.Running) return;
        Score.Increment(1);
        Sounds?.Play((int)RescueSound.Across, (int)(Score.Value % ScoreNotes));
    }

    /// <summary>Adds a star that an animal has collected.</summary>
    public void IncrementMoney()
    {
        money.GetData<DataResource>()?.Increment(1);
        Profile?.SaveSoon();
    }

    /// <summary>Prepares a unit for the player's chain. The caller adds it to the chain.</summary>
    /// <param name="index">Place in the chain, counted from the rear.</param>
    public void InitUnit(int index, UnitResque unit)
    {
        unit.Level = Level;
        unit.GameController = this;
        unit.Object.Name = $"[Player] {index}";
        unit.Index = unit.CurrentIndex = index;
        unit.Init(isMe: true);
        unit.OnEndMove += OnEndMove;
        SendToUI(Message.UnitInstantiated, unit);
    }

    /// <summary>
    /// Called when an animal of the chain was hit or has arrived at a point. An arrival only matters if it is that of the rear
    /// behind a road, since the whole chain has crossed the road then.
    /// </summary>
    /// <param name="result">Whether the animal has arrived. False after a hit.</param>
    public void OnEndMove(UnitResque unit, bool result)
    {
        if (state != RunState.Running) return;
        if (!result) HandleHit(unit);
        else if (unit.CurrentIndex != 0 || unit.CurrentStage == 0) return;
        else if (unit.CurrentStage >= FarmStage) Win();
        else LetStrayJoin(unit.CurrentStage);
    }

    /// <summary>Makes all animals ignore the player's control.</summary>
    public void StopAll()
    {
        foreach (var unit in currentUnits) unit.InputOn = false;
    }

    /// <summary>Lets the camera show the farm for some seconds.</summary>
    public void VisitFarm()
    {
        if (!IsReady || state == RunState.Ended) return;
        cameraSystem?.SetTarget(Level!.GetLastBlock(FarmStage - 1));
        visit?.Stop();
        visit = After(VisitTime, LookAtRoad);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        cameraSystem = Object.GetBelow<CameraSystemResque>();
    }

    /// <summary>
    /// Lets the animals move while the player holds the control. All decide on their step before any of them moves, and the
    /// rear decides last. Otherwise an animal could step ahead without the others, and wait forever for an occupied point.
    /// </summary>
    protected override void OnFrame()
    {
        holdInput.Update(counts: UI?.CurrentPage == Page.GameMode);
        if (!holdInput.IsHeld || Clock.Time < waitsUntil) return;
        for (var i = 0; i < currentUnits.Count; i++) currentUnits[i].CheckInput();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        foreach (var unit in currentUnits) unit.OnEndMove -= OnEndMove;
    }

    protected override IEnumerator<Wait> Build()
    {
        state = RunState.Ready;
        yield return Wait.NextFrame;
        RemoveChain();
        // A section has one point for each animal and one for the stray, so a level only fits one length of the chain.
        if (!IsReplay || generatedFor != counts) CreateLevel();
        if (Level is not { } level) yield break;
        levelNumber.GetData<DataLong>()?.Set(dataLevels!.Current + 1);
        level.ResetSpawns();
        cameraSystem?.SetTarget(level.GetLastBlock(0));
        cameraSystem?.SetTargetPosition();
        yield return Wait.NextFrame;
        level.SetAnimals(unitPath, animals);
        for (var index = counts - 1; index >= 0; index--) AddRear(index, level.GetBlock(0, index)!);
        LookAtFront();
    }

    void CreateLevel()
    {
        generatedFor = counts;
        if (ReplaceLevel() is not { } level) return;
        level.Generate(counts, DifficultPresets.GetValueOrDefault((int)Record.difficult)?.Blocks);
        level.Init();
        // A new player always starts in the summer meadow.
        var look = dataLevels!.Current == 0 ? presets.FirstOrDefault() : presets.RandomElement();
        look?.Apply(Object.FindByName("Terrain")!.Get<MeshView>()!, level);
    }

    void RemoveChain()
    {
        visit?.Stop();
        foreach (var unit in currentUnits) unit.Object.Destroy();
        currentUnits.Clear();
    }

    void AddRear(int index, Transform point)
    {
        var unit = UnitResque.Create(unitPath);
        InitUnit(index, unit);
        unit.SetModel(animals.RandomElement()?.Create());
        unit.ComeTo(point, RunUp);
        if (currentUnits is [.., var ahead]) ahead.NextUnit = unit;
        currentUnits.Add(unit);
    }

    /// <summary>Points the camera at the road in front of the chain, until all animals have crossed it.</summary>
    void LookAtFront()
    {
        frontPoint = currentUnits[0].Target!.Transform;
        LookAtRoad();
    }

    void LookAtRoad()
    {
        visit?.Stop();
        cameraSystem?.SetTarget(frontPoint);
    }

    void LetStrayJoin(int stage)
    {
        // A chain that was sent back has already taken this section's stray along.
        if (Level!.Strays.FirstOrDefault()?.CurrentStage != stage) return;
        var stray = Level.GetAnimal()!;
        counts++;
        InitUnit(currentUnits.Count, stray);
        stray.InputOn = true;
        stray.NextUnit = currentUnits[0];
        currentUnits.Insert(0, stray);
        waitsUntil = Clock.Time + PauseTime;
        scoreAtSectionStart = Score.Value;
        LookAtFront();
        ShowProgress((float)stage / FarmStage);
    }

    void Win()
    {
        End();
        SaveChain();
        ShowProgress(1);
        SendToUI(Message.RequestPage, Page.Result, currentDataLevel);
        SendToUI(Message.ShowWarning, "caption_resque".Translate(currentUnits.Count), CaptionTime);
        Level!.Yard?.Celebrate();
    }

    /// <param name="share">Share of the way that the hit animal had covered, from 0 to 1.</param>
    void Lose(float share)
    {
        End();
        SendToUI(Message.RequestPage, Page.Fail, share, share > ReviveShare);
        counts = FirstCount;
        Score.Set(0);
        SaveChain();
    }

    void HandleHit(UnitResque unit)
    {
        if (hasFreeRetry) StartRoutine(SendChainBack(Math.Max(unit.CurrentStage - 1, 0)));
        else Lose(unit.DistancePercent);
    }

    /// <summary>Sends the chain back to its points before a road. Collisions do not count until the animals have arrived.</summary>
    IEnumerator<Wait> SendChainBack(int stage)
    {
        hasFreeRetry = false;
        state = RunState.Returning;
        StopAll();
        yield return Wait.Seconds(SendBackDelay);
        foreach (var unit in currentUnits)
        {
            unit.Model?.Get<AnimalModel>()?.FlyBack();
            unit.CurrentStage = stage;
            unit.CurrentIndex = unit.Index;
            unit.ComeTo(Level!.GetBlock(stage, unit.Index)!, runUp: 0);
        }
        Score.Set(scoreAtSectionStart);
        yield return Wait.Seconds(PauseTime);
        foreach (var unit in currentUnits) unit.InputOn = true;
        state = RunState.Running;
    }

    void SaveChain()
    {
        rowAtStart.GetData<DataLong>()?.Set(counts);
        pointsAtStart.GetData<DataLong>()?.Set((long)Score.Value);
        Profile?.SaveSoon();
    }

    /// <summary>Restores chain and score, so that a level interrupted by closing the program starts again in the same state.</summary>
    void RestoreChain()
    {
        counts = Math.Max((int)(rowAtStart.GetData<DataLong>()?.Value ?? 0), FirstCount);
        Score.Set(pointsAtStart.GetData<DataLong>()?.Value ?? 0);
    }

    void End()
    {
        state = RunState.Ended;
        StopAll();
        var best = bestPoints.GetData<DataResource>();
        HasBrokenRecord = best?.Value < Score.Value;
        if (HasBrokenRecord) best!.Set(Score.Value);
    }

    void ShowProgress(float share)
    {
        progress.GetData<DataLong>()?.Set((long)MathF.Round(share * 100));
        SendToUI(Message.GameProgress, share);
    }
}

/// <summary>Ids of the game's sounds.</summary>
public enum RescueSound { Hop = 101, Across = 102, Coin = 103, Join = 104, Hit = 105, Build = 106 }

/// <summary>Ids of the game's visual effects.</summary>
public enum RescueEffect { Hearts = 0, Hit = 1, Sparkles = 2, Confetti = 3, Dust = 4 }
