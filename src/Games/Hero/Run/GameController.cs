namespace Vrex.HERO;

/// <summary>Runs the hopping game from the menu through a run and back, and counts what happens in a run.</summary>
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

    /// <summary>Saved number of the day on which the daily bonus was last collected.</summary>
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
            case Message.SetPage: PauseBehindMenu(parameters.Get<Page>(0)); break;
            // No ad while the tower can be built, because the ad would hide the new storey.
            case Message.RequestADS when !CanBuild: interstialAds.ShowADS(); break;
            case Message.ItemClick when parameters.Get<DataUnitHero>(0) is { } hero: SetCurrent(hero); break;
            case Message.AddMoney: Promised.PayCoin(parameters.Get<bool>(2) ? Math.Max(parameters.Int(), 1) : 0); break;
            case Message.CheckAddMoney when parameters.Get<bool>(0): Promised.PayRest(); break;
            case Message.CheckAddMoney when (int)parameters.Get<double>(0) is > 0 and var coins: Promised.Start(coins); break;
        }
    }

    /// <summary>Puts menu, stage and hero in place.</summary>
    public void PrepareToStart() => HeroServices.LevelController?.Init(cameraSystem);

    /// <summary>Prepares the next run and opens the main menu.</summary>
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

    /// <summary>Prepares a run after each restart and each revival.</summary>
    public void StartAfterProfileLoad()
    {
        TimesPlayed++;
        ReloadData();
        UnlockSkin(0);
        KillStreak = 0;
    }

    /// <summary>Takes over heroes from an older version of the game, and resets the score unless the hero was revived.</summary>
    public void ReloadData()
    {
        CheckUnlockedUnits();
        if (!AfterRespawn) Score = 0;
    }

    /// <summary>Gives the player the heroes that an older version of the game has saved as unlocked.</summary>
    public void CheckUnlockedUnits()
    {
        foreach (var number in OldPreferences.TakeHeroes(Heroes.Items.Count)) UnlockSkin(number);
    }

    /// <summary>Only logs that the daily bonus is available. The player opens it from the menu.</summary>
    public void CheckDaily()
    {
        var isWaiting = dailyDaysLong.GetData<DataLong>() is { Value: var last } && CalendarDay.HasBegunSince(last);
        if (isWaiting && Stages.CurrentStage > StagesBeforeDaily && DeathCounter > DeathsBeforeDaily) Log.Info("Today's bonus is waiting");
    }

    /// <summary>Registers this service. If there already is one, this one is destroyed.</summary>
    protected override void OnCreated()
    {
        if (ExtensionsBase.Exists(StaticType)) Object.Destroy();
        else SaveInstance();
    }

    protected override void OnFirstFrame()
    {
        if (!Object.IsBeingDestroyed) ExtensionsBase.AddSubscriber(StaticType.UI, this);
    }

    /// <summary>Pauses a run while its menu is open, and in all windows to which the menu leads.</summary>
    static void PauseBehindMenu(Page page) =>
        Clock.IsPaused = page == Page.FastMenu || (Clock.IsPaused && page is not (Page.GameMode or Page.Base));

    void BeginBattle()
    {
        SendToUI(Message.RequestPage, Page.GameMode);
        battleTimer?.Stop();
        BattleTime = 1;
        battleTimer = Repeat(1, () => BattleTime++, first: 1);
    }

    /// <summary>Revives the hero. The order matters: otherwise he would lose his weapons or stay invisible.</summary>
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

/// <summary>Service that runs the hopping game and keeps its counters. Only <see cref="TimesPlayed"/> is saved.</summary>
public interface IGameController : IStatic
{
    /// <summary>Called when an enemy dies, with the enemy's x position.</summary>
    Action<float>? OnPlayerKilledSomebody { get; set; }

    Action<float>? OnChangedSessionCoins { get; set; }
    Action<float>? OnChangedStageProgress { get; set; }
    Action<long>? OnChangedScore { get; set; }

    /// <summary>Whether the hero was revived and has not touched a flag since.</summary>
    bool AfterRespawn { get; set; }

    /// <summary>Whether the tools for developers are available.</summary>
    bool DevMode { get; }

    /// <summary>Whether a won stage is played again instead of the next one.</summary>
    bool LoopStage { get; }

    /// <summary>Progress in the current stage, from 0 at the start to 1 at the last flag.</summary>
    float StageProgress { get; set; }

    /// <summary>Number of runs lost since the program was started.</summary>
    long DeathCounter { get; set; }

    /// <summary>Number of runs and revivals that the player has ever started.</summary>
    long TimesPlayed { get; set; }

    /// <summary>Number of enemies that died since the last restart or revival, whatever killed them.</summary>
    long KillStreak { get; }

    /// <summary>Number of coins collected since the last death.</summary>
    long CoinsGotLong { get; set; }

    /// <summary>Number of enemies that died from damage since the hero's last death. Falls and mills don't count.</summary>
    long EnemyKillsLong { get; set; }

    /// <summary>Number of coins paid in this run.</summary>
    long SessionSpawnedCoins { get; set; }

    long Score { get; set; }

    /// <summary>Number of stages won since the program was started.</summary>
    long WinBattleCount { get; set; }

    /// <summary>Number of runs that have ended since the program was started, won or lost.</summary>
    long EndBattleCount { get; set; }

    /// <summary>Duration of the run in seconds, counted from 1.</summary>
    long BattleTime { get; }

    /// <summary>The widget to which coins fly.</summary>
    Transform? CoinHolderTransform { get; set; }

    GameSettingsHero GameSettings { get; }

    /// <summary>Adds coins to the player's gold. <c>coinsInGame</c> is not used.</summary>
    void AddCoins(long count, bool coinsInGame, bool withSound);

    /// <summary>Counts a dead enemy for the <see cref="KillStreak"/>.</summary>
    void AddDeath();

    void SetScore(long count);

    /// <summary>Counts a won stage and its star. Saves both together with the pending reward, so that none can get lost.</summary>
    void CountRescue();

    /// <summary>Pays the reward of a won stage. Its coins fly from the given position.</summary>
    void PayRescue(Vector3 place);
}
