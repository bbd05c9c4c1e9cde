namespace Vrex.UI.FARM;

/// <summary>Says that an ad did not come, or was not watched to its end, and leads back to the page that comes with the request.</summary>
public class WindowAdsError : Window
{
    public Button btnAction = null!;

    protected override void Init() => btnAction.Clicked.Add(() => Close(-1));
}
