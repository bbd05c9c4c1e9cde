namespace Vrex.CROWD;

/// <summary>
/// Leads from the hangar into a match and back. It turns the waiting crowd into a running one, keeps the time and the
/// ranking, and tells in the hangar what has been won meanwhile.
/// </summary>
public class GameManagerCrowd : GameManager
{
    const int PlayersTeam = 0, OfferFollowers = 10, SessionsBeforeSale = 5;
    const float AttackRadius = 2;
    const string GiftTemplate = "Prefabs/Gifts/unit_gift", Banner = "banner";

    /// <summary>The last seconds, each of which has a sound of its own.</summary>
    const int Countdown = 3;

    /// <summary>The colours of the time, when the end is near and when it has come.</summary>
    static readonly Color soon = new(1, 0.9f, 0.3f, 1), now = new(1, 0.3f, 0.3f, 1);

    /// <summary>How near to a leader strollers join.</summary>
    public float actionRadius = 8;

    /// <summary>Seconds of a match.</summary>
    public int timer = 120;

    /// <summary>With so many matches the player begins. In those the bots' crowds stay home, and his own is shielded for longer.</summary>
    public int firstMatches;

    /// <summary>Seconds for which a crowd is shielded as it appears, and the player's in the first matches.</summary>
    public float shieldSeconds = 10, firstShieldSeconds = 10;
    public bool canStop;

    /// <summary>By team. The player chooses an effect, and does not get the first.</summary>
    public Coat[] materials = [];
    public Color[] colors = [];
    public int[] effects = [];

    /// <summary>For the last second, the last but one, the last but two, and for the notices before.</summary>
    public int[] timeSounds = [];

    /// <summary>The first ones lie about most often.</summary>
    public List<DataUnitGift> dataUnitGifts = [];
    public Clamper giftsCount = new(3, 8, 8);

    /// <summary>Below 0 the camera is nearer than at the start of a match.</summary>
    public float hangarZoom;
    public string dataOfferPurchaseId = ProfileCrowd.OfferId, dataWinDailyId = "longs.wins.daily", dataWinsId = "longs.wins";

    /// <summary>The days with longer matches, and with a wider reach for the player.</summary>
    public GameEventProcessor? timeEventProcessor, magnetEventProcessor;

    /// <summary>The matches of the day, and the day of the year that they were counted on.</summary>
    public ReferenceGetter? eventsScoreLongData, lastPlayDayLongData;
    public InterstitialAdsHelper interstitialAdsHelper = new();
    public BonusesController? bonusesController;

    readonly List<PlayerCrowd> players = [];
    readonly List<UnitGift> gifts = [];
    readonly GameEventManager eventManager = new();
    Routine? startCoroutine, timerCoroutine, giftsCoroutine;
    DataUnitsCrowd? dataUnits;
    DataPurchase? dataOfferPurchase;
    DataLong? dataSession, dataPeoplesBonus;
    double coinsBefore;
    bool isWatched = true;

    public Preview Preview { get; } = new();

    /// <summary>From Play until the hangar shows again. All that time the preview is the player's crowd, and is not made anew.</summary>
    public bool IsInMatch { get; private set; }
    public bool IsFirstMatch => Tally.Battles?.Value < firstMatches;
    public IReadOnlyList<UnitGift> Gifts => gifts;

    public DataLong? DataWinsDaily => field ??= Tally.Find(dataWinDailyId);
    public DataLong? DataWins => field ??= Tally.Find(dataWinsId);
    public DataLong? DataPeoples => field ??= Tally.Peoples;

    static DataResource? Coins => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.gold");

    public static bool IsShop(Page? page) => page is Page.Shop or Page.Equipment or Page.CloakRoom or Page.Inventory;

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

    // The teams and their ranking.

    public override Color GetColor(int team) => Of(colors, team);
    public override Coat? GetMaterial(int team) => Of(materials, team);

    public override int GetEffect(int team) =>
        team == PlayersTeam ? MonoBehaviourGangs.DataEffects?.GetCurrent(ObjectGroup.Recruit)?.Reference?.EffectId ?? -1 : Of(effects, team);

    public override void AddPlayer(SceneObject player) => players.Add(player.Get<PlayerCrowd>()!);
    public override void RemovePlayer(SceneObject player) => players.RemoveAll(crowd => crowd.Object == player);
    public override int GetPosition(IPlayer player) => GetPlayers().IndexOf((PlayerCrowd)player);

    /// <summary>The largest first, the dead last; equals stay as they were. Every crowd asks at every recruit, so it is sorted where it lies.</summary>
    public List<PlayerCrowd> GetPlayers()
    {
        for (var sorted = 1; sorted < players.Count; sorted++)
            for (var i = sorted; i > 0 && Weight(players[i]) > Weight(players[i - 1]); i--)
                (players[i], players[i - 1]) = (players[i - 1], players[i]);
        return players;

        static int Weight(PlayerCrowd crowd) => crowd.IsDead ? 0 : crowd.Count;
    }

    /// <summary>Fixes the places, and books the player's.</summary>
    public List<PlayerCrowd> GetPlayers(out PlayerCrowd? top)
    {
        List<PlayerCrowd> ranked = [.. GetPlayers()];
        top = ranked.FirstOrDefault();
        foreach (var (index, crowd) in ranked.Index())
        {
            crowd.FinalPosition = index + 1;
            crowd.Final(timeout: true);
        }
        return ranked;
    }

    static T? Of<T>(T[] byTeam, int team) => byTeam.ElementAtOrDefault(team < byTeam.Length ? Math.Max(team, 0) : 0);

    // The hangar.

    public void SetCurrent(DataUnitCrowd? dataUnit)
    {
        if (!IsInMatch) Preview.Show(dataUnit);
    }

    public static ColliderInfoCrowd? InstantiateUnit(DataUnitCrowd dataUnit) => ColliderInfoCrowd.Create(dataUnit, PlayersTeam);
    public void UpdateUnit() => SetCurrent(dataUnits?.Current);
    public void DrawEffect(DataEffectCrowd? dataEffect) => Preview.DrawEffect(dataEffect);
    public void DestroyCurrent() => Preview.Destroy();
    public static void CheckTops() => ExtensionsBase.GetDatas<DataTops>(ReferenceType.Tops)?.CheckTops();

    public void OnChangeOffer()
    {
        if (dataOfferPurchase is { Count: > 0 }) dataPeoplesBonus?.Set(OfferFollowers);
    }

    /// <summary>The sale begins once the player has come back a few times, and anew if the clock was set far back.</summary>
    public void UpdateSessions()
    {
        if (dataSession is not { Value: > SessionsBeforeSale } || dataOfferPurchase?.Reference is not ReferencePurchase { saleRequirement: var sale }) return;
        if (sale.DataResource is { Value: <= 0 } || sale.Left > 2 * sale.seconds) sale.Update(Payer!);
    }

    protected override void OnFocus(bool focused)
    {
        isWatched = focused;
        UpdatePace();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ForgetProfile();
    }

    void FollowProfile()
    {
        ForgetProfile();
        dataUnits = MonoBehaviourGangs.DataUnits;
        dataSession = Tally.Sessions;
        dataPeoplesBonus = Tally.PeoplesBonus;
        dataOfferPurchase = ExtensionsBase.GetData<DataPurchase>(ReferenceType.Purchases, dataOfferPurchaseId);
        dataUnits?.OnChangedCollection += UpdateUnit;
        dataPeoplesBonus?.OnChangedItem += UpdateUnit;
        dataOfferPurchase?.OnChangedItem += OnChangeOffer;
        dataSession?.OnChangedItem += UpdateSessions;
        StopCoroutines();
        OnChangeOffer();
    }

    void ForgetProfile()
    {
        dataUnits?.OnChangedCollection -= UpdateUnit;
        dataPeoplesBonus?.OnChangedItem -= UpdateUnit;
        dataOfferPurchase?.OnChangedItem -= OnChangeOffer;
        dataSession?.OnChangedItem -= UpdateSessions;
    }

    void OnPage(Page page)
    {
        if (page == Page.Base) ShowHangar();
        else if (page is Page.Result or Page.Respawn) EndGame();
        else if (IsShop(page)) Preview.ShowLeaderAlone(true);
        UpdatePace();
    }

    /// <summary>Nobody else takes part who would have to wait, so the match stands still while the player looks elsewhere or is asked whether to leave.</summary>
    void UpdatePace() => Clock.Scale = ActionServices.AIDispacther is AIDispatcherSingle { Started: true } && (!isWatched || UI?.CurrentPage == Page.ExitMenu) ? 0 : 1;

    void ToHangar(bool hasSeenAd)
    {
        dataSession?.Increment(1);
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
        AnnounceUnlocked(dataUnits);
        AnnounceUnlocked(MonoBehaviourGangs.DataEffects);
        UpdateUnit();
        foreach (var gift in gifts) gift.OrNone()?.Object.Destroy();
        gifts.Clear();
        Preview.ShowLeaderAlone(false);
        Preview.DrawPermanentEffect();
        UI?.Reaction(Message.Zoom, [hangarZoom]);
        StartRoutine(CheckTopsSoon());
        if (interstitialAdsHelper.CheckAvailable() && interstitialAdsHelper.BannerEnabled) AdsManager?.ShowAds(Banner, null);
        else AdsManager?.StopAds(Banner);
    }

    static void AnnounceUnlocked(DataObjectsCrowd? objects)
    {
        foreach (var item in objects?.Items.OfType<DataObjectCrowd>() ?? [])
            if (item is { Show: false, Reference.isDefault: false } && item.Available(Payer!)) Announce(item);
    }

    /// <summary>Tells the player, once, that a skin or an effect is his: in a shop at once, elsewhere when its turn comes.</summary>
    public static void Announce(DataObjectCrowd item)
    {
        item.FirstTimeAvailable = true;
        if (UI is { CurrentPage: var page } hub && IsShop(page)) hub.Reaction(Message.RequestPage, [Page.Congratulation, page, item]);
        else EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: true, Page.Congratulation, item);
        item.SetShow(true);
        var kind = item is DataUnitCrowd ? "skin" : "effect";
        Analytics?.SendEvent($"{kind}_unlock", new() { [$"{kind}_name"] = item.ReferenceId, ["unlock_reason"] = item.DataPurchase is { Count: > 0 } ? "purchase" : "quest" });
    }

    /// <summary>They were paid while the purse was out of sight. It is back two frames after its page.</summary>
    static IEnumerator<Wait> LetCoinsFly(double? gain)
    {
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        UI?.Reaction(Message.AddResources, [Coins, gain]);
    }

    static IEnumerator<Wait> CheckTopsSoon()
    {
        yield return Wait.NextFrame;
        CheckTops();
    }

    // The match.

    /// <summary>A second click on Play starts no second match.</summary>
    public void ToBattle()
    {
        if (IsInMatch || Preview.Leader is not { } leader) return;
        IsInMatch = true;
        coinsBefore = Coins?.Value ?? 0;
        CountTodaysMatch();
        startCoroutine = StartRoutine(StartMatch(leader));
    }

    /// <summary>Followers from an ad were for this match only.</summary>
    public void EndGame()
    {
        if (!IsInMatch) return;
        startCoroutine?.Stop();
        StopCoroutines();
        Preview.Leader.OrNone()?.Halt();
        Preview.Skin = null;
        if (dataOfferPurchase is not { Count: > 0 }) dataPeoplesBonus?.Set(0);
    }

    public void StopCoroutines()
    {
        giftsCoroutine?.Stop();
        timerCoroutine?.Stop();
        bonusesController?.StopCoroutines();
    }

    public override Transform? GetNearBonus(Vector3 position) => bonusesController?.GetNearBonus(position)?.Transform;
    public override void RemoveBonus(SceneObject bonus) => bonusesController?.RemoveBonus(bonus);

    /// <summary>Makes somebody the leader of a team, or a stroller.</summary>
    public override IUnitController PrepareToBattle(SceneObject unit, string dataUnitId, bool isMe, int team)
    {
        var (info, isLeader) = (unit.Get<ColliderInfoCrowd>()!, team != Spawn.NoTeam);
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
        SetAttackSphere(unit, AttackRadius);
        info.Init();
        info.SetLayers(Layers.Named(isLeader ? UnitLayers.Player : UnitLayers.Neutral), CrowdLayers.Of(team));
        return controller;
    }

    public static void PrepareToBase(SceneObject unit) => unit.Get<TopDownPController>()?.Destroy();

    public override void SetActionSphere(SceneObject unit, string dataUnitId, int team, float radius)
    {
        var sphere = unit.Find(CrowdLayers.ActionSphere) ?? new(CrowdLayers.ActionSphere, unit.Transform);
        sphere.Layer = Layers.Named(CrowdLayers.ActionSphere);
        MakeTrigger(sphere, radius);
        var recruiter = sphere.GetOrAdd<Recruiter>();
        recruiter.SetData(dataUnits?.GetItem<DataUnitCrowd>(dataUnitId), GetMaterial(team));
        recruiter.Init();
    }

    public static Attacker SetAttackSphere(SceneObject unit, float radius)
    {
        var sphere = new SceneObject("AttackSphere", unit.Transform);
        MakeTrigger(sphere, radius).Centre = Vector3.UnitY * radius / 2;
        return sphere.Add<Attacker>();
    }

    static Collider MakeTrigger(SceneObject sphere, float radius)
    {
        var ball = sphere.GetOrAdd<Collider>();
        ball.Form = ColliderForm.Ball;
        ball.Radius = radius;
        ball.Trigger = true;
        return ball;
    }

    void CountTodaysMatch()
    {
        var (matches, today) = (eventsScoreLongData?.GetData<DataLong>(), Clock.Now.ToLocalTime().DayOfYear);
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
        UI?.Reaction(Message.RequestPage, [Page.Battle]);
        UI?.Reaction(Message.Zoom, [0f]);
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
        giftsCoroutine = StartRoutine(PlaceGifts());
        bonusesController?.StartCoroutines();
        UI?.Reaction(Message.GamePhase, [GamePhase.Game]);
        timerCoroutine = StartRoutine(KeepTime(MatchSeconds));
    }

    /// <summary>Of a match that begins now.</summary>
    public int MatchSeconds => (int)(timeEventProcessor?.ValueOf(SettingName.LifeTime) ?? timer);

    IEnumerator<Wait> KeepTime(int left)
    {
        while (left > 0)
        {
            yield return Wait.Seconds(1);
            AnnounceTime(--left);
            UI?.Reaction(Message.Timer, [left]);
        }
        UI?.Reaction(Message.GamePhase, [GamePhase.Result]);
        UI?.Reaction(Message.RequestPage, [Page.Result, GetPlayers(out _)]);
    }

    void AnnounceTime(int left)
    {
        if (timeSounds.Length == 0) return;
        if (left is 60 or 30 or 10) Announce(left > 30 ? Color.White : soon, timeSounds[Math.Min(timeSounds.Length - 1, Countdown)]);
        else if (left is > 0 and <= Countdown) Announce(now, Sounds?.Play(timeSounds[Math.Min(timeSounds.Length, left) - 1]));

        void Announce(Color color, object? sound) =>
            MonoBehaviourGangs.ShowNotice(Page.TimeInformer, $"{left}\n{"label_sec".Translate()}", color, MonoBehaviourGangs.NoticeSeconds, sound);
    }

    IEnumerator<Wait> PlaceGifts()
    {
        var missing = dataUnitGifts.FindAll(gift => gift.DataUnit?.Available(Payer!) == false);
        for (var left = missing.Count > 0 ? (int)giftsCount.RandomValue() : 0; left > 0; left--)
        {
            if (MonoBehaviourGangs.FreePoint() is not { } point || ResourcesLoader?.Load<Template>(GiftTemplate)?.Create().Get<UnitGift>() is not { } gift) yield break;
            gift.Init(missing.RandomWeightElement()!);
            gift.Transform.Position = point.Position;
            gifts.Add(gift);
            yield return Wait.NextFrame;
        }
    }
}
