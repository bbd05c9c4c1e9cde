namespace Vrex.UI.FARM;

/// <summary>Explains how much one seed raises the income, and how much all of the player's seeds do.</summary>
public class WindowSeedsInfo : WindowFarm
{
    public Button btnClose = null!;

    /// <summary>Per cent by which one seed raises the income.</summary>
    public Label value1 = null!;

    /// <summary>Per cent by which all of the player's seeds raise the income.</summary>
    public Label value2 = null!;

    protected override void Init() => btnClose.Clicked.Add(() => Close(-1));

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        var ofOne = Math.Truncate((double)SummaryInfo!.GetSummary(SettingName.Weight)!.Bonus);
        value1.SetText(() => ofOne.ToFormatNumberFarm(3).AsPercent());
        value2.SetText(() => (Math.Round(Farm.Seeds.Value) * ofOne).ToFormatNumberFarm(3).AsPercent());
    }
}
