namespace Vrex.UI.FARM;

/// <summary>Says that an ad did not come, or was not watched to its end. Its button leads back to the offer.</summary>
public class WindowAdsError : Window
{
    public Button btnAction = null!;

    protected override void Init() => btnAction.Clicked.Add(() => Close(-1));
}
