namespace Farm.Tests;

/// <summary>How a <see cref="SimulatedPlayer"/> plays.</summary>
/// <param name="Name">Name of the style in test cases.</param>
/// <param name="Pause">Seconds between two rounds through the garden.</param>
/// <param name="Purchases">Largest number of purchases in a round.</param>
/// <param name="WatchesAds">Whether the player watches ads for rain, sun and the gift chain. Ads to skip the market's countdown are never watched.</param>
public sealed record PlayStyle(string Name, double Pause, int Purchases, bool WatchesAds)
{
    static readonly PlayStyle[] all = [new("attentive", 2, 6, false), new("casual", 15, 12, false), new("idle", 50, 20, false), new("attentive with ads", 2, 6, WatchesAds: true)];

    /// <summary>Returns the style with this name.</summary>
    public static PlayStyle Named(string name) => all.Single(style => style.Name == name);
}

/// <summary>Course of a season of a <see cref="SimulatedPlayer"/>. All times are minutes of play since the season began.</summary>
public sealed class Season
{
    /// <summary>Times at which the plots were planted.</summary>
    public List<double> Plots { get; } = [];

    /// <summary>Length of the season in minutes, or 0 if it has not ended.</summary>
    public double Length { get; set; }

    /// <summary>Gold earned in the season.</summary>
    public double Gold { get; set; }

    /// <summary>Seeds received at the end of the season.</summary>
    public double Seeds { get; set; }

    public override string ToString() =>
        $"6th plot {Plots.ElementAtOrDefault(5),5:0.0}  9th {Plots.ElementAtOrDefault(8),5:0.0}  end {Length,5:0.0}  gold {Gold:0.0e0}  seeds +{Seeds:0.0e0}";
}

/// <summary>
/// Simulated player of a farm without a screen. Collects gold, buys what pays for itself soonest, takes every gift, spends no real
/// money, and ends the season as soon as that doubles the seeds.
/// </summary>
public sealed class SimulatedPlayer(FarmGame game, PlayStyle style)
{
    /// <summary>First tutorial step with quests and gifts.</summary>
    const int QuestsStep = 13;

    /// <summary>Number of seeds that doubles the income.</summary>
    const double SeedsThatDouble = 50;

    /// <summary>Seconds between two ads for the sun.</summary>
    const double SunInterval = 600;

    /// <summary>Seconds that a purchase takes.</summary>
    const double TapTime = 0.3;

    /// <summary>Seconds of play so far, without absences.</summary>
    double played;

    /// <summary>Value of <see cref="played"/> at the start of the season and at the last ad for the sun.</summary>
    double seasonBegan, lastSun;

    /// <summary>All seasons so far. The last one has not ended.</summary>
    public List<Season> Seasons { get; } = [new()];

    /// <summary>Minutes of play so far, without absences.</summary>
    public double Minutes => played / 60;

    /// <summary>Minutes of play until all nine plots were planted for the first time, or null.</summary>
    public double? NinthPlot { get; private set; }

    DataFarm Farm => game.Farm;
    IPayer Player => game.Player;

    /// <summary>The plots that have a plant.</summary>
    IEnumerable<DataSlotFarm> Planted => Farm.Slots.Plots.Where(plot => plot.IsFilled);

    /// <summary>Minutes of play since the season began.</summary>
    double SeasonMinutes => (played - seasonBegan) / 60;

    /// <summary>Plays for this many minutes of game time.</summary>
    public void PlayFor(double minutes)
    {
        var end = Minutes + minutes;
        PlayUntil(() => Minutes >= end);
    }

    /// <summary>Plays until the condition is true. Checks the condition before each round through the garden.</summary>
    public void PlayUntil(Func<bool> isDone)
    {
        Tell(Message.SetPage, Page.Base);
        while (!isDone()) Round();
    }

    /// <summary>Advances the clock without playing, as if the computer had been asleep while the game was open.</summary>
    public void StayAway(double hours)
    {
        FarmGame.Jump(hours * 3600);
        RunningGame.Wait(1.1);
    }

    /// <summary>Goes through the garden once: collects, takes gifts, buys, and ends the season if it is time.</summary>
    void Round()
    {
        Collect();
        TakeGifts();
        if (style.WatchesAds) WatchAds();
        SpendSeeds();
        SpendGems();
        var bought = 0;
        while (bought < style.Purchases && SpendGold()) bought++;
        if (IsTimeForMarket) GoToMarket();
        Assert.Empty(game.Errors);
        game.Lines.Clear();
        game.Heard.Clear();
        Pass(style.Pause + bought * TapTime);
    }

    /// <summary>
    /// Advances the clock by this many seconds with few frames. A frame is at most five seconds long, because the silo would treat a much
    /// longer one as an absence.
    /// </summary>
    void Pass(double seconds)
    {
        var frames = Math.Ceiling(seconds / 5);
        for (var i = 0; i < frames; i++) FarmGame.Jump(seconds / frames);
        played += seconds;
    }

    /// <summary>Collects the gold on all plots and in the silo.</summary>
    void Collect()
    {
        foreach (var plot in Planted)
        {
            plot.UpdateIncome();
            if (plot.IncomeReady > 0 && plot.CollectReadyIncome() > 0) Tell(Message.IncomeCollected);
        }
        if (Farm.Silos.IdleProfit > 0) Farm.Silos.Collect(1);
    }

    /// <summary>Takes the silo, rewards of quests, the daily gift, and the contents of owned boxes.</summary>
    void TakeGifts()
    {
        if (Farm.OpenedSlots > 2) game.GoToStep(QuestsStep);
        if (!Farm.Silos.SiloReceived && game.Told(Message.SiloOffer).Count > 0) Tell(Message.SiloReceived);
        if (Farm.Tutorial.Step < QuestsStep) return;
        DoQuests();
        var month = (ReferenceRewardCounter)Farm.Daily.Reference!;
        if (month.requirement.Left <= 0 && Farm.Daily.Get() is { } today)
        {
            today.Do(Player, null, (long)today.amount);
            month.requirement.Update(Player);
        }
        while (Farm.AllSlotsOpened && Farm.LootBoxes.Take(game.Offer(DataLootBoxesFarm.FreeOffer), Player)) { }
    }

    /// <summary>Collects rewards, taps cat and doghouse if a quest asks for it, and skips quests that need an ad which this player doesn't watch.</summary>
    void DoQuests()
    {
        Farm.QuestsCheck(Player);
        for (var slot = 0; slot < DataQuestsFarm.SlotsCount; slot++)
        {
            var quest = Farm.Quests.QuestInSlot(slot)!;
            if (quest.State == QuestState.Completed) quest.Collect(Player);
            else if (quest.State == QuestState.Collected) continue;
            else if (quest.ReferenceId is "quests.cat" or "quests.doghouse") quest.Resource.Increment(1);
            else if (!style.WatchesAds && quest.ReferenceId is "quests.sun" or "quests.rain" or "quests.weather") quest.SetState(QuestState.Collected);
        }
    }

    /// <summary>Watches ads for rain, sun and the gift chain, and takes the gifts of a complete chain.</summary>
    void WatchAds()
    {
        if (Farm.Tutorial.Step < QuestsStep) return;
        if (game.Weather("rain").Left.current <= 0) StartWeather("rain");
        if (played - lastSun > SunInterval)
        {
            lastSun = played;
            StartWeather("sun");
        }
        Farm.ChainAdsCheck();
        if (Farm.ChainAdsRewardReady) TakeChain();
        else if (Farm.Chain.Counter < DataFarm.ChainLength)
        {
            Farm.AdsComplete();
            Farm.ChainStep();
        }
    }

    void StartWeather(string weather)
    {
        game.Weather(weather).Activate();
        game.Resource(weather + "Activated").Increment(1);
        game.Resource("weatherActivated").Increment(1);
        Farm.AdsComplete();
    }

    /// <summary>Takes all gifts of the chain. As the last one, chooses the plant with the lowest level.</summary>
    void TakeChain()
    {
        var rewards = ((ReferenceRewardCounter)Farm.Chain.Reference!).rewards.items;
        rewards[DataFarm.ChainLength - 1].ResourceId = rewards[DataFarm.ChainLength..].MinBy(choice => Farm.Plants.GetItem<DataPlant>(choice.ResourceId)!.Level)!.ResourceId;
        foreach (var reward in rewards[..Farm.Chain.Counter]) reward.Do(Player, null, (long)reward.amount);
        Tell(Message.RemakeChain);
    }

    /// <summary>Buys a bonus for seeds unless it costs more than a quarter of the income. Spent seeds no longer raise the income.</summary>
    void SpendSeeds() =>
        Farm.Bonuses.ShopList.Find(offer => offer.Resource == game.Seeds && offer.Price.amount <= (game.Seeds.Value + SeedsThatDouble) / 4)?.Buy(Player, confirmed: true);

    /// <summary>Upgrades the silo five times, then buys boxes: packs of five while common plants are missing, golden ones after that.</summary>
    void SpendGems()
    {
        if (Farm.Silos is { SiloReceived: true, CurrentLevel: < 5 }) Farm.Silos.Buy(Player);
        else if (Farm.AllSlotsOpened)
        {
            var lacksCommon = Farm.Plants.Cards.Exists(card => !card.Unlocked && card.Reference.rarity == 0);
            Farm.LootBoxes.Take(game.Offer(lacksCommon ? DataLootBoxesFarm.PackOffer : DataLootBoxesFarm.GoldenOffer), Player);
        }
    }

    /// <summary>
    /// Buys a new plot, a bonus or a box if there is enough gold. Otherwise buys the seedlings that pay for themselves soonest, unless the
    /// next plot will be affordable sooner.
    /// </summary>
    /// <returns>Whether something was bought.</returns>
    bool SpendGold()
    {
        var empty = Farm.Slots.Plots.Find(plot => !plot.IsFilled);
        if (empty?.CurrentPrice.Check(Player, 1) == true) return Plant(empty);
        if (Farm.Bonuses.ShopList.Find(offer => offer.Resource == game.Gold)?.Buy(Player, confirmed: true) == true) return true;
        if (Farm.AllSlotsOpened && Farm.LootBoxes.CurrentPrice < game.Gold.Value / 10 && Farm.LootBoxes.Take(game.Offer(DataLootBoxesFarm.SingleOffer), Player)) return true;
        var (plot, count, payback) = Planted.SelectMany(SeedlingOffers).DefaultIfEmpty().MinBy(offer => offer.Payback);
        var wait = (empty?.AddSeedsPrice(Player, 1) - game.Gold.Value) / Planted.Sum(Rate);
        return plot != null && !(wait < payback) && plot.AddSeeds(count, Player, direct: false);
    }

    /// <summary>
    /// Returns the affordable purchases of seedlings for a plot: one, ten, and as many as are missing to the next milestone. Payback is the
    /// number of seconds in which the seedlings pay for themselves.
    /// </summary>
    IEnumerable<(DataSlotFarm Plot, long Count, double Payback)> SeedlingOffers(DataSlotFarm plot)
    {
        var toMilestone = plot.GetClosestModCount().Next - plot.SeedsCount;
        foreach (var count in (long[])[toMilestone, 10, 1])
        {
            var price = plot.AddSeedsPrice(Player, count);
            if (count < 1 || price > game.Gold.Value) continue;
            var growth = (double)(plot.SeedsCount + count) / plot.SeedsCount * (toMilestone > 0 && count >= toMilestone ? 2 : 1) - 1;
            // A tap takes time, so a price below a fiftieth of the gold counts as that much.
            yield return (plot, count, Math.Max(price, game.Gold.Value / 50) / (Rate(plot) * growth));
        }
    }

    /// <summary>Returns the gold per second that the player gets from a plot.</summary>
    double Rate(DataSlotFarm plot) => plot.IncomeValue / (plot.Automation ? plot.IncomeInterval : Math.Max(plot.IncomeInterval, style.Pause));

    /// <summary>Fills an empty plot with the plant that has the highest level. Returns true.</summary>
    bool Plant(DataSlotFarm plot)
    {
        var card = Farm.Plants.Cards.Where(card => card.Reference.group == plot.Reference.group).MaxBy(card => card.Level)!;
        card.ForceUnlock();
        Seasons[^1].Plots.Add(SeasonMinutes);
        Assert.True(plot.SetPlant(card.ReferenceId, Player));
        if (Farm.AllSlotsOpened) NinthPlot ??= Minutes;
        return true;
    }

    /// <summary>Whether the season can end and would at least double the seeds.</summary>
    bool IsTimeForMarket =>
        Farm.OpenedSlots >= Farm.Reference.marketOpensAt && Farm.Reference.timeMarketOpens.Left <= 0 && Farm.CalculateSeeds() >= Math.Max(1, Farm.SeedsTotal.Value);

    /// <summary>Ends the season and records its result.</summary>
    void GoToMarket()
    {
        Tell(Message.ToHarvest);
        foreach (var _ in Planted.SelectMany(_ => Enumerable.Range(0, 5))) Tell(Message.SlotHarvested);
        game.GoToStep();
        Seasons[^1].Length = SeasonMinutes;
        Seasons[^1].Gold = Farm.GoldSeason.Value;
        Seasons[^1].Seeds = Math.Floor(Farm.CalculateSeeds());
        game.EndSeason();
        Seasons.Add(new());
        seasonBegan = played;
    }
}
