namespace Vrex;

/// <summary>The office's store: orders can be filled by themselves, everything else can be cancelled.</summary>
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
