using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>
/// The farm as a whole: its gold and seeds, the way to every other record, and the turn of the seasons. The gifts that it
/// hands out on the side stand in a file of their own.
/// </summary>
public partial class DataFarm : DataCollection, ISubscriber
{
    const int LastTutorialStep = 16;
    const int PlotsForMarketTimer = 6, PlotsForRating = 3, AllPlots = 9;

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
    public DataTimeBonus BonusSun => field ??= GetData<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.sun")!;
    public DataTimeBonus BonusRain => field ??= GetData<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.rain")!;
    public Weather Weather => field ??= new(GetDatas<DataTimeBonuses>(ReferenceType.TimeBonuses)!.Items);
    public IRankSystem Rank => field ??= MonoBehaviourBase.RankSystem!;

    public DataResource Gold => field ??= Resource("resources.gold");
    public DataResource GoldSeason => field ??= Resource("resources.gold.season");
    public DataResource GoldTotal => field ??= Resource("resources.gold.total");
    public DataResource Seeds => field ??= Resource("resources.seeds");
    public DataResource SeedsTotal => field ??= Resource("resources.seeds.total");
    public DataResource Gems => field ??= Resource("resources.gems");
    public DataResource Experience => field ??= Resource("resources.experience");

    [Saved] public long TotalSwipes { get; private set; }

    /// <summary>The player has gone to the market, and the season has yet to end.</summary>
    [Saved("harvestMode")] public bool HarvestModeEnabled { get; private set; }

    [Saved("firstSeasonEnded")] bool FirstSeasonEnded { get; set; }
    public bool FirstSeason => !FirstSeasonEnded;

    /// <summary>When the player was last seen.</summary>
    [Saved] double nonIdleTimeStamp;

    /// <summary>Whether all plots have been planted at once, in any season.</summary>
    public bool AllSlotsOpened { get; private set; }

    public long OpenedPlants { get; private set; }
    public long OpenedSlots { get; private set; }

    /// <summary>The gold collected under the present sun, or the last one.</summary>
    public double SunProfits { get; private set; }

    /// <summary>Which of the store's products, and which of the offers for gems, the shop puts on its first shelf.</summary>
    public int PurchaseWithPriority { get; private set; }
    public int PurchaseGemsWithPriority { get; private set; }

    public bool TutorialCompleted => Tutorial.Step > LastTutorialStep;
    public bool IsBonusSunActive => BonusSun.Left.current > 0;

    /// <summary>The seasons that have ended.</summary>
    public long MarketCount => (long)Markets.Value;

    public double CurrentTotalReadyIncome
    {
        get
        {
            var sum = 0.0;
            foreach (var plot in Slots.Plots) sum += plot.IncomeReady;
            return sum;
        }
    }

    DataResource Markets => field ??= Resource("resources.market");
    long Level => Rank.Current?.Level ?? 1;
    static IPayer Payer => MonoBehaviourBase.Payer!;

    /// <summary>The farm of the running game.</summary>
    public static DataFarm Current => GetDatas<DataFarm>(ReferenceType.Farm)!;

    public DataResource Resource(string id) => Resources.GetItem<DataResource>(id)!;

    /// <summary>Gold that the farm has earned: unlike a gift, it counts towards the season's seeds.</summary>
    public void AddGold(double value)
    {
        if (IsBonusSunActive) SunProfits += value;
        Gold.Increment(value);
        GoldSeason.Increment(value);
        GoldTotal.Increment(value);
        Send();
    }

    /// <summary>The total follows by itself, and so counts the seeds of gifts and offers too.</summary>
    public void AddSeeds(double value)
    {
        Seeds.Increment(value);
        Send();
    }

    public void AddSwipe()
    {
        TotalSwipes++;
        Send();
    }

    /// <summary>Whether there is a planted plot for which one more seed can be paid.</summary>
    public bool CanAddCrops(IPayer payer)
    {
        foreach (var plot in Slots.Plots)
            if (plot.IsFilled && plot.CurrentPrice.Check(payer, 1)) return true;
        return false;
    }

    /// <summary>What each second of play brings, whatever page is open.</summary>
    public void UpdateEverySecond()
    {
        UpdateNonIdleTimeStamp();
        Slots.UpdateIncome();
        ChainAdsCheck();
        QuestsCheck(Payer);
    }

    /// <summary>Notes that the game runs now. An absence counts from the last such note.</summary>
    public void UpdateNonIdleTimeStamp()
    {
        nonIdleTimeStamp = CurrentTime();
        Send();
    }

    public void UpdateOpenedPlants() => OpenedPlants = Plants.Cards.Count(card => card.Unlocked);

    /// <param name="init">Only counts: nothing has been planted just now.</param>
    public void UpdateOpenedSlots(bool init)
    {
        OpenedSlots = Slots.Plots.Count(plot => plot.IsFilled);
        if (!init && OpenedSlots == PlotsForMarketTimer) Reference.timeMarketOpens.Update(Payer);
        if (!init && IsTimeToRate) AskForRating();
        AllSlotsOpened |= OpenedSlots == AllPlots;
        Send();
        SendToUI(Message.SlotOpened, OpenedSlots);
    }

    public void UpdatePurchaseWithPriority() => PurchaseWithPriority = ExtensionMethods.GetRandom(Purchases.Items.Count);

    public void UpdateGemsPurchaseWithPriority() =>
        PurchaseGemsWithPriority = ExtensionMethods.GetRandom(GetRefs<ReferenceRewardsUniversal>(ReferenceType.Rewards)!.items.Count);

    /// <summary>The seeds that the gold of this season is worth by now.</summary>
    public double CalculateSeeds() => Reference.SeedsFor(GoldSeason.Value);

    /// <summary>Turns the season's gold into seeds. Whoever calls it sends <see cref="Message.NextSeason"/> next, for plots and bonuses.</summary>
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
            case Message.SetPage:
                page = parameters.Get<Page>(0);
                if (page == Page.Sun) SunProfits = 0;
                break;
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

    /// <summary>The farm has no items: all that it keeps are its own values.</summary>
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

    /// <summary>Until the cart has gone, the harvest can be left, and is brought in another time.</summary>
    void TurnHarvest(bool isOn)
    {
        HarvestModeEnabled = isOn;
        if (!isOn) TakeChancesBack();
        harvested = 0;
        Send();
        MonoBehaviourBase.Profile?.SaveSoon();
    }

    void ChooseStartPage()
    {
        var wasAway = CurrentTime() - nonIdleTimeStamp > Reference.idleResultWindowDeltaTime;
        if (HarvestModeEnabled) SendToUI(Message.SetStartPage, Page.NextSeason);
        else if (wasAway && Slots.Plots.Exists(plot => plot.Automation)) SendToUI(Message.SetStartPage, Page.IdleResult);
    }

    void ProfileLoaded()
    {
        foreach (var plot in Slots.Plots) plot.OnPlantAdded += () => UpdateOpenedSlots(init: false);
        PrepareGifts();
    }
}
