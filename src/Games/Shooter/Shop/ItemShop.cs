namespace Vrex.UI;

/// <summary>Card of an article in the shop, with its picture, state and price. Clicks are only reported to the UI.</summary>
public class ItemShop : UIBase, IItemShop
{
    const float Gap = 12;

    public Label? title, price, level;
    public Image? icon;

    /// <summary>Badge of a locked article.</summary>
    public SceneObject? iconLocked;

    /// <summary>Badge of an equipped article.</summary>
    public SceneObject? iconSelected;

    /// <summary>Border of the card whose article is displayed.</summary>
    public SceneObject? iconBorder;

    /// <summary>Badge of a newly unlocked article.</summary>
    public SceneObject? iconNewOpen;

    /// <summary>Badge of an article that the player cannot afford or has not unlocked.</summary>
    public SceneObject? iconNonMoney;

    /// <summary>Badge of an article that the player can buy.</summary>
    public SceneObject? iconBuy;

    /// <summary>Badge of an article that is owned but not equipped.</summary>
    public SceneObject? iconBought;

    public Button? buttonBuy;

    /// <summary>Colour of a price that the player cannot pay.</summary>
    public Color dearColor = Color.White;

    public float doubleClickTime = 0.5f;

    Routine? awaitingSecondClick;

    public UIItemType ItemType => UIItemType.ItemShop;

    /// <summary>Id of the article.</summary>
    public int ID { get; set; }

    public ItemShopType ItemShopType { get; private set; }
    public string Name { get => Object.Name; set => Object.Name = value; }
    public bool IsScroolItem { get; set; }

    /// <param name="parameters">Index in the row, and the article.</param>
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

    /// <summary>Shows the article's price and whether the player can pay it.</summary>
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
        price?.SetText(() => $"{entity.Cost.valutas.FirstOrDefault()?.value.ToFormatNumberSimple()} {"iui".Translate()}");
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

    /// <summary>Forgets the first click of a double click, as the routine that waits for the second one ends here.</summary>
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

/// <summary>Card of an article in the shop.</summary>
public interface IItemShop : IUIItem
{
    ItemShopType ItemShopType { get; }
    string Name { get; set; }

    /// <summary>Whether the card is in the row of the weapons chosen in the lobby. Nothing reads this yet.</summary>
    bool IsScroolItem { get; set; }

    /// <summary>Hides all badges except that of a new article, and clears the price.</summary>
    void ResetIcons();

    /// <summary>Shows the badge and price that fit the article's state.</summary>
    void SetShopItemStateIcon(IShopEntity entity);

    /// <summary>Shows or hides the border of the selected card.</summary>
    void SetCurrentBorder(bool bordered);

    void Active(bool enable);

    /// <summary>Hides the badge of a new article.</summary>
    void ResetNewStatus();

    /// <summary>Moves the card to the front of its row.</summary>
    void ToFirst();
}
