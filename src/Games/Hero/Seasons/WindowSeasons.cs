namespace Vrex.CROWD;

/// <summary>Window in which the player browses, buys and plays seasons. Announces each season that is shown, and the selected one on closing.</summary>
public class WindowSeasons : Window
{
    public Button? leftArrow, rightArrow;
    public Button playButton = null!, buyButton = null!;
    public Label seasonNameText = null!, seasonCostText = null!;
    public Image? seasonIcon;

    DataSeasons? seasons;
    DataSeason? selectedSeason;

    /// <summary>Index of the season last reached with the arrows. Kept when the window closes.</summary>
    int seasonNumber;

    /// <summary>Updates the buttons and texts. Only a bought season can be played here; only one from the store has a price and can be bought.</summary>
    public void UpdateData()
    {
        if (selectedSeason is not { } season) return;
        var isForSale = season.DataPurchase != null;
        playButton.Object.Active = season.Bought;
        buyButton.Object.Active = !season.Bought;
        buyButton.Interactable = isForSale;
        seasonNameText.Text = season.Reference.Name.Translate();
        seasonCostText.SetText(() => isForSale ? season.GetFullPrice() : "");
        seasonIcon?.Picture = Resources.Load<Picture>(season.Reference.Icon);
    }

    public void OnLeftArrowClick() => Leaf(-1);
    public void OnRightArrowClick() => Leaf(1);
    public void OnBuyClick() => selectedSeason?.DataPurchase?.Buy();
    public void OnPlayClick() => Event(Message.ToBattle);

    protected override void Init()
    {
        pressEffect.Wire(leftArrow, OnLeftArrowClick);
        pressEffect.Wire(rightArrow, OnRightArrowClick);
        pressEffect.Wire(playButton, OnPlayClick);
        pressEffect.Wire(buyButton, OnBuyClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        seasons = GetDatas<DataSeasons>(ReferenceType.Seasons);
        seasons?.OnChangedCollection += UpdateData;
        Select(seasons?.Current);
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        Select(seasons?.Current);
    }

    protected override void Unsubscribe() => seasons?.OnChangedCollection -= UpdateData;

    void Leaf(int step)
    {
        if (seasons?.Items is not { Count: > 0 and var count } all) return;
        seasonNumber = (seasonNumber + step + count) % count;
        Select((DataSeason)all[seasonNumber]);
    }

    void Select(DataSeason? season)
    {
        selectedSeason = season;
        if (season != null) Event(Message.SelectItem, ReferenceType.Seasons, season.Reference.Order);
        UpdateData();
    }
}

/// <summary>Announces a new season, which is a product passed as a parameter.</summary>
public class WindowNewSeason : Window
{
    public Image? seasonIcon;

    /// <summary>Button that closes the window.</summary>
    public Button? tryButton;

    DataPurchase? purchase;

    public void UpdateData()
    {
        if (purchase?.Reference is ReferenceIcon product && Resources.Load<Picture>(product.Icon) is { } icon) seasonIcon?.Picture = icon;
    }

    public void OnTryClick() => Close(-1);

    protected override void Init() => pressEffect.Wire(tryButton, OnTryClick);

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        purchase = parameters.Get<DataPurchase>(0);
        UpdateData();
    }
}
