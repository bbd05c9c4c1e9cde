namespace Vrex;

/// <summary>The office's store. It has a button to fill an order automatically and, on all other pages, one to cancel.</summary>
public class WindowStore : Window
{
    public Button? autoButton, cancelButton;

    protected override void AfterShow(object?[] parameters)
    {
        var isOrder = parameters.Get<Page>(0) == Page.Order;
        if (autoButton != null) autoButton.Object.Active = isOrder;
        if (cancelButton != null) cancelButton.Object.Active = !isOrder;
        base.AfterShow(parameters);
    }
}
