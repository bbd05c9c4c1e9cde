namespace Vrex.UI;

/// <summary>A note about playing without ads. Either button leads back.</summary>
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
