namespace Vrex.UI;

/// <summary>Window with information about playing without ads. Both buttons return to the previous page.</summary>
public class WindowNoAds : Window
{
    public Button? btnConfirm, btnCancel;

    Page backTo;

    protected override void Init()
    {
        base.Init();
        btnConfirm?.Clicked.Add(GoBack);
        btnCancel?.Clicked.Add(GoBack);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        backTo = parameters.Get<Page>(1);
    }

    void GoBack() => SendToUI(Message.RequestPage, backTo);
}
