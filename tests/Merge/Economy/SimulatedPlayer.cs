namespace Merge.Tests.Economy;

/// <summary>
/// Plays the real game model, usually without a screen, so that months take seconds. Opens boxes, merges ships, sends the best ones out
/// and buys those that pay best. The first visit takes half an hour. Later visits are short, and the lanes earn between them.
/// </summary>
sealed class SimulatedPlayer : IDisposable
{
    const double TutorialEnds = 80;
    const double ShopOpens = 600;

    /// <summary>First tutorial step in which crates fall automatically.</summary>
    const long CratesFall = 29;

    static readonly double[] visits = [3, 5.5, 8, 10.5, 13];

    /// <summary>Times at which the tutorial drops a box, in seconds.</summary>
    readonly Queue<double> gifts = new([12, 20, 60, 70]);
    readonly MergeGame game;
    readonly double secondsOfATap;
    double idle;

    public SimulatedPlayer(double secondsOfATap = 1.5, bool hasScreen = false)
    {
        this.secondsOfATap = secondsOfATap;
        game = new(hasScreen);
        if (hasScreen) MergeGame.Enter();
    }

    public MergeGame Game => game;

    /// <summary>Seconds from the first start to the first ship of each level.</summary>
    public Dictionary<long, double> Reached { get; } = [];

    /// <summary>Value of all ships after each visit, in ships of level 1.</summary>
    public List<double> Fleets { get; } = [];

    /// <summary>Longest time in the first ten minutes without anything to do, in seconds.</summary>
    public double LongestWait { get; private set; }

    /// <summary>Number of ships removed in the first half hour because the board was full and no two were equal.</summary>
    public int ThrownAway { get; private set; }

    public IEnumerable<string> Errors => game.Errors;

    static double Time => (Clock.Now - Play.Begin).TotalSeconds;
    List<DataSlot> Ships => [.. game.Slots.Where(slot => !slot.IsEmpty && slot.State != UnitState.Hidden).OrderBy(LevelOf)];

    /// <param name="restDays">Number of days without visits between two days with visits.</param>
    public void Sail(int days, int visitsADay = 5, double minutes = 8, int restDays = 0)
    {
        Visit(minutes: 30);
        for (var day = 0; day < days; day += 1 + restDays)
            foreach (var hour in visits.Take(visitsADay))
            {
                Clock.SetNow(Play.Begin.AddDays(day).AddHours(hour));
                game.Board.GetOfflineEarningValue();
                game.Board.GetOfflineEarning(game.Player, OfflineEarningGettingType.Usual);
                Visit(minutes);
                game.Heard.Clear();
            }
    }

    public void Dispose() => game.Dispose();

    public void Visit(double minutes)
    {
        for (var end = Time + minutes * 60; Time < end;)
        {
            FollowTutorial();
            var taps = Act();
            Wait(secondsOfATap * Math.Max(taps, 1));
            idle = taps > 0 || Time < TutorialEnds ? 0 : idle + secondsOfATap;
            if (Time < ShopOpens) LongestWait = Math.Max(LongestWait, idle);
            foreach (var slot in Ships) Reached.TryAdd(LevelOf(slot), Time);
        }
        Fleets.Add(Ships.Sum(slot => Math.Pow(2, LevelOf(slot) - 1)));
    }

    /// <summary>Lets time pass. Without a screen, the earnings of the lanes must be collected here.</summary>
    void Wait(double seconds)
    {
        MergeGame.Wait(seconds);
        if (game.HasScreen) return;
        foreach (var slot in game.Slots.Where(slot => slot.IsBusy)) slot.Earning();
    }

    void FollowTutorial()
    {
        if (gifts.TryPeek(out var time) && Time >= time && game.Board.GetFree() is not null)
        {
            gifts.Dequeue();
            MonoBehaviourBase.CaseGenerator!.Generate();
        }
        game.GoToStep(Time < TutorialEnds ? 5 : CratesFall);
    }

    /// <summary>Makes the next sensible move. Returns the number of taps it took, or 0 if there was nothing to do.</summary>
    int Act()
    {
        if (game.Slots.FirstOrDefault(slot => !slot.IsEmpty && slot.State == UnitState.Hidden) is { } box)
        {
            box.SetState(UnitState.Normal);
            return 1;
        }
        var ships = Ships;
        var home = ships.FindAll(slot => !slot.IsBusy);
        var worstOut = ships.Find(slot => slot.IsBusy);
        for (var i = 1; i < ships.Count; i++)
            if (LevelOf(ships[i - 1]) == LevelOf(ships[i]) && ships[i].DataUnit!.Reference!.NextUnit is { } next) return Merge(ships[i - 1], ships[i], next);
        if (home is [.., var best] && Time > 40)
        {
            if (game.Board.HasFreeWay)
            {
                best.SetState(UnitState.Busy);
                return 1;
            }
            if (worstOut is not null && LevelOf(best) > LevelOf(worstOut))
            {
                worstOut.SetState(UnitState.Normal);
                best.SetState(UnitState.Busy);
                return 2;
            }
        }
        if (game.Board.GetFree() is not { } free) return ThrowAway(ships);
        return Time > TutorialEnds && Offers().FirstOrDefault(unit => unit.Buy(game.Player, free, fastBuy: true)) is not null ? 1 : 0;
    }

    int Merge(DataSlot first, DataSlot second, ReferenceUnit next)
    {
        var taps = 1 + (first.IsBusy ? 1 : 0) + (second.IsBusy ? 1 : 0);
        first.SetUnit("", UnitAction.Removed);
        second.SetUnit(next.Id, UnitAction.Merged);
        next.RewardOnCreate.Pay(game.Player, null, 1);
        return taps;
    }

    int ThrowAway(List<DataSlot> ships)
    {
        ships[0].SetUnit("", UnitAction.Removed);
        if (Time < 1800) ThrownAway++;
        return 1;
    }

    /// <summary>Ships for sale on the board and later also in the shop, best value for gold first.</summary>
    IEnumerable<DataUnitMerge> Offers()
    {
        var fast = new ReferenceSettingsLevelHelper().CurrentSettings!.FastBuyLevel;
        long[] levels = Time > ShopOpens ? [fast, fast + 1] : [fast];
        return levels.Select(level => game.Unit(level))
            .Where(unit => unit.Reference!.GetPrice(game.Player) == unit.Reference.price)
            .OrderBy(unit => unit.Reference!.price.GetAmount(game.Player, 1) / Math.Pow(2, unit.Reference.Level));
    }

    static long LevelOf(DataSlot slot) => slot.DataUnit!.Reference!.Level;
}
