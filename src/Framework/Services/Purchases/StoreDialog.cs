namespace Vrex;

/// <summary>Full-screen dialog in which the player confirms or cancels a payment.</summary>
public class StoreDialog : FullScreenCover
{
    public Label? title, price;
    public Button? buttonBuy;

    public void Show(IInAppItem item)
    {
        if (title != null) title.Text = item.Title;
        if (price != null) price.Text = item.Price;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        buttonBuy?.Clicked.Add(() => Answer(true));
    }
}
