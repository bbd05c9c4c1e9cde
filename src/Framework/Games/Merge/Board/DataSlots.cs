namespace Vrex;

/// <summary>The board of the merge game.</summary>
public class DataSlots : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Slots;

    /// <summary>How many units can be on the lanes at once.</summary>
    public long Spawns { get; private set; }

    /// <summary>What all units on the board would earn together.</summary>
    public override double EarningPerSecond
    {
        get
        {
            var sum = 0.0;
            foreach (var item in Items) sum += (item as DataSlot)?.DataUnit?.EarningPerSecond ?? 0;
            return sum;
        }
    }

    ReferenceSlots? Records => Reference as ReferenceSlots;

    public override Data Create(IReference record) => new DataSlot(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataSlot(dictionary);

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
        foreach (var slot in Items.OfType<DataSlot>().Where(slot => slot.UnitId == unitId).Take((int)amount).ToList())
            slot.SetUnit("", UnitAction.Removed);
        return true;
    }

    /// <summary>Adds empty cells as long as there is room, or removes the last ones.</summary>
    public void IncrementSlots(long delta)
    {
        for (; delta > 0 && Items.Count < Records?.maxSlots; delta--) Add(ReferenceSlots.Usual);
        for (; delta < 0 && Items.Count > 0; delta++) Remove();
        Send();
    }

    public void IncrementSpawns(long delta)
    {
        Spawns = Math.Min(Spawns + delta, Records?.maxSpawns ?? 0);
        CheckSlots();
        Send();
    }

    /// <summary>Calls the units home for which there is no room on the lanes any more.</summary>
    public void CheckSlots()
    {
        foreach (var slot in Items.OfType<DataSlot>().Where(slot => slot.IsBusy).Skip((int)Spawns).ToList()) slot.SetState(UnitState.Normal);
    }

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["spawns"] = Spawns };

    public override void Extract(Dictionary<string, object?>? dictionary)
    {
        base.Extract(dictionary);
        Spawns = dictionary.Extract<long>("spawns");
    }
}
