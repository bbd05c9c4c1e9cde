namespace Vrex;

/// <summary>Holds the summaries of a game. Each game lists its own in its content.</summary>
public class SummaryInfo : StaticBehaviour, ISummaryInfo
{
    public DataBonusSummary[] summary = [];

    Dictionary<SettingName, DataBonusSummary>? byName;

    public override StaticType StaticType => StaticType.SummaryInfo;

    public DataBonusSummary? GetSummary(SettingName name)
    {
        if (ByName.TryGetValue(name, out var found)) return found;
        Log.Error($"Summary '{name}' was not found!", this);
        return null;
    }

    /// <summary>Of two summaries of one characteristic the later counts.</summary>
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

/// <summary>Adds up the bonuses that act on a characteristic.</summary>
public interface ISummaryInfo : IStatic
{
    DataBonusSummary? GetSummary(SettingName name);
}
