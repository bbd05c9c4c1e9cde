namespace Vrex.CROWD;

/// <summary>
/// Leads from the hangar into a match and back: the waiting crowd becomes a running one, and the other parts of the match
/// are told to begin and to end.
/// </summary>
public class GameManagerCrowd : GameManager
{
    const int PlayersTeam = 0;
    const float AttackRadius = 2;
    const string Banner = "banner";

    /// <summary>How near to a leader strollers join.</summary>
    public float actionRadius = 8;

    /// <summary>With so many matches the player begins. In those the bots' crowds stay home, and his own is shielded for longer.</summary>
    public int firstMatches;

    /// <summary>Seconds for which a crowd is shielded as it appears, and the player's in the first matches.</summary>
    public float shieldSeconds = 10, firstShieldSeconds = 10;

    /// <summary>The first matches begin with the player's first step, or after so many seconds for reading how to take it.</summary>
    public float hintSeconds;
    public bool canStop;

    /// <summary>By team. The player chooses an effect, and does not get the first.</summary>
    public Material[] materials = [];
    public Color[] colors = [];
    public int[] effects = [];

    /// <summary>Below 0 the camera is nearer than at the start of a match.</summary>
    public float hangarZoom;
    public string dataOfferPurchaseId = ProfileCrowd.OfferId;

    /// <summary>The day with a wider reach for the player.</summary>
    public GameEventProcessor? magnetEventProcessor;

    /// <summary>The matches of the day, and the day of the year that they were counted on.</summary>
    public ReferenceGetter? eventsScoreLongData, lastPlayDayLongData;
    public InterstitialAdsHelper interstitialAdsHelper = new();
    public BonusesController? bonusesController;

    readonly Ranking ranking = new();
    readonly StarterOffer offer = new();
    readonly GameEventManager eventManager = new();
    Routine? startCoroutine;
    DataUnitsCrowd? dataUnits;
    DataLong? dataPeoplesBonus;
    double coinsBefore;

    public Preview Preview { get; } = new();
    public FirstMoveDetector FirstStep => field ??= Get<FirstMoveDetector>()!;
    public MatchTimer Timer => field ??= Get<MatchTimer>()!;
    public Statuettes Statuettes => field ??= Get<Statuettes>()!;

    /// <summary>From Play until the hangar shows again. All that time the preview is the player's crowd, and is not made anew.</summary>
    public bool IsInMatch { get; private set; }
    public bool IsFirstMatch => PlayerCounters.Battles?.Value < firstMatches;

    static DataResource? Coins => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.gold");

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.ProfileLoaded: FollowProfile(); break;
            case Message.SetPage: OnPage(parameters.Get<Page>(0)); break;
            case Message.GamePhase when parameters.Get<GamePhase>(0) == GamePhase.Result: EndGame(); break;
            case Message.ToBattle: ToBattle(); break;
            case Message.ToHangar: ToHangar(hasSeenAd: parameters.Get<bool>(0)); break;
            case Message.ItemClick when parameters.Get<DataEffectCrowd>(0) is { } effect: DrawEffect(effect); break;
            case Message.ItemClick when parameters.Get<DataUnitCrowd>(0) is { } skin: SetCurrent(skin); break;
        }
    }

    public override Color GetColor(int team) => Of(colors, team);
    public override Material? GetMaterial(int team) => Of(materials, team);

    public override int GetEffect(int team) =>
        team == PlayersTeam ? MonoBehaviourGangs.DataEffects?.GetCurrent(ObjectGroup.Recruit)?.Reference?.EffectId ?? -1 : Of(effects, team);

    public override void AddPlayer(SceneObject player) => ranking.Add(player);
    public override void RemovePlayer(SceneObject player) => ranking.Remove(player);
    public override int GetPosition(IPlayer player) => GetPlayers().IndexOf((PlayerCrowd)player);
    public List<PlayerCrowd> GetPlayers() => ranking.Sorted;

    public override Transform? GetNearBonus(Vector3 position) => bonusesController?.GetNearBonus(position)?.Transform;
    public override void RemoveBonus(SceneObject bonus) => bonusesController?.RemoveBonus(bonus);

    public void SetCurrent(DataUnitCrowd? dataUnit)
    {
        if (!IsInMatch) Preview.Show(dataUnit);
    }

    public static ColliderInfoCrowd? InstantiateUnit(DataUnitCrowd dataUnit) => ColliderInfoCrowd.Create(dataUnit, PlayersTeam);
    public void UpdateUnit() => SetCurrent(dataUnits?.Current);
    public void DrawEffect(DataEffectCrowd? dataEffect) => Preview.DrawEffect(dataEffect);
    public void DestroyCurrent() => Preview.Destroy();
    public static void CheckTops() => ExtensionsBase.GetDatas<DataTops>(ReferenceType.Tops)?.CheckTops();

    /// <summary>A second click on Play starts no second match.</summary>
    public void ToBattle()
    {
        if (IsInMatch || Preview.Leader is not { } leader) return;
        IsInMatch = true;
        coinsBefore = Coins?.Value ?? 0;
        CountTodaysMatch();
        startCoroutine = StartRoutine(StartMatch(leader));
    }

    public void EndGame()
    {
        if (!IsInMatch) return;
        startCoroutine?.Stop();
        StopCoroutines();
        Preview.Leader.AliveOrNull()?.Halt();
        Preview.Skin = null;
        offer.EndMatch();
    }

    public void StopCoroutines()
    {
        Statuettes.Stop();
        Timer.Stop();
        bonusesController?.StopCoroutines();
    }

    /// <summary>Makes somebody the leader of a team, or a stroller.</summary>
    public override IUnitController PrepareToBattle(SceneObject unit, string dataUnitId, bool isMe, int team)
    {
        var info = unit.Get<ColliderInfoCrowd>()!;
        var isLeader = team != Spawn.NoTeam;
        unit.Add<SingleNetPlayer>(player => player.TeamID = team);
        var controller = unit.Add<TopDownPController>(controller => controller.IsMine = isMe);
        controller.SetControlled(isMe);
        // Only a leader's body is watched by the camera; the others show through models that glide anyway.
        controller.Rigidbody.Smooth = isLeader;
        if (isLeader)
        {
            controller.CanStop = canStop;
            unit.GetOrAdd<PlayerCrowd>();
            SetActionSphere(unit, dataUnitId, team, actionRadius);
        }
        CrowdTriggers.AddAttackSphere(unit, AttackRadius);
        info.Init();
        info.SetLayers(Layers.Named(isLeader ? UnitLayers.Player : UnitLayers.Neutral), CrowdLayers.Of(team));
        return controller;
    }

    public override void SetActionSphere(SceneObject unit, string dataUnitId, int team, float radius) =>
        CrowdTriggers.SetActionSphere(unit, radius, dataUnits?.GetItem<DataUnitCrowd>(dataUnitId), GetMaterial(team));

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ForgetProfile();
    }

    static T? Of<T>(T[] byTeam, int team) => byTeam.ElementAtOrDefault(team < byTeam.Length ? Math.Max(team, 0) : 0);

    void FollowProfile()
    {
        ForgetProfile();
        dataUnits = MonoBehaviourGangs.DataUnits;
        dataPeoplesBonus = PlayerCounters.PeoplesBonus;
        dataUnits?.OnChangedCollection += UpdateUnit;
        dataPeoplesBonus?.OnChangedItem += UpdateUnit;
        StopCoroutines();
        offer.Subscribe(dataOfferPurchaseId);
    }

    void ForgetProfile()
    {
        dataUnits?.OnChangedCollection -= UpdateUnit;
        dataPeoplesBonus?.OnChangedItem -= UpdateUnit;
        offer.Unsubscribe();
    }

    void OnPage(Page page)
    {
        if (page == Page.Base) ShowHangar();
        else if (page is Page.Result or Page.Respawn) EndGame();
        else if (UnlockNotifier.IsShop(page)) Preview.ShowLeaderAlone(true);
    }

    void ToHangar(bool hasSeenAd)
    {
        PlayerCounters.Sessions?.Increment(1);
        if (!hasSeenAd) interstitialAdsHelper.ShowADS();
        DestroyCurrent();
        eventManager.Init();
    }

    void ShowHangar()
    {
        // However the match was left, it is over now.
        EndGame();
        if (IsInMatch) StartRoutine(LetCoinsFly(Coins?.Value - coinsBefore));
        IsInMatch = false;
        eventManager.Init();
        UnlockNotifier.AnnounceNew(dataUnits);
        UnlockNotifier.AnnounceNew(MonoBehaviourGangs.DataEffects);
        UpdateUnit();
        Statuettes.Clear();
        Preview.ShowLeaderAlone(false);
        Preview.DrawPermanentEffect();
        SendToUI(Message.Zoom, hangarZoom);
        StartRoutine(CheckTopsSoon());
        if (interstitialAdsHelper.CheckAvailable() && interstitialAdsHelper.BannerEnabled) AdsManager?.ShowAds(Banner, null);
        else AdsManager?.StopAds(Banner);
    }

    /// <summary>They were paid while the purse was out of sight. It is back two frames after its page.</summary>
    static IEnumerator<Wait> LetCoinsFly(double? gain)
    {
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        SendToUI(Message.AddResources, Coins, gain);
    }

    static IEnumerator<Wait> CheckTopsSoon()
    {
        yield return Wait.NextFrame;
        CheckTops();
    }

    void CountTodaysMatch()
    {
        var matches = eventsScoreLongData?.GetData<DataLong>();
        var today = Clock.Now.ToLocalTime().DayOfYear;
        if (lastPlayDayLongData?.GetData<DataLong>() is { } lastDay && lastDay.Value != today)
        {
            matches?.Reset();
            lastDay.Set(today);
        }
        matches?.Increment(1);
    }

    /// <summary>The panels of the match need a frame before they hear of the crowd, and the crowd one before it can recruit.</summary>
    IEnumerator<Wait> StartMatch(ColliderInfoCrowd leader)
    {
        var skin = Preview.Skin;
        SendToUI(Message.RequestPage, Page.Battle);
        SendToUI(Message.Zoom, 0f);
        FirstStep.Reset();
        for (var left = IsFirstMatch ? hintSeconds : 0; left > 0 && !FirstStep.HasMoved; left -= Clock.Delta) yield return Wait.NextFrame;
        Preview.StopWaiting();
        yield return Wait.NextFrame;
        PrepareToBattle(leader.Object, skin?.ReferenceId ?? "", isMe: true, PlayersTeam);
        yield return Wait.NextFrame;
        foreach (var follower in Preview.Followers)
        {
            ActionServices.AIDispacther?.SetBot(follower, Spawn.NoTeam, skin);
            leader.Player!.Recruiter.SetMine(follower, attack: false);
        }
        StopCoroutines();
        if (magnetEventProcessor?.ValueOf(SettingName.Radius) is { } radius) leader.Player!.SetRadius(radius);
        Statuettes.Begin();
        bonusesController?.StartCoroutines();
        SendToUI(Message.GamePhase, GamePhase.Game);
        Timer.Begin(EndByTime);
    }

    void EndByTime()
    {
        SendToUI(Message.GamePhase, GamePhase.Result);
        SendToUI(Message.RequestPage, Page.Result, ranking.Close());
    }
}
