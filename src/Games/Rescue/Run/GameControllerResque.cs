namespace Vrex.YARROWGATE;

/// <summary>
/// Controls the game. Builds the current level with its chain of animals, lets strays join, counts the score, and opens the
/// result or fail page at the end of a run.
/// </summary>
public class GameControllerResque : LevelManager<LevelResque>
{
    /// <summary>Number of animals in a new chain, and index of the section with the farm.</summary>
    public const int FirstCount = 5, FarmStage = 6;

    /// <summary>Seconds for which the camera shows a new building.</summary>
    public const float VisitTime = 3;

    /// <summary>Number of finished levels from which returning to the menu may show an interstitial advert.</summary>
    const int InterstitialLevel = 6;

    /// <summary>Distance in metres from which the animals walk to their first points, and share of the way beyond which a revive is offered.</summary>
    const float RunUp = 5, ReviveShare = 0.5f;

    /// <summary>Seconds until the animals return to their points after a new player's first hit.</summary>
    const float ShockTime = 1.6f;

    /// <summary>Seconds for which the number of rescued animals is shown.</summary>
    const int CaptionTime = 5;

    /// <summary>Seconds for which the chain waits after a stray has joined. The stray stands beside a road that the camera does not show yet.</summary>
    const float GreetingTime = 0.9f;

    /// <summary>Number of pitches through which the sound of a point rises before it starts again. Limited, since each pitch is rendered and cached.</summary>
    const int ScoreNotes = 8;

    public InterstialAdsHelper interstialAdsHelper = new();
    public string unitPath = UnitResque.TemplatePath;

    /// <summary>Selections of blocks by difficulty.</summary>
    public DifficultPreset[] diffculties = [];

    /// <summary>Models from which each animal gets a random one.</summary>
    public List<Template> animals = [];

    /// <summary>Appearances from which each level gets a random one.</summary>
    public List<LevelPreset> presets = [];

    /// <summary>Saved amounts: score of the run, stars, and best score.</summary>
    public ReferenceGetter points = new(), money = new(), bestPoints = new();

    /// <summary>Saved numbers for the score panel: number of the level, and progress of the run from 0 to 100.</summary>
    public ReferenceGetter levelNumber = new(), progress = new();

    /// <summary>Saved numbers: length of the chain and score at the start of the current level. Updated only at the end of a run.</summary>
    public ReferenceGetter rowAtStart = new(), pointsAtStart = new();

    /// <summary>Number of animals with which the next level starts.</summary>
    public int counts = FirstCount;

    readonly List<UnitResque> currentUnits = [];
    readonly HoldInput holdInput = new();
    CameraSystemResque? cameraSystem;
    Transform? frontStone;
    Routine? visit;
    RunState state;
    int generatedFor;
    double greetsUntil, pointsOfStretch;

    /// <summary>Whether the next hit only sends the chain back. So it is for the first hit in the first level.</summary>
    bool hasFreeRetry;

    enum RunState { Ready, Running, Shocked, Ended }

    public static GameControllerResque? Current => ExtensionsBase.Instance(StaticType.GameManager) as GameControllerResque;

    /// <summary>Animals of the chain, from front to rear.</summary>
    public IReadOnlyList<UnitResque> Units => currentUnits;

    /// <summary>Section that the whole chain has reached, or to which its rear is walking.</summary>
    public int Stretch => currentUnits.LastOrDefault()?.CurrentStage ?? 0;

    /// <summary>Whether the player has left the page of a run in progress. Until he returns, no animal is hit or moves.</summary>
    public bool HasPlayerLeft => IsUnderWay && UI?.CurrentPage != Page.GameMode;

    /// <summary>Whether the level and the chain are complete.</summary>
    public override bool IsReady => base.IsReady && currentUnits.Count >= counts;

    /// <summary>Selections of blocks by difficulty. If a difficulty is listed twice, the last entry wins.</summary>
    public IReadOnlyDictionary<int, DifficultPreset> DifficultPresets =>
        field ??= diffculties.GroupBy(preset => preset.Difficult).ToDictionary(same => same.Key, same => same.Last());

    bool IsUnderWay => state is RunState.Running or RunState.Shocked;
    DataResource Score => points.GetData<DataResource>()!;

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.SetPage when parameters.Get<Page>(0) == Page.GameMode: StartGame(); break;
            case Message.SetPage when parameters.Get<Page>(0) == Page.Base && (state == RunState.Ended || !IsReady): PrepareToStartGame(); break;
            case Message.ProfileLoaded:
                TakeUpRow();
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
        pointsOfStretch = Score.Value;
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

    /// <summary>Adds a unit to the player's chain.</summary>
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

    /// <summary>Handles the end of a unit's movement. Only the rear's arrival behind a road counts, since the whole chain is across then.</summary>
    public void OnEndMove(UnitResque unit, bool result)
    {
        if (state != RunState.Running) return;
        if (!result) Suffer(unit);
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
        holdInput.Update(counts: UI?.CurrentPage == Page.GameMode && !FullScreenCover.IsShown);
        if (!holdInput.IsHeld || Clock.Time < greetsUntil) return;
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
        frontStone = currentUnits[0].Target!.Transform;
        LookAtRoad();
    }

    void LookAtRoad()
    {
        visit?.Stop();
        cameraSystem?.SetTarget(frontStone);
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
        greetsUntil = Clock.Time + GreetingTime;
        pointsOfStretch = Score.Value;
        LookAtFront();
        ShowProgress((float)stage / FarmStage);
    }

    void Win()
    {
        End();
        KeepRow();
        ShowProgress(1);
        SendToUI(Message.RequestPage, Page.Result, currentDataLevel);
        SendToUI(Message.ShowWarning, string.Format("caption_resque".Translate(), currentUnits.Count), CaptionTime);
        Level!.Yard?.Celebrate();
    }

    void Lose(float share)
    {
        End();
        SendToUI(Message.RequestPage, Page.Fail, share, share > ReviveShare);
        counts = FirstCount;
        Score.Set(0);
        KeepRow();
    }

    void Suffer(UnitResque unit)
    {
        if (hasFreeRetry) StartRoutine(ComeBack(Math.Max(unit.CurrentStage - 1, 0)));
        else Lose(unit.DistancePercent);
    }

    /// <summary>Sends the chain back to its points before a road. Collisions do not count until the animals have arrived.</summary>
    IEnumerator<Wait> ComeBack(int stretch)
    {
        hasFreeRetry = false;
        state = RunState.Shocked;
        StopAll();
        yield return Wait.Seconds(ShockTime);
        foreach (var unit in currentUnits)
        {
            unit.Model?.Get<AnimalModel>()?.FlyBack();
            unit.CurrentStage = stretch;
            unit.CurrentIndex = unit.Index;
            unit.ComeTo(Level!.GetBlock(stretch, unit.Index)!, runUp: 0);
        }
        Score.Set(pointsOfStretch);
        yield return Wait.Seconds(GreetingTime);
        foreach (var unit in currentUnits) unit.InputOn = true;
        state = RunState.Running;
    }

    void KeepRow()
    {
        rowAtStart.GetData<DataLong>()?.Set(counts);
        pointsAtStart.GetData<DataLong>()?.Set((long)Score.Value);
        Profile?.SaveSoon();
    }

    /// <summary>Restores chain and score, so that a level interrupted by closing the program starts again in the same state.</summary>
    void TakeUpRow()
    {
        counts = Math.Max((int)(rowAtStart.GetData<DataLong>()?.Value ?? 0), FirstCount);
        Score.Set(pointsAtStart.GetData<DataLong>()?.Value ?? 0);
    }

    void End()
    {
        state = RunState.Ended;
        StopAll();
        if (bestPoints.GetData<DataResource>() is { } best && best.Value < Score.Value) best.Set(Score.Value);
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
