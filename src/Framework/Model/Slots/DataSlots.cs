namespace Vrex;

/// <summary>Merge board: cells with units that merge, and that earn gold on the lanes.</summary>
public class DataSlots : DataCollection
{
    const int FewestSlots = 4;
    const int FirstSpawns = 2;

    public override ReferenceType ReferenceType => ReferenceType.Slots;

    /// <summary>Maximum number of units on the lanes at once.</summary>
    [Saved(Min = 0)] public long Spawns { get; private set; }

    /// <summary>Number of units that are on the lanes now.</summary>
    public int BusyCount => Busy.Count();

    /// <summary>Whether there is room for another unit on the lanes.</summary>
    public bool HasFreeWay => BusyCount < Spawns;

    ReferenceSlots? Records => Reference as ReferenceSlots;
    IEnumerable<DataSlot> Slots => Items.OfType<DataSlot>();
    IEnumerable<DataSlot> Busy => Slots.Where(slot => slot.IsBusy);

    public override Data Create(IReference record) => new DataSlot(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataSlot(dictionary);

    /// <summary>Returns the first empty cell, or null if the board is full.</summary>
    public DataSlot? GetFree() => Slots.FirstOrDefault(slot => slot.IsEmpty);

    /// <summary>
    /// Puts a purchased unit into the given cell, or into another one if that is taken. If the board is full, the unit
    /// waits for a free cell, even after a restart.
    /// </summary>
    /// <param name="placed">Called with the cell that the unit got. Not called if the unit has to wait.</param>
    public void PlaceOrQueue(string unitId, UnitAction action, DataSlot slot, Action<DataSlot>? placed)
    {
        if ((slot.IsEmpty ? slot : GetFree()) is { } free)
        {
            free.SetUnit(unitId, action);
            placed?.Invoke(free);
        }
        else
        {
            waiting.Add(unitId);
            Changed = true;
        }
    }

    /// <summary>Notifies listeners, and puts the first waiting unit into a free cell.</summary>
    public override void Send()
    {
        base.Send();
        if (waiting is not [var next, ..] || GetFree() is not { } free) return;
        waiting.RemoveAt(0);
        free.SetUnit(next, UnitAction.Bought);
    }

    /// <summary>Returns the number of cells with this unit. It is called very often, so it allocates nothing.</summary>
    public int CountOf(string unitId)
    {
        var count = 0;
        foreach (var item in Items)
            if (item is DataSlot slot && slot.UnitId == unitId) count++;
        return count;
    }

    /// <summary>Removes a number of units from the board. Removes none, and returns false, if there are fewer.</summary>
    public bool Take(string unitId, double amount)
    {
        if (CountOf(unitId) < amount) return false;
        foreach (var slot in Slots.Where(slot => slot.UnitId == unitId).Take((int)amount).ToList()) slot.SetUnit("", UnitAction.Removed);
        return true;
    }

    /// <summary>
    /// Adds empty cells up to the maximum, or removes empty cells if the number is negative. Does not save at once: the
    /// cells are saved together with what they were given for, so that a crash can't give them twice.
    /// </summary>
    public void IncrementSlots(long delta)
    {
        for (; delta > 0 && Items.Count < Records?.maxSlots; delta--) Add(ReferenceSlots.Usual);
        for (; delta < 0 && Slots.LastOrDefault(slot => slot.IsEmpty) is { } last; delta++) Remove(last);
        Send();
    }

    /// <summary>Changes the maximum number of units on the lanes.</summary>
    public void IncrementSpawns(long delta)
    {
        Spawns = Math.Clamp(Spawns + delta, 0, Records?.maxSpawns ?? 0);
        CheckSlots();
        Send();
    }

    /// <summary>Calls units home if there are more on the lanes than allowed.</summary>
    public void CheckSlots()
    {
        foreach (var slot in Busy.Skip((int)Spawns).ToList()) slot.SetState(UnitState.Normal);
    }

    /// <summary>Makes sure that the board has enough cells and lane places to play.</summary>
    public override void Init()
    {
        base.Init();
        while (Items.Count < FewestSlots && Create(ReferenceSlots.Usual) is { } slot) Add(slot);
        if (Spawns == 0) Spawns = FirstSpawns;
        CheckSlots();
    }

    public override void Extract(Dictionary<string, object?>? dictionary)
    {
        base.Extract(dictionary);
        Spawns = Math.Min(Spawns, Records?.maxSpawns ?? Spawns);
        OfflineEarned = Math.Max(0, OfflineEarned);
        var cells = DictionarySerializer.ClampAndWarn(Items.Count, 0, (int)(Records?.maxSlots ?? Items.Count), "The number of cells");
        while (Items.Count > cells) Remove(Slots.LastOrDefault(slot => slot.IsEmpty) ?? Items[^1]);
    }

    /// <summary>Gold that was earned while the game was closed and has not been collected yet.</summary>
    [Saved] public double OfflineEarned { get; private set; }

    /// <summary>Ids of the purchased units that wait for a free cell.</summary>
    [Saved(ReferenceType = ReferenceType.Units)] List<string> waiting = [];

    /// <summary>Gold per second that the units on the lanes earn together.</summary>
    public double EarningInSecond => Sum(onLanes: true);

    /// <summary>Gold per second that all units on the board would earn together on the lanes.</summary>
    public override double EarningPerSecond => Sum(onLanes: false);

    /// <summary>Gives the player the gold that the units on the lanes have earned until now.</summary>
    public void Earn()
    {
        foreach (var slot in Busy) slot.Earning();
    }

    /// <summary>Counts what the units on the lanes have earned since the last call. Returns all gold that the player can collect.</summary>
    public double GetOfflineEarningValue()
    {
        foreach (var slot in Busy) OfflineEarned += slot.GetFullEarning();
        Send();
        return OfflineEarned;
    }

    /// <summary>Gives the player the gold that was earned while the game was closed: once for free, twice for an ad, three times for gems.</summary>
    /// <param name="afterAd">Called when the ad has been watched and the gold has been given.</param>
    /// <returns>Whether the gold was given, or an ad has started.</returns>
    public bool GetOfflineEarning(IPayer payer, OfflineEarningGettingType gettingType, Action? afterAd = null)
    {
        switch (gettingType)
        {
            case OfflineEarningGettingType.Usual:
                OfflineEarning(1);
                return true;
            case OfflineEarningGettingType.Ads:
                return Records?.offLineEarningAdsPrice.Pay(payer, OnAdEnded, 1) == true;
            case OfflineEarningGettingType.Gems when Records?.offLineEarningGemsPrice.Pay(payer, null, 1) == true:
                OfflineEarning(3);
                return true;
            default:
                return false;
        }

        void OnAdEnded(bool watched)
        {
            if (!watched) return;
            OfflineEarning(2);
            afterAd?.Invoke();
        }
    }

    /// <summary>Gives the player the gold that was earned while the game was closed, multiplied by a factor. At 0, the gold stays where it is.</summary>
    public void OfflineEarning(double koeff)
    {
        if (OfflineEarned == 0 || koeff == 0) return;
        ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.gold")?.Increment(OfflineEarned * koeff);
        OfflineEarned = 0;
        Send();
    }

    /// <summary>Multiplies the gold that was earned while the game was closed and has not been collected yet.</summary>
    public void MultiplyOfflineEarned(double factor)
    {
        OfflineEarned *= factor;
        Send();
    }

    /// <summary>Returns the gold per second of all units, or only of those on the lanes. It is called in every frame, so it allocates nothing.</summary>
    double Sum(bool onLanes)
    {
        var sum = 0.0;
        foreach (var item in Items)
            if (item is DataSlot slot && (slot.IsBusy || !onLanes)) sum += slot.DataUnit?.EarningPerSecond ?? 0;
        return sum;
    }
}

/// <summary>How the player collects the gold that was earned while the game was closed.</summary>
public enum OfflineEarningGettingType { Usual = 1, Ads = 2, Gems = 3 }
