namespace Vrex.UI.FARM;

/// <summary>Asks before gems are spent in the shop. The offer comes with the page, and so does the page to which it leads back.</summary>
public class WindowPurchaseConfirm : Window
{
    public Button btnClose = null!, btnAction = null!;
    public Image icon = null!;
    public Label price = null!;

    IShopItemData? data;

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
            price.Text = data.Price.GetAmount(Payer!, 1).ToFormatNumberFarm(3);
        }
    }
}
