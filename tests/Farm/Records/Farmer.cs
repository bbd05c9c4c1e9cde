namespace Farm.Tests;

/// <summary>How somebody plays.</summary>
/// <param name="Pause">The seconds from one round through the garden to the next.</param>
/// <param name="Purchases">How many purchases a round has at the most.</param>
/// <param name="WatchesAds">For rain, the chain, and the sun now and then; never to open the market.</param>
public sealed record Habit(string Name, double Pause, int Purchases, bool WatchesAds)
{
    static readonly Habit[] all = [new("well", 2, 6, false), new("seldom", 15, 12, false), new("hardly", 50, 20, false), new("keen", 2, 6, WatchesAds: true)];

    public static Habit Named(string name) => all.Single(habit => habit.Name == name);
}

/// <summary>One season as a <see cref="Farmer"/> played it. all times are minutes of play since it began.</summary>
public sealed class Season
{
    /// <summary>When each further plot was planted.</summary>
    public List<double> Plots { get; } = [];
    public double Length { get; set; }
    public double Gold { get; set; }
    public double Seeds { get; set; }

    public override string ToString() =>
        $"6th plot {Plots.ElementAtOrDefault(5),5:0.0}  9th {Plots.ElementAtOrDefault(8),5:0.0}  end {Length,5:0.0}  gold {Gold:0.0e0}  seeds +{Seeds:0.0e0}";
}

/// <summary>
/// A simulated player of the farm without its screen, who does what the windows would do: collects, buys what pays soonest,
/// takes every gift, never pays money, and goes to the market once that doubles the seeds.
/// </summary>
public sealed class Farmer(FarmGame game, Habit habit)
{
    const int QuestsStep = 13;
    const double SeedsThatDouble = 50, SunInterval = 600, TapTime = 0.3;

    double played, seasonBegan, lastSun;

    public List<Season> Seasons { get; } = [new()];

    /// <summary>Minutes of play, without the time away.</summary>
    public double Minutes => played / 60;
    public double? NinthPlot { get; private set; }

    DataFarm Farm => game.Farm;
    IPayer Player => game.Player;
    IEnumerable<DataSlotFarm> Planted => Farm.Slots.Plots.Where(plot => plot.IsFilled);
    double SeasonMinutes => (played - seasonBegan) / 60;

    public void PlayFor(double minutes)
    {
        var end = Minutes + minutes;
        PlayUntil(() => Minutes >= end);
    }

    public void PlayUntil(Func<bool> isDone)
    {
        Tell(Message.SetPage, Page.Base);
        while (!isDone()) Round();
    }

    /// <summary>Leaves the game running behind a closed lid.</summary>
    public void StayAway(double hours)
    {
        FarmGame.Jump(hours * 3600);
        RunningGame.Wait(1.1);
    }

    void Round()
    {
        Collect();
        TakeGifts();
        if (habit.WatchesAds) WatchAds();
        SpendSeeds();
        SpendGems();
        var bought = 0;
        while (bought < habit.Purchases && SpendGold()) bought++;
        if (IsTimeForMarket) GoToMarket();
        Assert.Empty(game.Errors);
        game.Lines.Clear();
        game.Heard.Clear();
        Pass(habit.Pause + bought * TapTime);
    }

    /// <summary>The frames are fewer than the seconds, but not so few that the silo would take it for an absence.</summary>
    void Pass(double seconds)
    {
        var frames = Math.Ceiling(seconds / 5);
        for (var i = 0; i < frames; i++) FarmGame.Jump(seconds / frames);
        played += seconds;
    }

    void Collect()
    {
        foreach (var plot in Planted)
        {
            plot.UpdateIncome();
            if (plot.IncomeReady > 0 && plot.CollectReadyIncome() > 0) Tell(Message.IncomeCollected);
        }
        if (Farm.Silos.IdleProfit > 0) Farm.Silos.Collect(1);
    }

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

    void DoQuests()
    {
        Farm.QuestsCheck(Player);
        for (var slot = 0; slot < DataQuestsFarm.SlotsCount; slot++)
        {
            var quest = Farm.Quests.QuestInSlot(slot)!;
            if (quest.State == QuestState.Completed) quest.Collect(Player);
            else if (quest.State == QuestState.Collected) continue;
            else if (quest.ReferenceId is "quests.cat" or "quests.doghouse") quest.Resource.Increment(1);
            else if (!habit.WatchesAds && quest.ReferenceId is "quests.sun" or "quests.rain" or "quests.weather") quest.SetState(QuestState.Collected);
        }
    }

    void WatchAds()
    {
        if (Farm.Tutorial.Step < QuestsStep) return;
        if (game.Weather("rain").Left.current <= 0) Call("rain");
        if (played - lastSun > SunInterval)
        {
            lastSun = played;
            Call("sun");
        }
        Farm.ChainAdsCheck();
        if (Farm.ChainAdsRewardReady) TakeChain();
        else if (Farm.Chain.Counter < DataFarm.ChainLength)
        {
            Farm.AdsComplete();
            Farm.ChainStep();
        }
    }

    void Call(string weather)
    {
        game.Weather(weather).Activate();
        game.Resource(weather + "Activated").Increment(1);
        game.Resource("weatherActivated").Increment(1);
        Farm.AdsComplete();
    }

    void TakeChain()
    {
        var rewards = ((ReferenceRewardCounter)Farm.Chain.Reference!).rewards.items;
        rewards[DataFarm.ChainLength - 1].ResourceId = rewards[DataFarm.ChainLength..].MinBy(choice => Farm.Plants.GetItem<DataPlant>(choice.ResourceId)!.Level)!.ResourceId;
        foreach (var reward in rewards[..Farm.Chain.Counter]) reward.Do(Player, null, (long)reward.amount);
        Tell(Message.RemakeChain);
    }

    /// <summary>Seeds that are spent earn nothing any more, so a bonus may cost a quarter of the income at the most.</summary>
    void SpendSeeds() =>
        Farm.Bonuses.ShopList.Find(offer => offer.Resource == game.Seeds && offer.Price.amount <= (game.Seeds.Value + SeedsThatDouble) / 4)?.Buy(Player, confirmed: true);

    /// <summary>Half a silo first, then cards: five boxes at a time while common plants are missing, golden ones after that.</summary>
    void SpendGems()
    {
        if (Farm.Silos is { SiloReceived: true, CurrentLevel: < 5 }) Farm.Silos.Buy(Player);
        else if (Farm.AllSlotsOpened)
        {
            var lacksCommon = Farm.Plants.Cards.Exists(card => !card.Unlocked && card.Reference.rarity == 0);
            Farm.LootBoxes.Take(game.Offer(lacksCommon ? DataLootBoxesFarm.PackOffer : DataLootBoxesFarm.GoldenOffer), Player);
        }
    }

    /// <summary>A new plot and a bonus as soon as they can be paid; else saves for them if they are near, or sows where it pays best.</summary>
    bool SpendGold()
    {
        var empty = Farm.Slots.Plots.Find(plot => !plot.IsFilled);
        if (empty?.CurrentPrice.Check(Player, 1) == true) return Plant(empty);
        if (Farm.Bonuses.ShopList.Find(offer => offer.Resource == game.Gold)?.Buy(Player, confirmed: true) == true) return true;
        if (Farm.AllSlotsOpened && Farm.LootBoxes.CurrentPrice < game.Gold.Value / 10 && Farm.LootBoxes.Take(game.Offer(DataLootBoxesFarm.SingleOffer), Player)) return true;
        var (plot, count, payback) = Planted.SelectMany(Sowings).DefaultIfEmpty().MinBy(sowing => sowing.Payback);
        var wait = (empty?.AddSeedsPrice(Player, 1) - game.Gold.Value) / Planted.Sum(Rate);
        return plot != null && !(wait < payback) && plot.AddSeeds(count, Player, direct: false);
    }

    /// <summary>What the buttons for one, ten and the most offer, with the seconds in which each pays for itself.</summary>
    IEnumerable<(DataSlotFarm Plot, long Count, double Payback)> Sowings(DataSlotFarm plot)
    {
        var toMilestone = plot.GetClosestModCount().Next - plot.SeedsCount;
        foreach (var count in (long[])[toMilestone, 10, 1])
        {
            var price = plot.AddSeedsPrice(Player, count);
            if (count < 1 || price > game.Gold.Value) continue;
            var growth = (double)(plot.SeedsCount + count) / plot.SeedsCount * (toMilestone > 0 && count >= toMilestone ? 2 : 1) - 1;
            // Taps take time too: small change goes in one purchase.
            yield return (plot, count, Math.Max(price, game.Gold.Value / 50) / (Rate(plot) * growth));
        }
    }

    double Rate(DataSlotFarm plot) => plot.IncomeValue / (plot.Automation ? plot.IncomeInterval : Math.Max(plot.IncomeInterval, habit.Pause));

    bool Plant(DataSlotFarm plot)
    {
        var card = Farm.Plants.Cards.Where(card => card.Reference.group == plot.Reference.group).MaxBy(card => card.Level)!;
        card.ForceUnlock();
        Seasons[^1].Plots.Add(SeasonMinutes);
        Assert.True(plot.SetPlant(card.ReferenceId, Player));
        if (Farm.AllSlotsOpened) NinthPlot ??= Minutes;
        return true;
    }

    bool IsTimeForMarket =>
        Farm.OpenedSlots >= Farm.Reference.marketOpensAt && Farm.Reference.timeMarketOpens.Left <= 0 && Farm.CalculateSeeds() >= Math.Max(1, Farm.SeedsTotal.Value);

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
