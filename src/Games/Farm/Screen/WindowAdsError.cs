namespace Vrex.UI.FARM;

/// <summary>Notice that an ad was not available or not watched to its end. Its button leads back to the offer.</summary>
public class WindowAdsError : Window
{
    public Button btnAction = null!;

    protected override void Init() => btnAction.Clicked.Add(() => Close(-1));
}
