namespace Vrex.HERO;

/// <summary>Leads from the menu into a run and back, and keeps the run's counters.</summary>
public class GameController : StaticBehaviour, IGameController
{
    const int FirstCombo = 3, StagesBeforeDaily = 5, DeathsBeforeDaily = 2;
    const string Rescue = "rescue";

    public RateUsHelperHero rateUsHelper = new();
    public InterstialAdsHelper interstialAds = new();
    public ReferenceGetter goldResource = new(ReferenceType.Resources, "resources.gold");
    public ReferenceGetter starsResource = new(ReferenceType.Resources, "resources.stars");
    public ReferenceGetter towerData = new(ReferenceType.Towers, "towers.main");
    public ReferenceGetter hasTopBool = new(ReferenceType.Bools, "bools.hasTop");
    public ReferenceGetter stageRecurciveBool = new(ReferenceType.Bools, "bools.stageRecurcive");
    public ReferenceGetter dailyDaysLong = new(ReferenceType.Longs, "longs.daily.days");
    public string timesDataId = "resources.times";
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

    public bool DevMode { get; set; }
    public bool LoopStage { get; set; }
    public GameSettingsHero GameSettings { get; set; } = new();

    public long TimesPlayed
    {
        get
        {
            if (OldPreferences.TakeTimesPlayed() is { } times) TimesPlayed = times;
            return (long)(Times?.Value ?? 0);
        }
        set => Times?.Set((double)value);
    }

    PendingGold Promised => field ??= new(goldResource);
    DataResource? Times => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, timesDataId);
    bool CanBuild => towerData.GetData<DataTowerHero>() is { Max: false } tower && tower.Available(tower.CurrentGrade, Payer!);

    public void AddCoins(long count, bool coinsInGame, bool withSound)
    {
        if (withSound) coinFlyFinishSound?.Play(PlayerData?.TransformPlayer.Position);
        if (count != 0) goldResource.GetData<DataResource>()?.Increment(count);
    }

    public void AddDeath()
    {
        if (++KillStreak >= FirstCombo && UI?.CurrentPage == Page.GameMode) SendToUI(Message.InformerShow, Page.ComboInfo, KillStreak);
    }

    public void SetScore(long count) => Score = count;

    public void CountRescue()
    {
        Stages.StageComplete(LoopStage);
        PendingRewards?.Set(Rescue, Stages.SavedReward?.rewards.items ?? []);
        starsResource.GetData<DataResource>()?.Increment(1);
        Profile?.SaveImmediate();
    }

    public void PayRescue(Vector3 place)
    {
        PendingRewards?.Cancel(Rescue);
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
            case Message.AddMoney: Promised.PayCoin(parameters.Get<bool>(2) ? Math.Max(parameters.Int(), 1) : 0); break;
            case Message.CheckAddMoney when parameters.Get<bool>(0): Promised.PayRest(); break;
            case Message.CheckAddMoney when (int)parameters.Get<double>(0) is > 0 and var coins: Promised.Start(coins); break;
        }
    }

    /// <summary>Has menu, stage and hero put in place.</summary>
    public void PrepareToStart() => HeroServices.LevelController?.Init(cameraSystem);

    public void RestartLevel()
    {
        if (!DevMode) stageRecurciveBool.GetData<DataBool>()?.Set(false);
        Clock.Scale = 1;
        PrepareToStart();
        hasTopBool.GetData<DataBool>()?.Set(false);
        StartAfterProfileLoad();
        StageProgress = 0;
        SessionSpawnedCoins = 0;
        SendToUI(Message.RequestPage, Page.Base);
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

    public void CheckUnlockedUnits()
    {
        foreach (var number in OldPreferences.TakeHeroes(Heroes.Items.Count)) UnlockSkin(number);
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
        if (!Object.IsBeingDestroyed) ExtensionsBase.AddSubscriber(StaticType.UI, this);
    }

    void BeginBattle()
    {
        SendToUI(Message.RequestPage, Page.GameMode);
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
        SendToUI(Message.ToBattle);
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

    /// <summary>A stage that was won is played again.</summary>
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
