namespace Vrex.UI.FARM;

/// <summary>Asks for confirmation before gems are spent in the shop. The offer and the page to return to come as window parameters.</summary>
public class WindowPurchaseConfirm : Window
{
    public Button btnClose = null!, btnAction = null!;
    public Image icon = null!;
    public Label price = null!;

    IShopItemData? data;

    /// <summary>Buys the offer and closes the window.</summary>
    public void Action()
    {
        data?.Buy(Payer!, confirmed: true);
        Close(-1);
    }

    protected override void Init()
    {
        btnAction.Clicked.Add(Action);
        btnClose.Clicked.Add(() => Close(-1));
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        data = parameters.Get<IShopItemData>(0);
        if (data != null)
        {
            icon.Picture = Resources.Load<Picture>(data.Icon);
            var amount = data.Price.GetAmount(Payer!, 1);
            price.SetText(() => amount.ToFormatNumberFarm(3));
        }
    }
}
