namespace Vrex.UI;

/// <summary>Window with information about playing without ads. Both buttons return to the previous page.</summary>
public class WindowNoAds : Window
{
    public Button? btnConfirm, btnCancel;

    protected override void Init()
    {
        base.Init();
        btnConfirm?.Clicked.Add(() => Close(-1));
        btnCancel?.Clicked.Add(() => Close(-1));
    }
}
