namespace Vrex.UI;

/// <summary>The card of an article: its picture, how far it is the player's, and its price. It only tells the hub of its clicks.</summary>
public class ItemShop : UIBase, IItemShop
{
    const float Gap = 12;

    public Label? title, price, level;
    public Image? icon;
    public SceneObject? iconLocked, iconSelected, iconBorder, iconNewOpen, iconNonMoney, iconBuy, iconBought;
    public Button? buttonBuy;

    /// <summary>Of a price that can't be paid.</summary>
    public Color dearColor = Color.White;
    public float doubleClickTime = 0.5f;

    Routine? awaitingSecondClick;

    public UIItemType ItemType => UIItemType.ItemShop;

    /// <summary>Its article's.</summary>
    public int ID { get; set; }
    public ItemShopType ItemShopType { get; private set; }
    public string Name { get => Object.Name; set => Object.Name = value; }
    public bool IsScroolItem { get; set; }

    /// <param name="parameters">Its place in the row, and the article.</param>
    public void Initialize(params object?[] parameters)
    {
        Move(parameters.Int());
        if (parameters.Get<IShopEntity>(0) is not { } article) return;
        ID = article.ID;
        ItemShopType = article.ItemShopType;
        title?.SetText(() => article.Title.Translate());
        icon?.Picture = CatalogueLoader.LoadPicture(CatalogueLoader.ShopPictures, article.Icon);
    }

    public void Move(int index) => Transform.Offset = new((Width + Gap) * index, 0);
    public void DestroySelf() => Object.Destroy();
    public void Active(bool enable) => Object.Active = enable;
    public void ToFirst() => Transform.SiblingIndex = 0;
    public void SetCurrentBorder(bool bordered) => iconBorder?.Active = bordered;
    public void ResetNewStatus() => iconNewOpen?.Active = false;

    public void ResetIcons()
    {
        foreach (var badge in (SceneObject?[])[iconLocked, iconSelected, iconBought, iconNonMoney, iconBuy, iconBorder, buttonBuy?.Object]) badge?.Active = false;
        price?.SetText(() => "");
        price?.Color = Color.White;
    }

    public void SetShopItemStateIcon(IShopEntity entity)
    {
        ResetIcons();
        if (entity.IsNew) iconNewOpen?.Active = true;
        switch (entity.State)
        {
            case ItemShopState.Locked:
                iconLocked?.Active = true;
                level?.Text = $"{entity.Level}";
                GetPrice(entity);
                break;
            case ItemShopState.Priced: GetPrice(entity); break;
            case ItemShopState.Selected: iconSelected?.Active = true; break;
            case ItemShopState.Available:
                price?.SetText(() => "iSelect".Translate());
                iconBought?.Active = true;
                break;
        }
    }

    public void GetPrice(IShopEntity entity)
    {
        var canBuy = entity.IsBuyAvailable();
        if (buttonBuy != null)
        {
            buttonBuy.Object.Active = true;
            buttonBuy.Enabled = canBuy;
            buttonBuy.Interactable = canBuy;
        }
        (canBuy ? iconBuy : iconNonMoney)?.Active = true;
        price?.SetText(() => $"{entity.Cost} {"iui".Translate()}");
        price?.Color = canBuy ? Color.White : dearColor;
    }

    public void OnClick()
    {
        var isSecond = awaitingSecondClick != null;
        if (isSecond)
        {
            Send(Message.ItemDoubleClick);
            Log.Info($"[ItmShop] DoubleClick! + {Object.Name}", this);
        }
        awaitingSecondClick?.Stop();
        awaitingSecondClick = isSecond || !Object.Active ? null : StartRoutine(AwaitSecondClick());
        Send(Message.ItemShopClick);
    }

    public void Buy() => Send(Message.ItemShopBuy);
    public void Select() => Send(Message.ItemShopSelect);

    /// <summary>Its routine ends here, and would leave the first click standing for ever.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        awaitingSecondClick = null;
    }

    void Send(Message message) => SendToUI(message, this);

    IEnumerator<Wait> AwaitSecondClick()
    {
        yield return Wait.Seconds(doubleClickTime);
        awaitingSecondClick = null;
    }
}

/// <summary>The card of an article.</summary>
public interface IItemShop : IUIItem
{
    ItemShopType ItemShopType { get; }
    string Name { get; set; }
    bool IsScroolItem { get; set; }

    /// <summary>Leaves title and picture, and the badge of a new article.</summary>
    void ResetIcons();
    void SetShopItemStateIcon(IShopEntity entity);
    void SetCurrentBorder(bool bordered);
    void Active(bool enable);
    void ResetNewStatus();
    void ToFirst();
}
