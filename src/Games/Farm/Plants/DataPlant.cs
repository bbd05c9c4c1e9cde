namespace Vrex.FARM;

/// <summary>
/// The card of a plant, found part by part. Four parts unlock the plant; from then on each full set raises its level, and
/// with it the gold that it earns.
/// </summary>
public class DataPlant : Data, IAvailabilityCheck
{
    const int Locked = -1, PartsToUnlock = 4;

    public DataPlant(string id, IReference reference) : base(id, reference)
    {
        UnlockState = Reference.unlockState;
        CheckLevel();
    }

    public DataPlant(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public event Action? OnPartUnlocked, OnLevelUp;

    public override ReferencePlant Reference => (ReferencePlant)base.Reference!;

    /// <summary>The parts found on this level, a bit for each.</summary>
    [Saved("availability")] public long UnlockState { get; private set; }

    /// <summary>-1 while it is locked.</summary>
    [Saved] public int Level { get; private set; } = Locked;

    /// <summary>The factor of the level.</summary>
    public double ProfitsLevelBonus { get; private set; } = 1;

    public bool Unlocked => Level > Locked;

    /// <summary>It has reached a level, and has no part of the next one yet.</summary>
    public bool Completed => Unlocked && UnlockState == 0;

    /// <summary>It has reached the last level, and takes no more parts.</summary>
    public bool MaxLevel => Level >= Plants.plantLevelsCount - 1;

    public int PartsCount => PartsAt(Level);
    public PlantType PlantType => Reference.plantType;

    ReferencePlants Plants => (ReferencePlants)ReferenceCollection!;
    long AllParts => (1L << PartsCount) - 1;

    /// <summary>The parts that lead on from that level.</summary>
    public int PartsAt(int level) => level == Locked ? PartsToUnlock : Plants.plantLevelsPartsCount[level];

    public bool Has(int part) => (UnlockState & 1L << part) != 0;

    /// <summary>Picks a part by chance, without giving it.</summary>
    /// <param name="fromAll">Whether it may be one that has been found already.</param>
    /// <param name="duplicate">Whether the card has no use for it.</param>
    public int GetRandomUpgradable(bool fromAll, out bool duplicate)
    {
        var part = Enumerable.Range(0, PartsCount).Where(part => fromAll || !Has(part)).ToList().GetAtRandom();
        duplicate = MaxLevel || Has(part);
        return part;
    }

    public void UpgradeAt(int part)
    {
        if (MaxLevel || Has(part)) return;
        UnlockState |= 1L << part;
        CheckLevel();
        OnPartUnlocked?.Invoke();
        Send();
    }

    /// <summary>Finds missing parts. What a level does not need goes to the next one.</summary>
    public void UpgradeNTimes(long times)
    {
        for (var i = 0; i < times && !MaxLevel; i++) UpgradeAt(GetRandomUpgradable(fromAll: false, out _));
    }

    /// <summary>Unlocks it for nothing, so that a plot has something to grow.</summary>
    public void ForceUnlock()
    {
        if (Unlocked) return;
        Log.Info("Force");
        UnlockState = AllParts;
        CheckLevel();
    }

    /// <summary>Moves on to the next level once all parts are there.</summary>
    public void CheckLevel()
    {
        if (MaxLevel || UnlockState != AllParts) return;
        Level++;
        UnlockState = 0;
        Log.Info($"levelup {Reference.name}");
        UpdateProfitsLevelBonus();
        Send();
        OnLevelUp?.Invoke();
    }

    public string? UnavailableReason(IPayer payer) => MaxLevel ? "obstacle_cards" : null;

    /// <summary>Gives as many parts as the amount says.</summary>
    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        UpgradeNTimes((long)price.GetAmount(payer, count));
        return true;
    }

    /// <summary>The levels may have been more, or have had more parts, when it was saved.</summary>
    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        Level = Math.Clamp(Level, Locked, Plants.plantLevelsCount - 1);
        UnlockState = MaxLevel ? 0 : UnlockState & AllParts;
        CheckLevel();
        UpdateProfitsLevelBonus();
    }

    void UpdateProfitsLevelBonus() => ProfitsLevelBonus = Unlocked ? 1 + Plants.plantLevelsProfitBonuses[Level] : 0;
}
