namespace Vrex.FARM;

/// <summary>
/// A plant's card in the collection. Its pieces are found one by one. Four pieces unlock the plant. Each further complete set raises its
/// level and the gold that it earns.
/// </summary>
public class DataPlant : Data, IAvailabilityCheck
{
    /// <summary>Key of the text that says that no card needs more pieces.</summary>
    public const string CardsComplete = "obstacle_cards";

    const int Locked = -1, PartsToUnlock = 4;

    public DataPlant(string id, IReference reference) : base(id, reference)
    {
        UnlockState = Reference.unlockState;
        CheckLevel();
    }

    public DataPlant(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Raised when a piece was found. A destroyed component is removed automatically if the listener is its own method.</summary>
    public Action? OnPartUnlocked { get => field = field.WithoutDestroyed(); set; }

    /// <summary>Raised when the plant has reached a new level. A destroyed component is removed automatically if the listener is its own method.</summary>
    public Action? OnLevelUp { get => field = field.WithoutDestroyed(); set; }

    public override ReferencePlant Reference => (ReferencePlant)base.Reference!;

    /// <summary>Pieces found on the current level, one bit for each.</summary>
    [Saved("availability")] public long UnlockState { get; private set; }

    /// <summary>Level of the plant, from 0. It is -1 while the plant is locked.</summary>
    [Saved] public int Level { get; private set; } = Locked;

    /// <summary>Factor on the plant's gold from its level, such as 1.5 for half as much again. Has no meaning while the plant is locked.</summary>
    public double ProfitsLevelBonus { get; private set; } = 1;

    public bool Unlocked => Level > Locked;

    /// <summary>Whether the plant has just reached its level: it is unlocked, and no piece of the next level was found yet.</summary>
    public bool Completed => Unlocked && UnlockState == 0;

    /// <summary>Whether the plant has the highest level. Then it needs no more pieces.</summary>
    public bool MaxLevel => Level >= Plants.plantLevelsCount - 1;

    /// <summary>Number of pieces needed for the next level.</summary>
    public int PartsCount => PartsAt(Level);
    public PlantType PlantType => Reference.plantType;

    ReferencePlants Plants => (ReferencePlants)ReferenceCollection!;
    /// <summary>All pieces of the current level, one bit for each.</summary>
    long AllParts => (1L << PartsCount) - 1;

    /// <summary>Returns the number of pieces needed to get beyond a level.</summary>
    /// <param name="level">Level from 0, or -1 for a locked plant.</param>
    public int PartsAt(int level) => level == Locked ? PartsToUnlock : Plants.plantLevelsPartsCount[level];

    /// <summary>Whether a certain piece was found on the current level.</summary>
    public bool Has(int part) => (UnlockState & 1L << part) != 0;

    /// <summary>Chooses a random piece without giving it to the player.</summary>
    /// <param name="fromAll">Whether pieces that were already found can be chosen.</param>
    /// <param name="duplicate">Whether the plant has no use for the piece.</param>
    /// <returns>Index of the piece.</returns>
    public int GetRandomUpgradable(bool fromAll, out bool duplicate)
    {
        var part = Enumerable.Range(0, PartsCount).Where(part => fromAll || !Has(part)).ToList().GetAtRandom();
        duplicate = MaxLevel || Has(part);
        return part;
    }

    /// <summary>Gives the player a certain piece of the plant. Does nothing if it was already found or the plant has the highest level.</summary>
    public void UpgradeAt(int part)
    {
        if (MaxLevel || Has(part)) return;
        UnlockState |= 1L << part;
        CheckLevel();
        OnPartUnlocked?.Invoke();
        Send();
    }

    /// <summary>Gives the player a number of random missing pieces. Pieces left over after a new level count for the next one.</summary>
    /// <returns>Number of pieces left over after the highest level.</returns>
    public long UpgradeNTimes(long times)
    {
        for (; times > 0 && !MaxLevel; times--) UpgradeAt(GetRandomUpgradable(fromAll: false, out _));
        return times;
    }

    /// <summary>Unlocks the plant for free, so that a plot has at least one plant to grow.</summary>
    public void ForceUnlock()
    {
        if (Unlocked) return;
        Log.Info("Force");
        UnlockState = AllParts;
        CheckLevel();
    }

    /// <summary>Raises the level if all pieces were found.</summary>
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

    public string? UnavailableReason(IPayer payer) => MaxLevel ? CardsComplete : null;

    /// <summary>Gives the player as many pieces as the price's amount says. For those that the card doesn't need, he gets gems.</summary>
    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        var gems = UpgradeNTimes((long)price.GetAmount(payer, count)) * DataLootBoxFarm.GemsForDuplicate;
        if (gems == 0) return true;
        DataFarm.Current.Gems.Increment(gems);
        SendToUI(Message.NewPopup, PopupType.Gems, (double)gems);
        return true;
    }

    /// <summary>Reads the saved card. Corrects a level or pieces that no longer exist in the records.</summary>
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
