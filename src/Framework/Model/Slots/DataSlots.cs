namespace Vrex;

/// <summary>The board on which units stand, merge, and leave for the lanes.</summary>
public class DataSlots : DataCollection
{
    const int FewestSlots = 4;
    const int FirstSpawns = 2;

    public override ReferenceType ReferenceType => ReferenceType.Slots;

    /// <summary>How many units can be on the lanes at once.</summary>
    [Saved(Min = 0)] public long Spawns { get; private set; }

    /// <summary>How many are there now.</summary>
    public int BusyCount => Busy.Count();

    public bool HasFreeWay => BusyCount < Spawns;

    ReferenceSlots? Records => Reference as ReferenceSlots;
    IEnumerable<DataSlot> Slots => Items.OfType<DataSlot>();
    IEnumerable<DataSlot> Busy => Slots.Where(slot => slot.IsBusy);

    public override Data Create(IReference record) => new DataSlot(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataSlot(dictionary);

    /// <summary>The first empty cell; none on a full board.</summary>
    public DataSlot? GetFree() => Slots.FirstOrDefault(slot => slot.IsEmpty);

    /// <summary>Puts a unit that was paid for into this cell or else a free one. On a full board it waits, also over a restart.</summary>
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

    /// <summary>Announces a change, and lets in what waits for a free cell.</summary>
    public override void Send()
    {
        base.Send();
        if (waiting is not [var next, ..] || GetFree() is not { } free) return;
        waiting.RemoveAt(0);
        free.SetUnit(next, UnitAction.Bought);
    }

    /// <summary>Asked for all the time, so it makes no garbage.</summary>
    public int CountOf(string unitId)
    {
        var count = 0;
        foreach (var item in Items)
            if (item is DataSlot slot && slot.UnitId == unitId) count++;
        return count;
    }

    /// <summary>Removes that many of the units, or none where there are fewer.</summary>
    public bool Take(string unitId, double amount)
    {
        if (CountOf(unitId) < amount) return false;
        foreach (var slot in Slots.Where(slot => slot.UnitId == unitId).Take((int)amount).ToList()) slot.SetUnit("", UnitAction.Removed);
        return true;
    }

    /// <summary>
    /// Adds empty cells as long as there is room, or removes the last empty ones. It does not save at once: whatever the cells
    /// were given for is saved with them, so that a crash can't give them twice.
    /// </summary>
    public void IncrementSlots(long delta)
    {
        for (; delta > 0 && Items.Count < Records?.maxSlots; delta--) Add(ReferenceSlots.Usual);
        for (; delta < 0 && Slots.LastOrDefault(slot => slot.IsEmpty) is { } last; delta++) Remove(last);
        Send();
    }

    public void IncrementSpawns(long delta)
    {
        Spawns = Math.Clamp(Spawns + delta, 0, Records?.maxSpawns ?? 0);
        CheckSlots();
        Send();
    }

    /// <summary>Calls the units home for which there is no room on the lanes any more.</summary>
    public void CheckSlots()
    {
        foreach (var slot in Busy.Skip((int)Spawns).ToList()) slot.SetState(UnitState.Normal);
    }

    /// <summary>Sees to it that the board is large enough to play on.</summary>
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

    /// <summary>Gold earned while the game was closed and not collected yet.</summary>
    [Saved] public double OfflineEarned { get; private set; }

    /// <summary>The units for which there was no cell yet.</summary>
    [Saved(ReferenceType = ReferenceType.Units)] List<string> waiting = [];

    /// <summary>What the units on the lanes earn together.</summary>
    public double EarningInSecond => Sum(onLanes: true);

    /// <summary>What they bring with their next deliveries.</summary>
    public double PendingEarnings => Busy.Sum(slot => slot.PendingEarnings);

    /// <summary>What all units on the board would earn together.</summary>
    public override double EarningPerSecond => Sum(onLanes: false);

    /// <summary>Adds what the lanes have earned since they were last asked, and says how much there is to collect.</summary>
    public double GetOfflineEarningValue()
    {
        foreach (var slot in Busy) OfflineEarned += slot.GetFullEarning();
        Send();
        return OfflineEarned;
    }

    /// <summary>Collects it: once, twice for an ad, three times for gems.</summary>
    /// <param name="afterAd">Is called when the ad has been watched and the gold is given.</param>
    /// <returns>Whether it was paid for, or the ad has begun.</returns>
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

    /// <summary>Gives the player so many times what there is. Nothing given leaves it there.</summary>
    public void OfflineEarning(double koeff)
    {
        if (OfflineEarned == 0 || koeff == 0) return;
        ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.gold")?.Increment(OfflineEarned * koeff);
        OfflineEarned = 0;
        Send();
    }

    /// <summary>Asked for in every frame, so it makes no garbage.</summary>
    double Sum(bool onLanes)
    {
        var sum = 0.0;
        foreach (var item in Items)
            if (item is DataSlot slot && (slot.IsBusy || !onLanes)) sum += slot.DataUnit?.EarningPerSecond ?? 0;
        return sum;
    }
}

/// <summary>How the player collects what was earned while away.</summary>
public enum OfflineEarningGettingType { Usual = 1, Ads = 2, Gems = 3 }
