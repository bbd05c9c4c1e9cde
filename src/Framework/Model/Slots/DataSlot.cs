namespace Vrex;

/// <summary>A cell of the merge board: empty, with a closed box, with a unit on it, or with one that is out on a lane.</summary>
public class DataSlot : Data
{
    DataUnitMerge? unit;
    DataBonusSummary? offlineBonus;

    public DataSlot(string id, IReference reference) : base(id, reference) { }

    public DataSlot(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>The id of the unit's record; empty without one.</summary>
    [Saved(ReferenceType = ReferenceType.Units)] public string UnitId { get; private set; } = "";
    [Saved] public UnitState State { get; private set; }

    /// <summary>The kind of a closed box. After a restart all are usual ones.</summary>
    public UnitBoxType BoxType { get; private set; }

    public bool IsEmpty => UnitId == "";
    public bool IsBusy => State == UnitState.Busy && !IsEmpty;

    public DataUnitMerge? DataUnit
    {
        get
        {
            if (IsEmpty) return null;
            return unit?.ReferenceId == UnitId ? unit : unit = ExtensionsBase.GetData<DataUnitMerge>(ReferenceType.Units, UnitId);
        }
    }

    /// <summary>Puts a unit into the cell, or empties it.</summary>
    public void SetUnit(string unitId, UnitAction action)
    {
        UnitId = unitId;
        State = IsEmpty || action is UnitAction.Bought or UnitAction.Generated or UnitAction.GeneratedGold ? UnitState.Hidden : UnitState.Normal;
        if (!IsEmpty)
        {
            BoxType = BoxOf(action) ?? BoxType;
            if (action is not (UnitAction.Moved or UnitAction.Removed)) DataUnit?.IncrementOwnNumber(merged: action == UnitAction.Merged);
        }
        Send();
    }

    /// <summary>Opens a box, sends the unit out on a lane, or calls it home.</summary>
    public void SetState(UnitState state)
    {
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

    /// <summary>Up to when the unit's earnings have been counted, in seconds since 1970; 0 if it never earned.</summary>
    [Saved] public double LastEarnedTS { get; private set; }

    /// <summary>Gives the player what the unit has earned on its lane since the last time, and returns it.</summary>
    public double Earning()
    {
        var earned = LastEarnedTS == 0 ? 0 : DataUnit?.Earning(LastEarnedTS) ?? 0;
        SaveEarningTS();
        return earned;
    }

    public void SaveEarningTS()
    {
        LastEarnedTS = ExtensionsBase.CurrentTime();
        // It must be saved with the gold, or a restart would pay the same hours again. Nobody has to redraw anything, though.
        if (DataCollection is { } board) board.Changed = true;
    }

    /// <summary>What the unit has earned and nobody has counted yet.</summary>
    public double PendingEarnings => LastEarnedTS == 0 ? 0 : DataUnit?.GetEarning(LastEarnedTS) ?? 0;

    /// <summary>Counts what the unit has earned while the game was closed, without giving it to the player.</summary>
    public double GetFullEarning()
    {
        var earned = PendingEarnings;
        SaveEarningTS();
        offlineBonus ??= MonoBehaviourBase.SummaryInfo?.GetSummary(SettingName.OfflineEarning);
        return earned * (offlineBonus?.Bonus ?? 1);
    }
}

/// <summary>What a cell of the merge board holds.</summary>
public enum UnitState { Hidden = 0, Normal = 1, Busy = 2 }

/// <summary>How a unit comes into a cell of the merge board.</summary>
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

/// <summary>The kinds of boxes that units arrive in.</summary>
public enum UnitBoxType { Usual = 0, Shop = 1, Gold = 2 }
