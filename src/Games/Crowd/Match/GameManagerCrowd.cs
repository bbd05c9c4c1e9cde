namespace Vrex.CROWD;

/// <summary>
/// Runs the crowd game from the main menu through a match and back. Turns the crowd shown in the menu into the player's crowd, and
/// starts and stops the other parts of a match.
/// </summary>
public class GameManagerCrowd : GameManager
{
    const int PlayersTeam = 0;
    const float AttackRadius = 2;
    const string Banner = "banner";

    /// <summary>Metres around a leader in which strollers join.</summary>
    public float actionRadius = 8;

    /// <summary>Number of beginner matches. In these the bots' crowds stay in their home areas, and the player's shield lasts longer.</summary>
    public int firstMatches;

    /// <summary>Seconds for which a new crowd is shielded.</summary>
    public float shieldSeconds = 10;

    /// <summary>Seconds for which the player's new crowd is shielded in a beginner match.</summary>
    public float firstShieldSeconds = 10;

    /// <summary>Seconds for which a beginner match waits for the player's first step, leaving time to read the hint.</summary>
    public float hintSeconds;

    /// <summary>Seconds for which the town stands still when time is up, before the result opens.</summary>
    public float stillSeconds;

    /// <summary>Whether leaders stop when nobody steers them. If not, they keep moving in the last direction.</summary>
    public bool canStop;

    /// <summary>Material of each team's people. Teams without one use the first.</summary>
    public Material[] materials = [];

    /// <summary>Colour of each team. Teams without one use the first.</summary>
    public Color[] colors = [];

    /// <summary>Visual effect of each team when somebody joins. The first is not used, because the player chooses an effect.</summary>
    public int[] effects = [];

    /// <summary>Camera zoom in the main menu. 0 is the zoom at the start of a match; below 0 is closer.</summary>
    public float hangarZoom;
    public string dataOfferPurchaseId = ProfileCrowd.OfferId;

    /// <summary>Special day on which the player recruits from further away.</summary>
    public GameEventProcessor? magnetEventProcessor;

    /// <summary>Saved number of matches played today, and the day of the year for which they and the wins were counted.</summary>
    public ReferenceGetter? eventsScoreLongData, lastPlayDayLongData;
    public InterstitialAdsHelper interstitialAdsHelper = new();
    public BonusesController? bonusesController;

    readonly Ranking ranking = new();
    readonly StarterOffer offer = new();

    /// <summary>Starts a match or opens its result, over several frames.</summary>
    Routine? transition;
    DataUnitsCrowd? dataUnits;
    DataLong? dataPeoplesBonus;
    double coinsBefore, coinsEarned;

    public Preview Preview { get; } = new();
    public FirstMoveDetector FirstMove => field ??= Get<FirstMoveDetector>()!;
    public MatchTimer Timer => field ??= Get<MatchTimer>()!;

    /// <summary>Places statuettes of locked skins in the town during a match.</summary>
    public Statuettes Statuettes => field ??= Get<Statuettes>()!;

    SpecialDays SpecialDays => field ??= new(Statuettes, offer);

    /// <summary>
    /// Whether a match is on, from pressing Play until the main menu shows again. Meanwhile the preview is the player's crowd and is not
    /// rebuilt.
    /// </summary>
    public bool IsInMatch { get; private set; }

    /// <summary>Whether the next or current match is one of the beginner matches.</summary>
    public bool IsFirstMatch => PlayerCounters.Battles?.Value < firstMatches;

    static DataResource? Coins => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.gold");

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.ProfileLoaded: FollowProfile(); break;
            case Message.NewDay: BeginDay(); break;
            case Message.SetPage: OnPage(parameters.Get<Page>(0)); break;
            case Message.GamePhase when parameters.Get<GamePhase>(0) == GamePhase.Result: EndGame(); break;
            case Message.ToBattle: ToBattle(); break;
            case Message.ToHangar: ToHangar(hasSeenAd: parameters.Get<bool>(0)); break;
            case Message.RegisterResourceElements when coinsEarned > 0 && parameters.Get<ItemResource>(0) is { } counter: StartRoutine(LetCoinsFly(counter, coinsEarned)); break;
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

    /// <summary>Shows the player's crowd in a skin in the main menu. Does nothing during a match.</summary>
    public void SetCurrent(DataUnitCrowd? dataUnit)
    {
        if (!IsInMatch) Preview.Show(dataUnit);
    }

    public static ColliderInfoCrowd? InstantiateUnit(DataUnitCrowd dataUnit) => ColliderInfoCrowd.Create(dataUnit, PlayersTeam);
    public void UpdateUnit() => SetCurrent(dataUnits?.Current);
    public void DrawEffect(DataEffectCrowd? dataEffect) => Preview.DrawEffect(dataEffect);

    /// <summary>Removes the crowd from the main menu.</summary>
    public void DestroyCurrent() => Preview.Destroy();

    /// <summary>Shows the player new leaderboard rewards and the largest climb since the last call.</summary>
    public static void CheckTops() => ExtensionsBase.GetDatas<DataTops>(ReferenceType.Tops)?.CheckTops();

    /// <summary>Starts a match. Does nothing if one is already on.</summary>
    public void ToBattle()
    {
        if (IsInMatch || Preview.Leader is not { } leader) return;
        IsInMatch = true;
        coinsBefore = Coins?.Value ?? 0;
        CountTodaysMatch();
        transition = StartRoutine(StartMatch(leader));
    }

    public void EndGame()
    {
        if (!IsInMatch) return;
        transition?.Stop();
        StopCoroutines();
        Preview.Leader.AliveOrNull()?.Halt();
        Preview.Skin = null;
        offer.EndMatch();
    }

    /// <summary>Stops the match's timer, and the appearance of statuettes and pick-ups.</summary>
    public void StopCoroutines()
    {
        Statuettes.Stop();
        Timer.Stop();
        bonusesController?.StopCoroutines();
    }

    /// <summary>Gives a person everything needed in a match, as the leader of a team or as a stroller.</summary>
    public override IUnitController PrepareToBattle(SceneObject unit, string dataUnitId, bool isMe, int team)
    {
        var info = unit.Get<ColliderInfoCrowd>()!;
        var isLeader = team != Spawn.NoTeam;
        unit.Add<SingleNetPlayer>(player => player.TeamID = team);
        var controller = unit.Add<TopDownPController>(controller => controller.IsMine = isMe);
        controller.SetControlled(isMe);
        // The camera follows only leaders' bodies. Everybody else is seen as a model that is interpolated anyway.
        controller.Rigidbody.IsInterpolated = isLeader;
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

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Repeat(1, LookForNextSpecialDay);
    }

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
        BeginDay();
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
        SpecialDays.Init();
    }

    void ShowHangar()
    {
        // Ends a match that was left in any other way.
        EndGame();
        coinsEarned = IsInMatch ? Coins!.Value - coinsBefore : 0;
        IsInMatch = false;
        SpecialDays.Init();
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

    /// <summary>
    /// Plays the animation of coins earned in the match, unless a popup comes that has nothing to do with them. All popups are queued two
    /// frames after the menu's page. The counter leaves the coins out from its first frame on, or its number would fall.
    /// </summary>
    static IEnumerator<Wait> LetCoinsFly(ItemResource counter, double gain)
    {
        counter.DeferGain(gain);
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        counter.AliveOrNull()?.Land(gain);
        if (EventsQueue is EventsQueueTarnwick { FirstPage: Page.None or Page.CongratulationUniversal }) SendToUI(Message.AddResources, Coins, gain);
    }

    static IEnumerator<Wait> CheckTopsSoon()
    {
        yield return Wait.NextFrame;
        CheckTops();
    }

    /// <summary>Starts the next special day if one ends while the player looks at the main menu, for example in a night with the game open.</summary>
    void LookForNextSpecialDay()
    {
        if (UI?.CurrentPage == Page.Base) SpecialDays.Init();
    }

    void CountTodaysMatch()
    {
        BeginDay();
        eventsScoreLongData?.GetData<DataLong>()?.Increment(1);
    }

    /// <summary>Resets today's matches and wins if a new day has begun.</summary>
    void BeginDay()
    {
        if (lastPlayDayLongData?.GetData<DataLong>() is not { } countedDay || !CalendarDay.HasChanged(countedDay.Value, date => date.DayOfYear)) return;
        countedDay.Set(Clock.Now.ToLocalTime().DayOfYear);
        eventsScoreLongData?.GetData<DataLong>()?.Reset();
        PlayerCounters.WinsToday?.Reset();
    }

    /// <summary>
    /// Starts a match over several frames. The match's panels need one frame before they can react to the crowd, and the crowd needs one
    /// before it can recruit.
    /// </summary>
    IEnumerator<Wait> StartMatch(ColliderInfoCrowd leader)
    {
        var skin = Preview.Skin;
        SendToUI(Message.RequestPage, Page.Battle);
        SendToUI(Message.Zoom, 0f);
        FirstMove.Reset();
        for (var left = IsFirstMatch ? hintSeconds : 0; left > 0 && !FirstMove.HasMoved; left -= Clock.Delta) yield return Wait.NextFrame;
        Preview.StopWaiting();
        // In the first matches, this is long after the page has opened. The leader's label would count one person until the others join him.
        Display.KeepPicture();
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

    /// <summary>Ends the match, fixes the places, and closes the last notice, so that nothing covers the town. If the player has won, the crowd cheers.</summary>
    void EndByTime()
    {
        SendToUI(Message.GamePhase, GamePhase.Result);
        SendToUI(Message.RequestPage, Page.Battle);
        var ranked = ranking.Close();
        if (ranked is [{ IsMine: true } winner, ..]) winner.Cheer();
        transition = StartRoutine(ShowResult(ranked));
    }

    IEnumerator<Wait> ShowResult(List<PlayerCrowd> ranked)
    {
        yield return Wait.Seconds(stillSeconds);
        SendToUI(Message.RequestPage, Page.Result, ranked);
    }
}
