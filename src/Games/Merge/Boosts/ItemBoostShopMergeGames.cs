namespace Vrex;

/// <summary>Shop card of one grade of a lasting upgrade.</summary>
public class ItemBoostShopMergeGames : UIBase, IUIItem
{
    public Label nameText = null!, descriptionText = null!;
    public Image icon = null!;
    public Transform pricePlacer = null!;
    public Button buyButton = null!;

    ReferenceBonusGrade? grade;
    IPayer? payer;
    IUIItem? priceView;

    public UIItemType ItemType => UIItemType.ItemBoostShop;

    /// <summary>Sets up the card. Parameters: the grade, and the player who pays.</summary>
    public void Initialize(params object?[] parameters)
    {
        grade = parameters.Get<ReferenceBonusGrade>(0);
        payer = parameters.Get<IPayer>(0);
        UpdateItem();
    }

    public void DestroySelf() => Object.Destroy();

    public void UpdateItem()
    {
        if (grade == null || payer == null) return;
        nameText.SetText(() => grade.price.TextLeft.Translate());
        descriptionText.SetText(() => grade.Description.Translate());
        icon.Picture = Resources.Load<Picture>(grade.Icon) ?? icon.Picture;
        ShowPrice(grade.price, payer);
    }

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(buyButton, Buy);
    }

    void ShowPrice(ReferencePrice price, IPayer player)
    {
        var hasPrice = price.ResourceId != "";
        priceView?.DestroySelf();
        priceView = hasPrice ? UIItemType.ItemPriceView.Create(pricePlacer, price, player) : null;
        buyButton.Object.Active = hasPrice;
        buyButton.Interactable = hasPrice && price.Check(player, 1);
    }

    void Buy()
    {
        SendToUI(Message.ItemShopBuy, ReferenceType.PermatentBonuses, grade?.Id);
        UpdateItem();
    }
}
