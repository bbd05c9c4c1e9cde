using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>Central state of the farm: gold, seeds and seasons. It also gives access to all other data of the farm.</summary>
public partial class DataFarm : DataCollection, ISubscriber
{
    /// <summary>Number of planted plots that starts the market's timer. During the tutorial, the player is also asked for a rating then.</summary>
    const int PlotsForMarketTimer = 6;

    /// <summary>Lowest number of planted plots at which the player can be asked for a rating after the tutorial.</summary>
    const int PlotsForRating = 3;

    /// <summary>Number of plots in the garden.</summary>
    const int AllPlots = 9;

    Page page;

    public override ReferenceType ReferenceType => ReferenceType.Farm;
    public string Description { get => ""; set { } }

    public new ReferenceFarm Reference => (ReferenceFarm)base.Reference!;
    public DataResources Resources => field ??= GetDatas<DataResources>(ReferenceType.Resources)!;
    public DataPlants Plants => field ??= GetDatas<DataPlants>(ReferenceType.Plants)!;
    public DataSlotsFarm Slots => field ??= GetDatas<DataSlotsFarm>(ReferenceType.Slots)!;
    public DataBonusesFarm Bonuses => field ??= GetDatas<DataBonusesFarm>(ReferenceType.PermatentBonuses)!;
    public DataLootBoxesFarm LootBoxes => field ??= GetDatas<DataLootBoxesFarm>(ReferenceType.LootBox)!;
    public DataSilos Silos => field ??= GetDatas<DataSilos>(ReferenceType.Silos)!;
    public DataQuestsFarm Quests => field ??= GetDatas<DataQuestsFarm>(ReferenceType.Quests)!;
    public DataPurchases Purchases => field ??= GetDatas<DataPurchases>(ReferenceType.Purchases)!;
    public DataRewardsCounter RewardsCounter => field ??= GetDatas<DataRewardsCounter>(ReferenceType.RewardsCounter)!;
    public DataTutorials Tutorials => field ??= GetDatas<DataTutorials>(ReferenceType.Tutorials)!;
    public DataTutorial Tutorial => field ??= (DataTutorial)Tutorials.Items[0];
    public TutorialStep TutorialStep => (TutorialStep)Math.Min(Tutorial.Step, (long)TutorialStep.Over);
    public DataTimeBonus BonusSun => field ??= GetData<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.sun")!;
    public DataTimeBonus BonusRain => field ??= GetData<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.rain")!;

    /// <summary>Combined effect of sun, rain and rainbow.</summary>
    public Weather Weather => field ??= new(GetDatas<DataTimeBonuses>(ReferenceType.TimeBonuses)!);
    public IRankSystem Rank => field ??= MonoBehaviourBase.RankSystem!;

    /// <summary>Whether the player has the last rank. Then more experience brings nothing.</summary>
    public bool HasLastRank => Rank.Current?.Expa is { Peaked: true };

    public DataResource Gold => field ??= Resource("resources.gold");

    /// <summary>Gold earned in this season. It decides how many seeds the market brings.</summary>
    public DataResource GoldSeason => field ??= Resource("resources.gold.season");

    /// <summary>Gold earned in all seasons.</summary>
    public DataResource GoldTotal => field ??= Resource("resources.gold.total");

    /// <summary>Seeds that the player has. They come from the market and raise the income in all later seasons.</summary>
    public DataResource Seeds => field ??= Resource("resources.seeds");

    /// <summary>Seeds gained in all seasons.</summary>
    public DataResource SeedsTotal => field ??= Resource("resources.seeds.total");
    public DataResource Gems => field ??= Resource("resources.gems");
    public DataResource Experience => field ??= Resource("resources.experience");

    /// <summary>Number of taps on plots so far, shown in the statistics.</summary>
    [Saved] public long TotalSwipes { get; private set; }

    /// <summary>Whether the harvest is running. It ends with the season, or when the player leaves it.</summary>
    [Saved("harvestMode")] public bool HarvestModeEnabled { get; private set; }

    [Saved("firstSeasonEnded")] bool FirstSeasonEnded { get; set; }
    public bool FirstSeason => !FirstSeasonEnded;

    /// <summary>Time when the player last did something. His absence is counted from then, and ends when he closes the window that welcomes him back.</summary>
    [Saved] double nonIdleTimeStamp;

    /// <summary>Level of the last rank that was announced. 0 in the saves of earlier versions.</summary>
    [Saved(Min = 0)] public long AnnouncedRank { get; set; }

    /// <summary>Whether all nine plots were ever planted at the same time.</summary>
    public bool AllSlotsOpened { get; private set; }

    /// <summary>Number of unlocked plants in the collection.</summary>
    public long OpenedPlants { get; private set; }

    /// <summary>Number of planted plots.</summary>
    public long OpenedSlots { get; private set; }

    /// <summary>Gold collected in the current or latest sunshine.</summary>
    public double SunProfits { get; private set; }

    /// <summary>Index of the store product on the first shelf of the shop.</summary>
    public int PurchaseWithPriority { get; private set; }

    /// <summary>Index of the offer for gems on the first shelf of the shop.</summary>
    public int PurchaseGemsWithPriority { get; private set; }

    public bool TutorialCompleted => TutorialStep >= TutorialStep.Over;
    public bool IsBonusSunActive => BonusSun.Left.current > 0;

    /// <summary>Number of seasons that have ended.</summary>
    public long MarketCount => (long)Markets.Value;

    /// <summary>Sum of the gold that waits on all plots.</summary>
    public double CurrentTotalReadyIncome
    {
        get
        {
            var sum = 0.0;
            foreach (var plot in Slots.Plots) sum += plot.IncomeReady;
            return sum;
        }
    }

    /// <summary>The player's gold, with what he can still collect from the plots and the silo.</summary>
    public double GoldWithUncollected => Gold.Value + Slots.Plots.Sum(plot => plot.IncomeReadyNow) + Silos.IdleProfit;

    /// <summary>Whether the player has been away for long while automated plots were earning, with the game closed or open.</summary>
    bool IsBackFromAbsence => Slots.Plots.Exists(plot => plot.Automation)
        && (CurrentTime() - nonIdleTimeStamp > Reference.idleResultWindowDeltaTime || WasClockAhead && CurrentTotalReadyIncome > 0);

    /// <summary>Whether the player's last visit has a date after tomorrow. Then nobody knows how long he has been away.</summary>
    bool WasClockAhead => CalendarDay.At(nonIdleTimeStamp) > CalendarDay.Today + 1;

    DataResource Markets => field ??= Resource("resources.market");
    long Level => Rank.Current?.Level ?? 1;
    static IPayer Payer => MonoBehaviourBase.Payer!;

    /// <summary>The farm of the running game.</summary>
    public static DataFarm Current => GetDatas<DataFarm>(ReferenceType.Farm)!;

    public DataResource Resource(string id) => Resources.GetItem<DataResource>(id)!;

    /// <summary>Adds earned gold. Unlike a gift, it counts towards the seeds of the season.</summary>
    public void AddGold(double value)
    {
        if (IsBonusSunActive) SunProfits += value;
        Gold.Increment(value);
        GoldSeason.Increment(value);
        GoldTotal.Increment(value);
        Send();
    }

    /// <summary>Adds seeds. Their total is updated automatically and also includes seeds from gifts and offers.</summary>
    public void AddSeeds(double value)
    {
        Seeds.Increment(value);
        Send();
    }

    /// <summary>Counts a tap on a plot.</summary>
    public void AddSwipe()
    {
        TotalSwipes++;
        if (!IsBackFromAbsence) UpdateNonIdleTimeStamp();
        Send();
    }

    /// <summary>Whether the player can pay for another seedling on any planted plot.</summary>
    public bool CanAddCrops(IPayer payer)
    {
        foreach (var plot in Slots.Plots)
            if (plot.IsFilled && plot.CurrentPrice.Check(payer, 1)) return true;
        return false;
    }

    /// <summary>Updates income, gifts and quests, and welcomes back a player who has left the game open. Called every second, whatever page is open.</summary>
    public void UpdateEverySecond()
    {
        if (page == Page.Base && !HarvestModeEnabled && IsBackFromAbsence) SendToUI(Message.RequestPage, Page.IdleResult);
        Slots.UpdateIncome();
        ChainAdsCheck();
        QuestsCheck(Payer);
    }

    /// <summary>Saves the current time as the last moment in which the player did something.</summary>
    public void UpdateNonIdleTimeStamp()
    {
        nonIdleTimeStamp = CurrentTime();
        Send();
    }

    public void UpdateOpenedPlants() => OpenedPlants = Plants.Cards.Count(card => card.Unlocked);

    /// <summary>Counts the planted plots anew and reacts to a new one.</summary>
    /// <param name="init">Whether to count only, because no plot was just planted.</param>
    public void UpdateOpenedSlots(bool init)
    {
        OpenedSlots = Slots.Plots.Count(plot => plot.IsFilled);
        if (!init && OpenedSlots == PlotsForMarketTimer) Reference.timeMarketOpens.Update(Payer);
        if (!init && IsTimeToRate) AskForRating();
        AllSlotsOpened |= OpenedSlots == AllPlots;
        Send();
        SendToUI(Message.SlotOpened, OpenedSlots);
    }

    /// <summary>Chooses another store product for the first shelf of the shop.</summary>
    public void UpdatePurchaseWithPriority() => PurchaseWithPriority = ExtensionMethods.GetRandom(Purchases.Items.Count);

    /// <summary>Chooses another offer for gems for the first shelf of the shop.</summary>
    public void UpdateGemsPurchaseWithPriority() =>
        PurchaseGemsWithPriority = ExtensionMethods.GetRandom(GetRefs<ReferenceRewardsUniversal>(ReferenceType.Rewards)!.items.Count);

    /// <summary>Returns how many seeds the gold of this season would bring now, with a fraction.</summary>
    public double CalculateSeeds() => Reference.SeedsFor(GoldSeason.Value);

    /// <summary>
    /// Ends the season and turns its gold into seeds. The caller must then send <see cref="Message.NextSeason"/>, which resets plots and
    /// bonuses.
    /// </summary>
    public void NextSeason()
    {
        FirstSeasonEnded = true;
        HarvestModeEnabled = false;
        Log.Info("Incrementing by 1 market");
        Markets.Increment(1);
        AddSeeds(Math.Floor(CalculateSeeds()));
        Gold.Set(0);
        GoldSeason.Set(0);
        Silos.Reset();
        Send();
        MonoBehaviourBase.Profile?.SaveSoon();
    }

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.ProfileLoaded: ProfileLoaded(); break;
            case Message.SetPage: FollowPage(parameters.Get<Page>(0)); break;
            case Message.ToHarvest: TurnHarvest(isOn: parameters is not [false]); break;
            case Message.NextSeason: UpdateOpenedSlots(init: true); break;
            case Message.RankUp: OfferSiloIfDue(); break;
            case Message.SiloReceived: Silos.Receive(); break;
            case Message.DailyNewMonth: GenerateMonthDaily(force: true); break;
            case Message.IncomeCollected: RollDrops(parameters.Get<IDropSite>(0)); break;
            case Message.SlotHarvested: RollHarvested(parameters.Get<IDropSite>(0)); break;
            case Message.RemakeChain: RemakeChain(); break;
            case Message.QuestStateChanged: WaitForNextQuest(parameters.Get<DataQuest>(0)); break;
        }
    }

    /// <summary>Returns null, since the farm has no items, only values of its own.</summary>
    public override Data? Create(IReference record) => null;
    public override Data? Create(Dictionary<string, object?> dictionary) => null;

    public override void Init()
    {
        base.Init();
        UpdateOpenedSlots(init: true);
        UpdateOpenedPlants();
        UpdatePurchaseWithPriority();
        Purchases.OnChangedCollection += UpdatePurchaseWithPriority;
        foreach (var card in Plants.Cards) card.OnLevelUp += UpdateOpenedPlants;
        foreach (var sender in (StaticType[])[StaticType.RankSystem, StaticType.UI, StaticType.DailyBonus]) AddSubscriber(sender, this);
        ChooseStartPage();
    }

    public override Dictionary<string, object?> Serialize()
    {
        var saved = base.Serialize();
        WriteGifts(saved);
        return saved;
    }

    public override void Extract(Dictionary<string, object?>? dictionary)
    {
        base.Extract(dictionary);
        ReadGifts(dictionary);
    }

    bool IsTimeToRate =>
        GetData<DataBool>(ReferenceType.Bools, "bools.rateUs") is { Value: false }
        && (TutorialCompleted ? OpenedSlots >= PlotsForRating && Reference.timeRateUs.Left <= 0 : OpenedSlots == PlotsForMarketTimer);

    void AskForRating()
    {
        SendToUI(Message.RequestPage, Page.RateUs, page);
        Reference.timeRateUs.Update(Payer);
    }

    /// <summary>Starts or abandons a harvest. An abandoned harvest can be started again later.</summary>
    void TurnHarvest(bool isOn)
    {
        HarvestModeEnabled = isOn;
        if (!isOn) TakeChancesBack();
        harvested = 0;
        Send();
        MonoBehaviourBase.Profile?.SaveSoon();
    }

    void FollowPage(Page next)
    {
        // Until the player has closed the welcome, its offer returns with each start.
        if (page == Page.IdleResult && next == Page.Base || !IsBackFromAbsence) UpdateNonIdleTimeStamp();
        if (next == Page.Sun) SunProfits = 0;
        page = next;
    }

    void ChooseStartPage()
    {
        if (HarvestModeEnabled) SendToUI(Message.SetStartPage, Page.NextSeason);
        else if (IsBackFromAbsence) SendToUI(Message.SetStartPage, Page.IdleResult);
    }

    void ProfileLoaded()
    {
        foreach (var plot in Slots.Plots) plot.OnPlantAdded += () => UpdateOpenedSlots(init: false);
        if (AnnouncedRank == 0) AnnouncedRank = Level;
        PrepareGifts();
    }
}
