using System.Globalization;

namespace Vrex;

public partial class WindowShopGemMergeGame
{
    /// <summary>An offer says that it costs a third of what it used to.</summary>
    const int TimesCheaper = 3;

    public SceneObject banner = null!;
    public Label saleValueText = null!;
    public SceneObject saleIconPlacer = null!;
    public Label txtOfferAmount = null!, txtNewSaleButtonText = null!, txtOldSaleText = null!;
    public Button btnGetOffer = null!;

    /// <summary>How much of the offer's time is left.</summary>
    public Image sliderOfferEnd = null!;
    public Label txtOfferTimeout = null!;

    DataPurchase? specialPurchase;

    void FillBanner()
    {
        if (specialPurchase?.Reference is not ReferencePurchase record) return;
        saleIconPlacer.Active = record.bonus != "";
        saleValueText.Text = record.bonus;
        if (record.rewards.items is [var gems, ..]) txtOfferAmount.Text = gems.amount.ToString(CultureInfo.InvariantCulture);
        txtNewSaleButtonText.Text = specialPurchase.FullPrice;
        txtOldSaleText.Text = (specialPurchase.LocalizedPrice * TimesCheaper).ToString(CultureInfo.InvariantCulture) + specialPurchase.ISO;
    }

    IEnumerator<Wait> CountDown()
    {
        while (specialPurchase is { Reference: ReferencePurchase record } && specialPurchase.SaleLeftTime(Payer!) is > 0 and var left)
        {
            sliderOfferEnd.Amount = (float)(left / record.saleRequirement.seconds);
            txtOfferTimeout.Text = left.ToTime();
            yield return Wait.Seconds(1);
        }
        UpdateBonuses();
    }

    void BuyOffer() => Event(Message.ItemShopBuy, ReferenceType.Purchases, specialPurchase!.ReferenceId);
}
