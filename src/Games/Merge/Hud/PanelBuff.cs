namespace Vrex;

/// <summary>Shows the factor by which all bonuses together raise a property of the ships.</summary>
public class PanelBuff : UIBase
{
    public Label value = null!;

    /// <summary>The property whose bonuses are shown.</summary>
    public SettingName settingName = SettingName.Speed;

    DataBonusSummary? summary;

    protected override void OnFirstFrame()
    {
        summary = SummaryInfo?.GetSummary(settingName);
        if (summary == null) return;
        summary.OnChanged += UpdateInfo;
        UpdateInfo();
    }

    void UpdateInfo() => value.SetText(() => "x" + summary!.Bonus.ToDecimal());
}
