namespace Vrex;

/// <summary>Cell of the merge board. It is empty, or contains a closed box or a unit. The unit can be out on a lane.</summary>
public class DataSlot : Data
{
    DataUnitMerge? unit;
    DataBonusSummary? offlineBonus;

    public DataSlot(string id, IReference reference) : base(id, reference) { }

    public DataSlot(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Id of the unit in the cell; empty if there is none.</summary>
    [Saved(ReferenceType = ReferenceType.Units)] public string UnitId { get; private set; } = "";

    /// <summary>Content of the cell, such as a closed box, a unit, or a unit that is out on a lane.</summary>
    [Saved] public UnitState State { get; private set; }

    /// <summary>Type of the closed box. It is not saved: after a restart, all boxes are usual ones.</summary>
    public UnitBoxType BoxType { get; private set; }

    public bool IsEmpty => UnitId == "";

    /// <summary>Whether the unit of this cell is out on a lane.</summary>
    public bool IsBusy => State == UnitState.Busy && !IsEmpty;

    /// <summary>Player's data for the unit in the cell, or null if the cell is empty.</summary>
    public DataUnitMerge? DataUnit
    {
        get
        {
            if (IsEmpty) return null;
            return unit?.ReferenceId == UnitId ? unit : unit = ExtensionsBase.GetData<DataUnitMerge>(ReferenceType.Units, UnitId);
        }
    }

    /// <summary>Puts a unit into the cell, or empties the cell if the id is empty. A unit that was out on a lane brings its earnings home.</summary>
    /// <param name="action">How the unit arrives. It decides whether the unit is in a box.</param>
    public void SetUnit(string unitId, UnitAction action)
    {
        if (IsBusy) Earning();
        UnitId = unitId;
        State = IsEmpty || action is UnitAction.Bought or UnitAction.Generated or UnitAction.GeneratedGold ? UnitState.Hidden : UnitState.Normal;
        if (!IsEmpty)
        {
            BoxType = BoxOf(action) ?? BoxType;
            if (action is not (UnitAction.Moved or UnitAction.Removed)) DataUnit?.IncrementOwnNumber(merged: action == UnitAction.Merged);
        }
        Send();
    }

    /// <summary>Opens the box, sends the unit to a lane, or calls it home with its earnings.</summary>
    public void SetState(UnitState state)
    {
        if (IsBusy) Earning();
        State = state;
        if (state == UnitState.Busy) SaveEarningTS();
        Send();
    }

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        if (IsEmpty) State = UnitState.Hidden;
        LastEarnedTS = Math.Max(0, LastEarnedTS);
    }

    static UnitBoxType? BoxOf(UnitAction action) => action switch
    {
        UnitAction.Bought => UnitBoxType.Shop,
        UnitAction.Generated => UnitBoxType.Usual,
        UnitAction.GeneratedGold => UnitBoxType.Gold,
        _ => null,
    };

    /// <summary>Time up to which the unit's earnings have been counted, in seconds since 1970; 0 if it has never earned anything.</summary>
    [Saved] public double LastEarnedTS { get; private set; }

    /// <summary>Gives the player the gold that the unit has earned since the last call, and returns the amount.</summary>
    public double Earning()
    {
        var earned = LastEarnedTS == 0 ? 0 : DataUnit?.Earning(LastEarnedTS) ?? 0;
        SaveEarningTS();
        return earned;
    }

    /// <summary>Marks all earnings up to now as counted.</summary>
    public void SaveEarningTS()
    {
        LastEarnedTS = ExtensionsBase.CurrentTime();
        // The time must be saved together with the gold, or a restart would pay for the same hours again. Listeners need not be notified.
        if (DataCollection is { } board) board.Changed = true;
    }

    /// <summary>
    /// Returns the gold that the unit has earned while the game was closed, including the offline bonus. Marks it as
    /// counted, but does not give it to the player.
    /// </summary>
    public double GetFullEarning()
    {
        var earned = LastEarnedTS == 0 ? 0 : DataUnit?.GetEarning(LastEarnedTS) ?? 0;
        SaveEarningTS();
        offlineBonus ??= MonoBehaviourBase.SummaryInfo?.GetSummary(SettingName.OfflineEarning);
        return earned * (offlineBonus?.Bonus ?? 1);
    }
}

/// <summary>State of a cell of the merge board. Hidden: empty or with a closed box. Normal: with a unit. Busy: its unit is on a lane.</summary>
public enum UnitState { Hidden = 0, Normal = 1, Busy = 2 }

/// <summary>How a unit gets into a cell of the merge board, or leaves it.</summary>
public enum UnitAction
{
    Moved = 0,
    Merged = 1,
    Bought = 2,
    BoughtFast = 3,
    Generated = 4,
    Removed = 5,
    GeneratedGold = 6,
}

/// <summary>Types of boxes in which units arrive.</summary>
public enum UnitBoxType { Usual = 0, Shop = 1, Gold = 2 }
