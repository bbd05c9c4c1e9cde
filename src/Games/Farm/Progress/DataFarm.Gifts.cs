namespace Vrex.FARM;

// What the farm gives besides gold: drops, the chain of ads, the plants of the month, new quests and the silo.
public partial class DataFarm
{
    /// <summary>The ads of a chain. Its rewards are followed by the plants among which the last one is chosen.</summary>
    public const int ChainLength = 6, ChainChoices = 4;

    const int ExperiencePerDrop = 25, LongestRunWithoutExpRoll = 8, CollectionsPerBoxRoll = 100;
    const double HarvestBoxChance = 2.2, BoxChanceAfterBox = -0.3;
    const int BoxesPerHundredAds = 34;
    const int FirstStepWithQuests = 13;
    const int SiloRank = 4;
    const float SiloOfferInterval = 5, SiloFallTime = 1;

    /// <summary>The days of the month that bring a plant, and the box from which each is drawn.</summary>
    static readonly (int Day, string Box)[] plantDays = [(12, DataLootBoxesFarm.Common), (18, DataLootBoxesFarm.Golden), (24, DataLootBoxesFarm.Golden)];

    readonly string[] chainPlants = [.. Enumerable.Repeat("", ChainChoices)];
    readonly string[] dailyPlants = [.. plantDays.Select(_ => "")];
    double expChance, boxChance = -1;
    long expChanceCounter, boxChanceCounter;

    /// <summary>The plants that this harvest has brought into the cart so far.</summary>
    int harvested;
    bool chainAdsLaunched, isSiloOffered;

    public DataRewardCounter Chain => field ??= RewardsCounter.GetItem<DataRewardCounter>("rewards.counter.chain")!;
    public DataRewardCounter Daily => field ??= RewardsCounter.GetItem<DataRewardCounter>("rewards.counter.daily")!;
    public IReadOnlyList<RequirementTimeResource> QuestTimes => field ??= [Reference.timeQuest1, Reference.timeQuest2, Reference.timeQuest3];

    /// <summary>The chain's wait is over, and its rewards can be taken.</summary>
    public bool ChainAdsRewardReady { get; private set; }

    /// <summary>Raises the chance of a box, and rolls for one if it is time to, or if forced.</summary>
    public void BoxChance(IDropSite? slot, double delta, bool force)
    {
        boxChance += delta;
        Send();
        if (++boxChanceCounter > CollectionsPerBoxRoll) boxChanceCounter = 0;
        else if (!force) return;
        if (boxChance <= ExtensionMethods.GetRandom(1000)) return;
        boxChance = BoxChanceAfterBox;
        boxChanceCounter = 0;
        slot?.SpawnBox();
        GiveBox();
    }

    /// <summary>Any ad that was watched may bring a box on top.</summary>
    public void AdsComplete()
    {
        if (ExtensionMethods.GetRandom(100) < BoxesPerHundredAds) GiveBox();
        MonoBehaviourBase.Profile?.SaveSoon();
    }

    public void GiveBox()
    {
        LootBoxes.AddLootBoxes(1);
        SendToUI(Message.NewPopup, PopupType.Box);
    }

    /// <summary>One more ad of the chain was watched. The wait grows with each, and counts from the first.</summary>
    public void ChainStep()
    {
        if (Chain.Counter >= ChainLength) return;
        Chain.Get();
        Reference.timeChainAds.seconds += Reference.chainAdsAddition;
        if (Chain.Counter == 1)
        {
            chainAdsLaunched = true;
            Reference.timeChainAds.Update(Payer);
        }
        Send();
        SendToUI(Message.ChainAdsStep, Chain.Counter);
    }

    public void ChainAdsCheck()
    {
        if (ChainAdsRewardReady || !chainAdsLaunched || Reference.timeChainAds.Left >= 0) return;
        ChainAdsRewardReady = true;
        Send();
        SendToUI(Message.ChainRewardReady);
    }

    /// <summary>Begins a new chain, with other plants to choose from.</summary>
    public void RemakeChain()
    {
        Chain.Reset();
        Reference.timeChainAds.seconds = 0;
        chainAdsLaunched = false;
        ChainAdsRewardReady = false;
        for (var i = 0; i < ChainChoices; i++) chainPlants[i] = LootBoxes.Draw(DataLootBoxesFarm.Common, except: chainPlants[..i]);
        ListChainPlants();
        Send();
    }

    /// <summary>Puts plants on their days of the month: those that were drawn for it, or new ones if forced.</summary>
    public void GenerateMonthDaily(bool force)
    {
        for (var i = 0; i < plantDays.Length; i++)
        {
            if (force || !Plants.Contains(dailyPlants[i])) dailyPlants[i] = LootBoxes.Draw(plantDays[i].Box, except: []);
            Offer(RewardsOf(Daily)[plantDays[i].Day - 1], dailyPlants[i]);
        }
        Send();
    }

    /// <summary>Gives each free slot whose wait is over a new quest.</summary>
    public void QuestsCheck(IPayer payer)
    {
        if (Tutorial.Step < FirstStepWithQuests) return;
        for (var slot = 0; slot < QuestTimes.Count; slot++)
        {
            if (Quests.QuestInSlot(slot) is { State: not QuestState.Collected } || QuestTimes[slot].Left > 0) continue;
            Log.Info($"NEW QUEST {slot + 1} {Quests.GetInactiveQuest(slot, payer)}");
            Send();
        }
    }

    void PrepareGifts()
    {
        OfferSiloIfDue();
        if (ChainAdsRewardReady) SendToUI(Message.ChainRewardReady);
        GenerateMonthDaily(force: false);
        if (chainPlants.All(Plants.Contains)) ListChainPlants();
        else RemakeChain();
        expChance = Math.Max(2 - Level, 0) * 2;
    }

    void RollHarvested(IDropSite? slot)
    {
        harvested++;
        BoxChance(slot, HarvestBoxChance, force: true);
    }

    /// <summary>Else every harvest that is begun and left would bring boxes.</summary>
    void TakeChancesBack() => boxChance -= harvested * HarvestBoxChance;

    void RollDrops(IDropSite? slot)
    {
        RollExperience(slot);
        BoxChance(slot, Reference.boxChanceDelta, force: false);
    }

    /// <summary>A beginner's chance grows faster, and is rolled for more often.</summary>
    void RollExperience(IDropSite? slot)
    {
        var level = Level;
        expChance += Reference.expChanceDelta * Math.Max(12 - 2 * level, 1);
        if (++expChanceCounter <= Math.Min(LongestRunWithoutExpRoll, level - 1)) return;
        expChanceCounter = 0;
        if (expChance <= ExtensionMethods.GetRandom(100) || IsBonusSunActive) return;
        expChance = level < 3 ? 1 : 0;
        Experience.Increment(ExperiencePerDrop);
        slot?.SpawnExp();
    }

    void ListChainPlants()
    {
        var rewards = RewardsOf(Chain);
        for (var i = 0; i < ChainChoices; i++) Offer(rewards[ChainLength + i], chainPlants[i]);
        rewards[ChainLength - 1].ResourceId = chainPlants[^1];
    }

    void Offer(ReferenceRewardUniversal reward, string plantId)
    {
        reward.ResourceId = plantId;
        reward.icon = Plants.GetItem<DataPlant>(plantId)!.Reference.icon;
    }

    static List<ReferenceRewardUniversal> RewardsOf(DataRewardCounter counter) => ((ReferenceRewardCounter)counter.Reference!).rewards.items;

    void WaitForNextQuest(DataQuest? quest)
    {
        if (quest?.State != QuestState.Collected) return;
        for (var slot = 0; slot < QuestTimes.Count; slot++)
            if (Quests.QuestInSlot(slot) == quest) QuestTimes[slot].Update(Payer);
    }

    void OfferSiloIfDue()
    {
        if (isSiloOffered || Level < SiloRank || Silos.SiloReceived) return;
        isSiloOffered = true;
        MonoBehaviourBase.Coroutines?.StartStaticCoroutine(this, OfferSilo());
    }

    /// <summary>The silo falls into the garden while the player looks at it, and its window pushes no other one aside.</summary>
    IEnumerator<Wait> OfferSilo()
    {
        do yield return Wait.Seconds(SiloOfferInterval);
        while (page != Page.Base);
        if (Silos.SiloReceived) yield break;
        SendToUI(Message.SiloOffer);
        do yield return Wait.Seconds(SiloFallTime);
        while (page != Page.Base);
        if (!Silos.SiloReceived) SendToUI(Message.RequestPage, Page.SiloReceived);
    }

    void WriteGifts(Dictionary<string, object?> saved)
    {
        for (var i = 0; i < ChainChoices; i++) saved[$"chainPlant_{i}"] = chainPlants[i];
        for (var i = 0; i < plantDays.Length; i++) saved[$"dailyPlant{plantDays[i].Day}"] = dailyPlants[i];
        saved["expChance"] = expChance;
        saved["boxChance"] = boxChance;
        saved["allSlotsOpened"] = AllSlotsOpened;
        saved["chainAdsAwardReady"] = ChainAdsRewardReady;
        saved["chainAdsLaunched"] = chainAdsLaunched;
        saved["chainSeconds"] = Reference.timeChainAds.seconds;
    }

    /// <summary>The chance of experience begins anew with every start.</summary>
    void ReadGifts(Dictionary<string, object?>? saved)
    {
        for (var i = 0; i < ChainChoices; i++) chainPlants[i] = saved.Extract<string>($"chainPlant_{i}") ?? "";
        for (var i = 0; i < plantDays.Length; i++) dailyPlants[i] = saved.Extract<string>($"dailyPlant{plantDays[i].Day}") ?? "";
        boxChance = saved.Extract<double>("boxChance");
        AllSlotsOpened = saved.Extract<bool>("allSlotsOpened");
        ChainAdsRewardReady = saved.Extract<bool>("chainAdsAwardReady");
        chainAdsLaunched = saved.Extract<bool>("chainAdsLaunched");
        Reference.timeChainAds.seconds = saved.Extract<long>("chainSeconds");
    }
}

/// <summary>Where something that the player has just been given is seen to drop: a plot on the screen.</summary>
public interface IDropSite
{
    void SpawnExp();
    void SpawnBox();
}
