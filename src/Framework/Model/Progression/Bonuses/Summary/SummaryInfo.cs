namespace Vrex;

/// <summary>Combines all bonuses for a characteristic, such as the speed, into one factor. The game's content lists which bonuses count.</summary>
public class SummaryInfo : StaticBehaviour, ISummaryInfo
{
    /// <summary>For each characteristic, the list of bonuses that count for it.</summary>
    public DataBonusSummary[] summary = [];

    Dictionary<SettingName, DataBonusSummary>? byName;

    public override StaticType StaticType => StaticType.SummaryInfo;

    public DataBonusSummary? GetSummary(SettingName name)
    {
        if (ByName.TryGetValue(name, out var found)) return found;
        Log.Error($"Summary '{name}' was not found!", this);
        return null;
    }

    /// <summary>Combined bonuses by characteristic. If a characteristic is listed twice, the last entry wins.</summary>
    Dictionary<SettingName, DataBonusSummary> ByName
    {
        get
        {
            if (byName is not null) return byName;
            byName = [];
            foreach (var entry in summary)
            {
                entry.Init();
                byName[entry.SettingName] = entry;
            }
            return byName;
        }
    }
}

/// <summary>Service that combines all bonuses for a characteristic into one factor.</summary>
public interface ISummaryInfo : IStatic
{
    /// <summary>Returns the combined bonuses for a characteristic, or null with a log entry if the game has none.</summary>
    DataBonusSummary? GetSummary(SettingName name);
}
