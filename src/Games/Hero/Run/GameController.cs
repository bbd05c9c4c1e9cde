namespace Vrex.HERO;

/// <summary>Leads from the menu into a run and back, and keeps the run's counters.</summary>
public class GameController : StaticBehaviour, IGameController
{
    const int FirstCombo = 3, StagesBeforeDaily = 5, DeathsBeforeDaily = 2;
    const string Rescue = "rescue", Promise = "promise";
    const string OldTimesKey = "timesPlayed", OldSkinKey = "SkinNumber", OldTopKey = "SavedTopScore", OldCoinsKey = "SavedCoinsCount";

    public GameSettingsHero gameSettings = new();
    public bool devMode;

    /// <summary>A stage that was won is played again.</summary>
    public bool loopStage;

    public RateUsHelperHero rateUsHelper = new();
    public InterstialAdsHelper interstialAds = new();
    public ReferenceGetter goldResource = new(ReferenceType.Resources, "resources.gold");
    public ReferenceGetter starsResource = new(ReferenceType.Resources, "resources.stars");
    public ReferenceGetter towerData = new(ReferenceType.Towers, "towers.main");
    public ReferenceGetter hasTopBool = new(ReferenceType.Bools, "bools.hasTop");
    public ReferenceGetter stageRecurciveBool = new(ReferenceType.Bools, "bools.stageRecurcive");
    public ReferenceGetter dailyDaysLong = new(ReferenceType.Longs, "longs.daily.days");
    public string timesDataId = "resources.times", bestScoreLongsId = "longs.score.best";
    public SoundEventBase? coinFlyFinishSound;
    public CameraSystemHero? cameraSystem;

    Routine? battleTimer;


    public override StaticType StaticType => StaticType.GameManager;
    public override string Description { get => $"[GameController] {Object.Name}"; set { } }

    public Action<float>? OnPlayerKilledSomebody { get; set; }
    public Action<float>? OnChangedSessionCoins { get; set; }
    public Action<float>? OnChangedStageProgress { get; set; }
    public Action<long>? OnChangedScore { get; set; }

    public long Score { get; set { field = value; OnChangedScore?.Invoke(value); } }
    public float StageProgress { get; set { field = value; OnChangedStageProgress?.Invoke(value); } }
    public long SessionSpawnedCoins { get; set { field = value; OnChangedSessionCoins?.Invoke(value); } }

    public bool AfterRespawn { get; set; }
    public long DeathCounter { get; set; }
    public long KillStreak { get; private set; }
    public long CoinsGotLong { get; set; }
    public long EnemyKillsLong { get; set; }
    public long WinBattleCount { get; set; }
    public long EndBattleCount { get; set; }
    public long BattleTime { get; private set; }
    public Transform? CoinHolderTransform { get; set; }

    public bool DevMode => devMode;
    public bool LoopStage => loopStage;
    public GameSettingsHero GameSettings => gameSettings;

    public long TimesPlayed
    {
        get
        {
            if (TakeOld(OldTimesKey) is { } times) TimesPlayed = times;
            return (long)(Times?.Value ?? 0);
        }
        set => Times?.Set((double)value);
    }

    public long TopScore
    {
        get
        {
            if (TakeOld(OldTopKey) is { } score) TopScore = score;
            return Best?.Value ?? 0;
        }
        set => Best?.Set(value);
    }

    /// <summary>Coins that a window has promised, and that have not arrived yet.</summary>
    int PromisedCoins
    {
        get;
        set
        {
            Debts?.Change(Promise, goldResource.referenceId, value - field);
            field = value;
        }
    }

    DataLong? Best => ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, bestScoreLongsId);
    DataResource? Times => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, timesDataId);
    bool CanBuild => towerData.GetData<DataTowerHero>() is { Max: false } tower && tower.Available(tower.CurrentGrade, Payer!);

    static Preferences Preferences => DataFolder.Current.Preferences;

    public void AddCoins(long count, bool coinsInGame, bool withSound)
    {
        if (withSound) coinFlyFinishSound?.Play(PlayerData?.TransformPlayer.Position);
        if (count != 0) goldResource.GetData<DataResource>()?.Increment(count);
    }

    /// <summary>Gives the gold that earlier versions kept in the preferences.</summary>
    public void TakeOverOldCoins() => AddCoins(TakeOld(OldCoinsKey) ?? 0, coinsInGame: false, withSound: false);

    public void AddDeath()
    {
        if (++KillStreak >= FirstCombo && UI?.CurrentPage == Page.GameMode) Announce(Message.InformerShow, Page.ComboInfo, KillStreak);
    }

    public void SetScore(long count) => Score = count;

    public void CountRescue()
    {
        Stages.StageComplete(LoopStage);
        Debts?.Owe(Rescue, Stages.SavedReward?.rewards.items ?? []);
        starsResource.GetData<DataResource>()?.Increment(1);
        Profile?.SaveImmediate();
    }

    public void PayRescue(Vector3 place)
    {
        Debts?.Cancel(Rescue);
        ExtensionsBase.Reaction(StaticType.PlayerData, Message.Reward, Stages.SavedReward, place, 1L, true);
    }

    public void SetCurrent(DataUnitHero dataUnit) => Heroes.TrySetCurrent(dataUnit);

    public bool GetIsSkinUnlocked(int skinNumber) => Heroes.GetById(skinNumber)?.Bought ?? false;

    public void UnlockSkin(int skinNumber)
    {
        if (Heroes.GetById(skinNumber) is { Bought: false } hero) hero.Bought = true;
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.ProfileLoaded: PrepareToStart(); break;
            case Message.ToBattle: BeginBattle(); break;
            case Message.RespawnRequest: Revive(); break;
            case Message.Result: CountWin(); break;
            case Message.Reload: EndBattle(); break;
            // A storey that is about to rise is worth more than the ad, which would hide it.
            case Message.RequestADS when !CanBuild: interstialAds.ShowADS(); break;
            case Message.ItemClick when parameters.Get<DataUnitHero>(0) is { } hero: SetCurrent(hero); break;
            case Message.AddMoney: PayOneCoin(parameters); break;
            case Message.CheckAddMoney when parameters.Get<bool>(0): PayPromisedCoins(); break;
            case Message.CheckAddMoney when (int)parameters.Get<double>(0) is > 0 and var promised: PromisedCoins = promised; break;
        }
    }

    /// <summary>Has menu, stage and hero put in place.</summary>
    public void PrepareToStart() => HeroServices.LevelController?.Init(cameraSystem);

    public void RestartLevel()
    {
        if (!devMode) stageRecurciveBool.GetData<DataBool>()?.Set(false);
        Clock.Scale = 1;
        PrepareToStart();
        hasTopBool.GetData<DataBool>()?.Set(false);
        StartAfterProfileLoad();
        (StageProgress, SessionSpawnedCoins) = (0, 0);
        Announce(Message.RequestPage, Page.Base);
        rateUsHelper.Init(Payer!);
        CheckDaily();
    }

    /// <summary>Comes with every restart and every second chance.</summary>
    public void StartAfterProfileLoad()
    {
        TimesPlayed++;
        ReloadData();
        UnlockSkin(0);
        KillStreak = 0;
    }

    public void ReloadData()
    {
        CheckUnlockedUnits();
        if (!AfterRespawn) Score = 0;
    }

    /// <summary>Earlier versions kept the heroes in the preferences, where anything but 1 meant owned.</summary>
    public void CheckUnlockedUnits()
    {
        for (var number = 0; number < Heroes.Items.Count; number++)
        {
            if (Preferences.Get(OldSkinKey + number, 1) == 1) continue;
            Log.Info($"Hero {number} is taken over from the preferences");
            UnlockSkin(number);
            Preferences.Delete(OldSkinKey + number);
        }
    }

    /// <summary>The bonus does not push itself forward: the player opens it from the menu.</summary>
    public void CheckDaily()
    {
        var isWaiting = dailyDaysLong.GetData<DataLong>()?.Value < WindowsDailyBonus.Today;
        if (isWaiting && Stages.CurrentStage > StagesBeforeDaily && DeathCounter > DeathsBeforeDaily) Log.Info("Today's bonus is waiting");
    }

    /// <summary>The first one stays.</summary>
    protected override void OnCreated()
    {
        if (ExtensionsBase.Exists(StaticType)) Object.Destroy();
        else SaveInstance();
    }

    protected override void OnFirstFrame()
    {
        if (!Object.IsGoing) UI?.AddSubscriber(this);
    }

    void BeginBattle()
    {
        Announce(Message.RequestPage, Page.GameMode);
        battleTimer?.Stop();
        BattleTime = 1;
        battleTimer = Repeat(1, () => BattleTime++, first: 1);
    }

    /// <summary>In this order, or he loses his weapons, or stays unseen.</summary>
    void Revive()
    {
        AfterRespawn = true;
        StartAfterProfileLoad();
        PlayerData?.Revive();
        Announce(Message.ToBattle);
    }

    void CountWin()
    {
        WinBattleCount++;
        battleTimer?.Stop();
    }

    void EndBattle()
    {
        EndBattleCount++;
        AfterRespawn = false;
        battleTimer?.Stop();
        RestartLevel();
    }

    void PayOneCoin(object?[] parameters)
    {
        if (parameters.Get<bool>(2)) PromisedCoins -= Math.Max(parameters.Int(), 1);
        AddCoins(1, false, false);
    }

    void PayPromisedCoins()
    {
        AddCoins(Math.Max(PromisedCoins, 0), false, false);
        PromisedCoins = 0;
    }

    /// <summary>A count that earlier versions kept in the preferences. It is given only once.</summary>
    static int? TakeOld(string key)
    {
        if (Preferences.Get(key, 0) is not (> 0 and var count)) return null;
        Preferences.Delete(key);
        return count;
    }
}

/// <summary>Keeps the counters of the hopping game. Only the times played are saved.</summary>
public interface IGameController : IStatic
{
    /// <summary>Raised by a dying enemy, with his x.</summary>
    Action<float>? OnPlayerKilledSomebody { get; set; }

    Action<float>? OnChangedSessionCoins { get; set; }
    Action<float>? OnChangedStageProgress { get; set; }
    Action<long>? OnChangedScore { get; set; }

    /// <summary>On from a second chance until the hero touches a flag.</summary>
    bool AfterRespawn { get; set; }

    bool DevMode { get; }
    bool LoopStage { get; }

    /// <summary>From 0 at the start to 1 at the last flag.</summary>
    float StageProgress { get; set; }

    long DeathCounter { get; set; }
    long TimesPlayed { get; set; }

    /// <summary>Enemies beaten since the last restart or second chance.</summary>
    long KillStreak { get; }

    /// <summary>Since the last death, as are the kills.</summary>
    long CoinsGotLong { get; set; }

    long EnemyKillsLong { get; set; }

    /// <summary>The coins that have arrived in this run.</summary>
    long SessionSpawnedCoins { get; set; }

    long Score { get; set; }
    long WinBattleCount { get; set; }
    long EndBattleCount { get; set; }

    /// <summary>The second of the run, from 1.</summary>
    long BattleTime { get; }

    /// <summary>The widget to which coins fly.</summary>
    Transform? CoinHolderTransform { get; set; }

    GameSettingsHero GameSettings { get; }

    void AddCoins(long count, bool coinsInGame, bool withSound);

    /// <summary>Counts an enemy's death.</summary>
    void AddDeath();

    void SetScore(long count);

    /// <summary>Counts the stage and its star, and saves both and the right to their reward in one step.</summary>
    void CountRescue();

    /// <summary>Lets the stage's reward fly from there.</summary>
    void PayRescue(Vector3 place);
}
