namespace Vrex.CROWD;

/// <summary>Shop for skins, or for one group of effects. The selected item is shown on the leader and can be put to use or bought.</summary>
public class WindowObjectsCrowdShop : WindowCrowd
{
    public ReferenceType refType = ReferenceType.Units;
    public ObjectGroup group;

    /// <summary>Parent of the list items.</summary>
    public Transform root = null!;
    public ToggleGroup skinsToggleGroup = null!;
    public ScrollView? skinsScroller;
    public Qel.UI.DragSnapper? dragger;
    public Label? skinNameText;
    public Transform skinInformerPlacer = null!;

    /// <summary>Button that buys the item with real money.</summary>
    public Button purchaseButton = null!;

    /// <summary>Button that buys the item with coins.</summary>
    public Button purchaseButtonMoney = null!;

    /// <summary>Parent of the button for real money.</summary>
    public SceneObject unlockNowButtonPlacer = null!;

    /// <summary>Parent of the button for coins.</summary>
    public SceneObject purchaseButtonParent = null!;

    /// <summary>Parent of both purchase buttons.</summary>
    public SceneObject buttonsParent = null!;

    public Label? purchaseCost;
    public Transform priceParent = null!;
    public Button? closeButton;

    /// <summary>Id of the sound played when an item is bought.</summary>
    public int soundOnPurchase = 4;

    readonly Dictionary<DataObjectCrowd, ItemObjectCrowd> entries = [];
    ItemSkinInformer? informer;
    ItemPriceView? priceView;
    DataObjectCrowd? dataToPurchase, justBought;

    DataObjectsCrowd Objects => field ??= GetDatas<DataObjectsCrowd>(refType)!;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.ItemClick || !IsShown || parameters.Get<ReferenceType>(0) != refType) return;
        SetupCurrentPurchase(parameters.Get<DataObjectCrowd>(0));
        UpdateInfo();
    }

    /// <summary>Sorts the list. Items that the player owns come first.</summary>
    public void UpdateItemsOrders()
    {
        foreach (var (index, item) in entries.Keys.OrderBy(item => !item.Available(Payer!)).ThenBy(item => item.Reference!.Order).Index())
            entries[item].Transform.SiblingIndex = index;
    }

    public void SetupCurrentPurchase(DataObjectCrowd? item)
    {
        dataToPurchase?.OnChangedItem -= UpdateInfo;
        dataToPurchase?.DataPurchase?.OnChangedItem -= OnStoreAnswered;
        dataToPurchase = item;
        dataToPurchase?.OnChangedItem += UpdateInfo;
        dataToPurchase?.DataPurchase?.OnChangedItem += OnStoreAnswered;
    }

    public void UpdateInfo()
    {
        if (dataToPurchase is not { Reference: { } record } item) return;
        skinNameText?.Text = record.Name.Translate();
        if (informer == null) informer = UIItemType.ItemSkinInformer.Create<ItemSkinInformer>(skinInformerPlacer, item, Objects);
        else informer.UpdateItem(item);

        var isMissing = !item.Available(Payer!);
        unlockNowButtonPlacer.Active = isMissing && item.DataPurchase != null;
        purchaseButtonParent.Active = isMissing && record.CanBuy;
        buttonsParent.Active = unlockNowButtonPlacer.Active || purchaseButtonParent.Active;
        purchaseCost?.SetText(() => item.DataPurchase?.FullPrice.Translate() ?? "");
        if (purchaseButtonParent.Active) ShowPrice(record.Price);
    }

    public void OnSkinPurchase() => dataToPurchase?.DataPurchase?.Buy();

    protected override void Init()
    {
        OnPress(purchaseButton, OnSkinPurchase);
        OnPress(closeButton, () => Close(-1));
        purchaseButtonMoney.Clicked.Add(OnPurchaseMoneyClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (entries.Count == 0) MakeEntries();
        UpdateItemsOrders();
        if ((justBought ?? Objects.GetCurrent(group)) is { } picked) entries[picked].Select(forEnter: true);
        justBought = null;
    }

    protected override void Unsubscribe() => SetupCurrentPurchase(null);

    void MakeEntries()
    {
        foreach (var item in Objects.GetItems(group)) entries[item] = UIItemType.ItemObject.Create<ItemObjectCrowd>(root, item, skinsToggleGroup)!;
        dragger?.ItemCount = entries.Count;
    }

    void ShowPrice(IPrice price)
    {
        purchaseButtonMoney.Interactable = price.Check(Payer!, 1);
        if (priceView == null) priceView = UIItemType.ItemPriceView.Create<ItemPriceView>(priceParent, price);
        else priceView.UpdateItem(price);
    }

    void OnPurchaseMoneyClick()
    {
        if (dataToPurchase?.Buy(Payer!) != true) return;
        Sounds?.Play(soundOnPurchase);
        Celebrate(dataToPurchase);
        Profile?.SaveImmediate();
    }

    void OnStoreAnswered()
    {
        UpdateInfo();
        UpdateItemsOrders();
        if (dataToPurchase is { IsAnnounced: false } item && item.Available(Payer!)) Celebrate(item);
    }

    /// <summary>Announces a purchase. The item is remembered, so that the shop selects it when it opens again.</summary>
    void Celebrate(DataObjectCrowd item)
    {
        justBought = item;
        UnlockNotifier.Announce(item);
    }
}
