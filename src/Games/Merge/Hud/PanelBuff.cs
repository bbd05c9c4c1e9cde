namespace Vrex;

/// <summary>Shows by how much all bonuses together raise a characteristic.</summary>
public class PanelBuff : UIBase
{
    public Label value = null!;
    public SettingName settingName = SettingName.Speed;

    DataBonusSummary? summary;

    protected override void OnFirstFrame()
    {
        summary = SummaryInfo?.GetSummary(settingName);
        if (summary == null) return;
        summary.OnChanged += UpdateInfo;
        UpdateInfo();
    }

    protected override void OnDestroyed() => summary?.OnChanged -= UpdateInfo;

    void UpdateInfo() => value.Text = "x" + summary!.Bonus.ToDecimal();
}
