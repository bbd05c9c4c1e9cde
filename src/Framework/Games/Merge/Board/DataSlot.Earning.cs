namespace Vrex;

public partial class DataSlot
{
    DataBonusSummary? offlineBonus;

    /// <summary>Up to when the unit's earnings have been counted, in seconds since 1970; 0 if it never earned.</summary>
    public double LastEarnedTS { get; private set; }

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

    /// <summary>Counts what the unit has earned while the game was closed, without giving it to the player.</summary>
    public double GetFullEarning()
    {
        var earned = LastEarnedTS == 0 ? 0 : DataUnit?.GetEarning(LastEarnedTS) ?? 0;
        SaveEarningTS();
        offlineBonus ??= MonoBehaviourBase.SummaryInfo?.GetSummary(SettingName.OfflineEarning);
        return earned * (offlineBonus?.Bonus ?? 1);
    }
}
