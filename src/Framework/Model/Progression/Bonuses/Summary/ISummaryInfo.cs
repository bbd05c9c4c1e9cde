namespace Vrex;

/// <summary>Adds up the bonuses that act on a characteristic.</summary>
public interface ISummaryInfo : IStatic
{
    DataBonusSummary? GetSummary(SettingName name);
}
