namespace Vrex.UI.FARM;

/// <summary>
/// Notice that an ad was not available or not watched to its end. Its button leads to the garden, unless the request for this page named
/// another one.
/// </summary>
public class WindowAdsError : Window
{
    public Button btnAction = null!;

    protected override void Init() => btnAction.Clicked.Add(() => Close(-1));
}
