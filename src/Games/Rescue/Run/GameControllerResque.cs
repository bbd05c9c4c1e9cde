namespace Vrex.YARROWGATE;

/// <summary>
/// Runs the loop of the levels: builds the current one with its chain of animals, lets the strays join, keeps the score,
/// and turns the end of a run into the result page or the fail page.
/// </summary>
public class GameControllerResque : LevelManager<LevelResque>
{
    /// <summary>The length of a new chain, and the stretch on which the farm stands.</summary>
    public const int FirstCount = 5, FarmStage = 6;

    /// <summary>From so many finished levels on, the way back to the menu is a break for an interstitial.</summary>
    const int InterstitialLevel = 6;

    /// <summary>Metres behind their points at which the animals come in; the share of the way beyond which a revive is offered.</summary>
    const float RunUp = 5, ReviveShare = 0.5f;

    /// <summary>Seconds for which a new player looks at the first animal that was hit, before all come back to their stones.</summary>
    const float ShockTime = 1.6f;

    /// <summary>Seconds for which the number of the rescued shows, and for which the camera looks at a new building.</summary>
    const int CaptionTime = 5, VisitTime = 3;

    /// <summary>Seconds for which a stray that has joined stands still. It is at the kerb of a road that the camera has yet to show.</summary>
    const float GreetingTime = 0.9f;

    /// <summary>The notes of the scale that the score climbs. Every step that is asked for is rendered and kept, so it goes round.</summary>
    const int ScoreNotes = 8;

    public InterstialAdsHelper interstialAdsHelper = new();
    public string unitPath = UnitResque.TemplatePath;
    public DifficultPreset[] diffculties = [];
    public List<Template> animals = [];
    public List<LevelPreset> presets = [];
    public ReferenceGetter points = new(), money = new(), bestPoints = new();

    /// <summary>What the score panel shows: the level's number, and how far the run is, from 0 to 100.</summary>
    public ReferenceGetter levelNumber = new(), progress = new();

    /// <summary>The chain's length and the score with which the current level begins. What a run adds to them stays once it is over.</summary>
    public ReferenceGetter rowAtStart = new(), pointsAtStart = new();

    /// <summary>How many animals the next build creates.</summary>
    public int counts = FirstCount;

    readonly List<UnitResque> currentUnits = [];
    readonly HoldInput holdInput = new();
    CameraSystemResque? cameraSystem;
    Transform? frontStone;
    Routine? visit;
    RunState state;
    int generatedFor;
    double greetsUntil, pointsOfStretch;

    /// <summary>The first hit of the first level only sends the chain back.</summary>
    bool hasFreeRetry;

    enum RunState { Ready, Running, Shocked, Ended }

    public static GameControllerResque? Current => ExtensionsBase.Instance(StaticType.GameManager) as GameControllerResque;

    /// <summary>The chain, from its front to its rear.</summary>
    public IReadOnlyList<UnitResque> Units => currentUnits;

    /// <summary>The stretch on which the whole chain has arrived, or for which its rear heads.</summary>
    public int Stretch => currentUnits.LastOrDefault()?.CurrentStage ?? 0;

    /// <summary>The player has left a run that is under way. Until the return nobody is hit, and nobody steps.</summary>
    public bool HasPlayerLeft => IsUnderWay && UI?.CurrentPage != Page.GameMode;

    /// <summary>The chain stands in its level, and nothing is being built.</summary>
    public override bool IsReady => base.IsReady && currentUnits.Count >= counts;

    /// <summary>Of two presets for one difficulty the later counts.</summary>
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
                Request(Page.GameMode);
                break;
        }
    }

    /// <summary>A run that is under way just goes on.</summary>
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

    public void IncrementPoints()
    {
        if (state != RunState.Running) return;
        Score.Increment(1);
        Sounds?.Play((int)RescueSound.Across, (int)(Score.Value % ScoreNotes));
    }

    public void IncrementMoney()
    {
        money.GetData<DataResource>()?.Increment(1);
        Profile?.SaveSoon();
    }

    /// <summary>Makes a unit a member of the chain.</summary>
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

    /// <summary>Of all arrivals only that of the rear beyond a road counts: then the whole chain is across.</summary>
    public void OnEndMove(UnitResque unit, bool result)
    {
        if (state != RunState.Running) return;
        if (!result) Suffer(unit);
        else if (unit.CurrentIndex != 0 || unit.CurrentStage == 0) return;
        else if (unit.CurrentStage >= FarmStage) Win();
        else LetStrayJoin(unit.CurrentStage);
    }

    public void StopAll()
    {
        foreach (var unit in currentUnits) unit.InputOn = false;
    }

    /// <summary>Looks at the farm for a while, as it is seen at the end of a run.</summary>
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
    /// All decide on their step before any of them turns or walks, and the rear last. One that saw the others a frame
    /// further would step without them, and wait for ever for a point that nobody leaves.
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
        // A stretch has a point for each animal and one for the stray, so a level fits one length of the chain only.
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
        // A new player is met by the summer meadow.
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

    /// <summary>The chain stands before a road. Until all are across, that is the one to be seen.</summary>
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
        // A chain that was sent back has taken the one of this stretch along already.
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
        Request(Page.Result, currentDataLevel);
        SendToUI(Message.ShowWarning, string.Format("caption_resque".Translate(), currentUnits.Count), CaptionTime);
        Level!.Yard?.Celebrate();
    }

    void Lose(float share)
    {
        End();
        Request(Page.Fail, share, share > ReviveShare);
        counts = FirstCount;
        Score.Set(0);
        KeepRow();
    }

    void Suffer(UnitResque unit)
    {
        if (hasFreeRetry) StartRoutine(ComeBack(Math.Max(unit.CurrentStage - 1, 0)));
        else Lose(unit.DistancePercent);
    }

    /// <summary>All return to their stones before that stretch's road. Until they stand there, nothing that they touch counts.</summary>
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

    /// <summary>Who ended the program in the middle of a level begins that one again, as it was begun.</summary>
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

/// <summary>The numbers of this game's sounds.</summary>
public enum RescueSound { Hop = 101, Across = 102, Coin = 103, Join = 104, Hit = 105, Build = 106 }

/// <summary>The numbers of its effects.</summary>
public enum RescueEffect { Hearts = 0, Hit = 1, Sparkles = 2, Confetti = 3, Dust = 4 }
