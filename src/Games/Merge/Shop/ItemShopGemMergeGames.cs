namespace Vrex;

/// <summary>Card of a gem pack, sold for real money.</summary>
public class ItemShopGemMergeGames : UIBase, IUIItem
{
    public Label amountGemText = null!, packCostText = null!;
    public Image gemsIcon = null!;
    public Button buyPackButton = null!;

    /// <summary>Text that says how many more gems the pack holds than small packs for the same money.</summary>
    public Label salePercentText = null!;

    /// <summary>Badge with <see cref="salePercentText"/>. Hidden if the pack has no such text.</summary>
    public SceneObject salePercentIcon = null!;

    /// <summary>Text on a badge, such as "Popular".</summary>
    public Label hotIconText = null!;
    public SceneObject hotIcon = null!;

    DataPurchase purchase = null!;

    public UIItemType ItemType => UIItemType.ItemShopGem;

    /// <summary>Sets up the card. Parameter: the <see cref="DataPurchase"/> to sell.</summary>
    public void Initialize(params object?[] parameters)
    {
        purchase = parameters.Get<DataPurchase>(0)!;
        Object.Name = $"ItemShopGem[{purchase.ReferenceId}]";
        purchase.OnChangedItem += UpdateItem;
        UpdateItem();
    }

    public void DestroySelf() => Object.Destroy();

    public void UpdateItem()
    {
        if (purchase.Reference is not ReferencePurchase record) return;
        gemsIcon.Picture = Resources.Load<Picture>(record.Icon) ?? gemsIcon.Picture;
        salePercentIcon.Active = record.bonus != "";
        salePercentText.Text = record.bonus.Translate();
        hotIcon.Active = record.hot != "";
        hotIconText.Text = record.hot.Translate();
        if (record.rewards.items is [var gems, ..]) amountGemText.SetText(() => gems.amount.ToFormatNumber());
        packCostText.SetText(() => purchase.FullPrice);
    }

    protected override void Init() => pressEffect.Wire(buyPackButton,
        () => SendToUI(Message.ItemShopBuy, ReferenceType.Purchases, purchase.ReferenceId));
}
