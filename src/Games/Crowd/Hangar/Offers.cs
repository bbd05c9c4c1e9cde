namespace Vrex.CROWD;

/// <summary>Sells the starter offer while its sale lasts.</summary>
public class WindowVIP : WindowCrowd
{
    public Button buyButton = null!;

    /// <summary>Text with the price.</summary>
    public Label? buttonCaption;
    public Label timeLeftText = null!;

    /// <summary>Line that promises the removal of ads. Hidden from players who already own that.</summary>
    public SceneObject? noAds;
    public string purchaseId = ProfileCrowd.OfferId;

    DataPurchase? Product => GetData<DataPurchase>(ReferenceType.Purchases, purchaseId);

    public void UpdateTimer()
    {
        if (Product?.SaleLeftTime(Payer!) is { } left and > 0) timeLeftText.Text = left.ToTime();
    }

    protected override void Init() => OnPress(buyButton, Buy);

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        noAds?.Active = GetDatas<DataPurchases>(ReferenceType.Purchases) is { HasRemovedAds: false };
        buttonCaption?.SetText(() => Product?.FullPrice ?? "");
        this.EverySecond(UpdateTimer);
    }

    /// <summary>Starts the purchase and closes the window. The store answers later, when the main menu is open again.</summary>
    void Buy()
    {
        Product?.Buy();
        Close(-1);
    }
}

/// <summary>Offers a product for a few seconds.</summary>
public class WindowSpecialOffer : WindowCrowd
{
    public Button? buyOfferButton;
    public Image? rewardIcon;
    public Label? rewardCostAmountText, timeText;

    /// <summary>Seconds until the window closes.</summary>
    public int timeCount = 9;

    DataPurchase? product;
    Routine? countdown;

    public void OnBuyClick() => OnRewardPurchase();
    public void OnRewardPurchase() => product?.Buy();

    /// <summary>Shows the product and restarts the countdown.</summary>
    public void UpdateData()
    {
        if (product?.Reference is not ReferencePurchase record) return;
        rewardIcon?.Show(record.Icon);
        rewardCostAmountText?.SetText(() => record.costLabel.Translate(product.Price));
        countdown?.Stop();
        countdown = StartRoutine(CountDown());
    }

    protected override void Init() => OnPress(buyOfferButton, OnBuyClick);

    /// <summary>Shows an offer. Parameters: the product, and the page to open afterwards, if any.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        product = parameters.Get<DataPurchase>(0);
        pageOnClose = parameters.Get<Page>(1);
        UpdateData();
    }

    IEnumerator<Wait> CountDown()
    {
        for (var counter = timeCount; counter > 0; counter--)
        {
            timeText?.Text = $"{counter}";
            yield return Wait.Seconds(1);
        }
        Close(-1);
        Event(Message.SetPage, pageOnClose);
    }
}

/// <summary>One line of an offer's contents: a text between two pictures. Missing parameters leave the template's texts and pictures.</summary>
public class ItemOfferView : ItemCrowd
{
    public Image? leftIcon, rightIcon;
    public Label? middleText;

    public override UIItemType ItemType => UIItemType.ItemOfferView;

    /// <summary>Sets up the line. Parameters: path of the left picture, text key, and path of the right picture.</summary>
    public override void Initialize(params object?[] parameters) => Init(parameters.Text(0), parameters.Text(1), parameters.Text(2));

    public void Init(string? left, string? text, string? right)
    {
        leftIcon?.Show(left);
        rightIcon?.Show(right);
        if (text is { Length: > 0 }) middleText?.Text = text.Translate();
    }
}
