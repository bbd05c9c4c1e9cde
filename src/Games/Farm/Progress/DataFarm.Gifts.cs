namespace Vrex.FARM;

// Everything that the farm gives besides gold: boxes, experience, the chain of gifts, monthly plants, new quests and the silo.
public partial class DataFarm
{
    /// <summary>Number of gifts in the chain of gifts. Each of them needs an ad.</summary>
    public const int ChainLength = 6;

    /// <summary>Number of plants among which the player chooses the last gift of the chain.</summary>
    public const int ChainChoices = 4;

    /// <summary>Amount of experience that a plot drops at once.</summary>
    const int ExperiencePerDrop = 25;

    /// <summary>Highest number of gold collections between two chances to get experience.</summary>
    const int LongestRunWithoutExpRoll = 8;

    /// <summary>Number of gold collections between two chances to get a box.</summary>
    const int CollectionsPerBoxRoll = 100;

    /// <summary>Increase of the chance of a box with each harvested plant, in thousandths.</summary>
    const double HarvestBoxChance = 2.2;

    /// <summary>Chance of a box just after one was found, in thousandths. It is below 0, so that the next box takes a while.</summary>
    const double BoxChanceAfterBox = -0.3;
    const int BoxesPerHundredAds = 34;

    /// <summary>Tutorial step from which quests are given.</summary>
    const TutorialStep FirstStepWithQuests = TutorialStep.SaveForFourth;

    /// <summary>Rank at which the silo is offered.</summary>
    const int SiloRank = 4;

    /// <summary>Seconds between two checks for a good moment to offer the silo, and seconds of its fall.</summary>
    const float SiloOfferInterval = 5, SiloFallTime = 1;

    /// <summary>Days of the month that give a plant, and the box from which each plant is drawn.</summary>
    static readonly (int Day, string Box)[] plantDays = [(12, DataLootBoxesFarm.Common), (18, DataLootBoxesFarm.Golden), (24, DataLootBoxesFarm.Golden)];

    /// <summary>Ids of the plants among which the player chooses the last gift of the chain.</summary>
    readonly string[] chainPlants = [.. Enumerable.Repeat("", ChainChoices)];

    /// <summary>Ids of the plants among the daily gifts, in the order of <see cref="plantDays"/>.</summary>
    readonly string[] dailyPlants = [.. plantDays.Select(_ => "")];

    /// <summary>Current chance of experience in per cent, and of a box in thousandths.</summary>
    double expChance, boxChance = -1;

    /// <summary>Numbers of gold collections since the last chance to get experience, and since the last one to get a box.</summary>
    long expChanceCounter, boxChanceCounter;

    /// <summary>Number of plants loaded into the cart in this harvest.</summary>
    int harvested;

    /// <summary>Whether the waiting time of the gift chain has started.</summary>
    bool chainAdsLaunched;
    bool isSiloOffered;

    /// <summary>Counts the ads watched in the chain of gifts.</summary>
    public DataRewardCounter Chain => field ??= RewardsCounter.GetItem<DataRewardCounter>("rewards.counter.chain")!;

    /// <summary>Counts the daily gifts taken this month.</summary>
    public DataRewardCounter Daily => field ??= RewardsCounter.GetItem<DataRewardCounter>("rewards.counter.daily")!;

    /// <summary>Timers until the next quest, one for each quest slot.</summary>
    public IReadOnlyList<RequirementTimeResource> QuestTimes => field ??= [Reference.timeQuest1, Reference.timeQuest2, Reference.timeQuest3];

    /// <summary>Whether the waiting time of the chain is over and its gifts can be taken.</summary>
    public bool ChainAdsRewardReady { get; private set; }

    /// <summary>Raises the chance of a box, and sometimes decides at random whether the player gets one.</summary>
    /// <param name="slot">Plot on which the box appears, or null.</param>
    /// <param name="delta">Increase of the chance, in thousandths.</param>
    /// <param name="force">Whether to decide now. If not, that happens after 100 calls without a decision.</param>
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

    /// <summary>Called after any watched ad. Gives an extra box in about a third of the cases.</summary>
    public void AdsComplete()
    {
        if (ExtensionMethods.GetRandom(100) < BoxesPerHundredAds) GiveBox();
        MonoBehaviourBase.Profile?.SaveSoon();
    }

    /// <summary>Gives the player a common box and announces it. Once all cards are complete, he gets the gems that it would hold.</summary>
    public void GiveBox()
    {
        if (LootBoxes.HasMissing(DataLootBoxesFarm.Common))
        {
            LootBoxes.AddLootBoxes(1);
            SendToUI(Message.NewPopup, PopupType.Box);
            return;
        }
        Gems.Increment(DataLootBoxFarm.GemsForDuplicate);
        SendToUI(Message.NewPopup, PopupType.Gems, (double)DataLootBoxFarm.GemsForDuplicate);
    }

    /// <summary>Counts an ad of the gift chain. Each ad makes the waiting time longer, which starts with the first ad.</summary>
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

    /// <summary>Makes the gifts of the chain available once the waiting time is over.</summary>
    public void ChainAdsCheck()
    {
        if (ChainAdsRewardReady || !chainAdsLaunched || Reference.timeChainAds.Left >= 0) return;
        ChainAdsRewardReady = true;
        Send();
        SendToUI(Message.ChainRewardReady);
    }

    /// <summary>Starts a new chain of gifts with new plants to choose from.</summary>
    public void RemakeChain()
    {
        Chain.Reset();
        Reference.timeChainAds.seconds = 0;
        chainAdsLaunched = false;
        ChainAdsRewardReady = false;
        Array.Fill(chainPlants, "");
        ListChainPlants();
    }

    /// <summary>
    /// Puts the plants to choose from into the records of the chain. Plants that need no more pieces are first replaced by others, as long as there
    /// are any.
    /// </summary>
    public void ListChainPlants()
    {
        var rewards = RewardsOf(Chain);
        for (var i = 0; i < ChainChoices; i++)
        {
            if (chainPlants[i] == "" || LootBoxes.Complete.Contains(chainPlants[i])) chainPlants[i] = LootBoxes.DrawMissing(DataLootBoxesFarm.Common, except: chainPlants);
            Offer(rewards[ChainLength + i], chainPlants[i]);
        }
        rewards[ChainLength - 1].ResourceId = chainPlants.LastOrDefault(plant => !LootBoxes.Complete.Contains(plant), chainPlants[^1]);
        Send();
    }

    /// <summary>Chooses the plants among the daily gifts of a month.</summary>
    /// <param name="force">Whether to choose new plants. If not, plants chosen earlier are kept.</param>
    public void GenerateMonthDaily(bool force)
    {
        for (var i = 0; i < plantDays.Length; i++)
        {
            if (force || !Plants.Contains(dailyPlants[i])) dailyPlants[i] = LootBoxes.DrawMissing(plantDays[i].Box, except: []);
            Offer(RewardsOf(Daily)[plantDays[i].Day - 1], dailyPlants[i]);
        }
        Send();
    }

    /// <summary>Starts a new quest in each free slot whose waiting time is over.</summary>
    public void QuestsCheck(IPayer payer)
    {
        if (TutorialStep < FirstStepWithQuests) return;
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

    /// <summary>Counts a harvested plant, and decides at random whether it brings a box.</summary>
    void RollHarvested(IDropSite? slot)
    {
        harvested++;
        BoxChance(slot, HarvestBoxChance, force: true);
    }

    /// <summary>Removes the extra chance of a box gained in a harvest that was abandoned. Otherwise, starting and leaving harvests would bring boxes.</summary>
    void TakeChancesBack() => boxChance -= harvested * HarvestBoxChance;

    /// <summary>Decides at random whether a collection of gold also brings experience or a box.</summary>
    void RollDrops(IDropSite? slot)
    {
        RollExperience(slot);
        BoxChance(slot, Reference.boxChanceDelta, force: false);
    }

    /// <summary>
    /// Raises the chance of experience, and sometimes decides at random whether the player gets some. Beginners have better and more chances.
    /// </summary>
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

    /// <summary>Makes a plant the content of a reward.</summary>
    void Offer(ReferenceRewardUniversal reward, string plantId)
    {
        reward.ResourceId = plantId;
        reward.icon = Plants.GetItem<DataPlant>(plantId)!.Reference.icon;
    }

    static List<ReferenceRewardUniversal> RewardsOf(DataRewardCounter counter) => ((ReferenceRewardCounter)counter.Reference!).rewards.items;

    /// <summary>Starts the timer until the next quest if the reward of a quest was collected.</summary>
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

    /// <summary>Drops the silo into the garden while the player is looking at it. Waits until no other window is open.</summary>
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

    /// <summary>Reads the saved gifts. The chance of experience is not read, since it starts anew with each game.</summary>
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

/// <summary>A place on screen, such as a plot, where dropped rewards appear.</summary>
public interface IDropSite
{
    /// <summary>Shows dropped experience.</summary>
    void SpawnExp();

    /// <summary>Shows a dropped box.</summary>
    void SpawnBox();
}
