namespace Vrex.CROWD;

/// <summary>Sells the offer, while its sale lasts.</summary>
public class WindowVIP : WindowCrowd
{
    public Button buyButton = null!;

    /// <summary>Shows the price.</summary>
    public Label? buttonCaption;
    public Label timeLeftText = null!;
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
        buttonCaption?.SetText(() => Product?.FullPrice ?? "");
        this.EverySecond(UpdateTimer);
    }

    /// <summary>The store answers later, when the hangar is back.</summary>
    void Buy()
    {
        Product?.Buy();
        Close(-1);
    }
}

/// <summary>Offers any product, for a few seconds.</summary>
public class WindowSpecialOffer : WindowCrowd
{
    public Button? buyOfferButton;
    public Image? rewardIcon;
    public Label? rewardCostAmountText, timeText;

    /// <summary>Its seconds.</summary>
    public int timeCount = 9;

    DataPurchase? product;
    Routine? countdown;

    public void OnBuyClick() => OnRewardPurchase();
    public void OnRewardPurchase() => product?.Buy();

    /// <summary>Its seconds begin anew.</summary>
    public void UpdateData()
    {
        if (product?.Reference is not ReferencePurchase record) return;
        rewardIcon?.Show(record.Icon);
        rewardCostAmountText?.Text = string.Format(record.costLabel, product.Price);
        countdown?.Stop();
        countdown = StartRoutine(CountDown());
    }

    protected override void Init() => OnPress(buyOfferButton, OnBuyClick);

    /// <summary>Takes the product, and the page that follows: without one, none does.</summary>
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

/// <summary>A line of what an offer holds: a text between two pictures. What is not given stays as it was authored.</summary>
public class ItemOfferView : ItemCrowd
{
    public Image? leftIcon, rightIcon;
    public Label? middleText;

    public override UIItemType ItemType => UIItemType.ItemOfferView;

    public override void Initialize(params object?[] parameters) => Init(parameters.Text(0), parameters.Text(1), parameters.Text(2));

    public void Init(string? left, string? text, string? right)
    {
        leftIcon?.Show(left);
        rightIcon?.Show(right);
        if (text is { Length: > 0 }) middleText?.Text = text.Translate();
    }
}
