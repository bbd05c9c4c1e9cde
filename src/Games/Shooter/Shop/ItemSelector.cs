namespace Vrex.UI;

/// <summary>The tile of one slot. It shows what is equipped there; after a click it waits for another article, and equips that.</summary>
public class ItemSelector : UIBase, IUIItem, ISubscriber
{
    public Image? itemIcon, selectionBorder;
    public Label? indexTitle, itemTitle;

    /// <summary>Shown while an earlier slot of the stack is empty.</summary>
    public SceneObject? lockElement;

    /// <summary>Shown while the slot is empty and can be filled.</summary>
    public SceneObject? emptyElement;

    /// <summary>Announces what has been equipped.</summary>
    public Message message = Message.WeaponChase;

    /// <summary>The number that slot 0 bears.</summary>
    public int firstNumber;

    ItemShopType itemType;
    WeaponSlot slot;
    bool allowEmptyElements, isStacked, isReady;
    Button? button;

    public UIItemType ItemType => UIItemType.ItemWindowSelectItem;
    public override string Description { get => "[Window Select Item] "; set { } }

    /// <summary>Its slot's index.</summary>
    public int ID { get; set; } = -1;
    public IShopEntity? CurrentEntity { get; private set; }

    public bool IsWaiting
    {
        get;
        private set
        {
            field = value;
            selectionBorder?.Object.Active = value;
        }
    }

    int EquippedId => (isStacked ? ShooterServices.Stack?.GetWeaponID(ID) : ShooterServices.Player?.GetWeaponIdInSlot(slot)) ?? EntitiesContainer.Nothing;

    /// <param name="parameters">
    /// The index, the kind of article and the slot; then whether it may be emptied, belongs to the stack, and shows its number.
    /// </param>
    public void Initialize(params object?[] parameters)
    {
        ID = parameters.Int();
        itemType = parameters.Get<ItemShopType>(0);
        slot = parameters.Get<WeaponSlot>(0);
        allowEmptyElements = parameters.Get<bool>(0);
        isStacked = parameters.Get<bool>(1);
        indexTitle?.Object.Active = parameters.Get<bool>(2);
    }

    public void DestroySelf() => Object.Destroy();
    public void CloseWindow() => Object.Active = false;

    public void Click()
    {
        GetReady();
        SendToUI(Message.SelectItem, MessageType.Request, itemType, ID, allowEmptyElements, CurrentEntity);
        IsWaiting = true;
        Log.Info($"[WindowSelectItem] Clicked slot {slot} with item {CurrentEntity?.Name}", this);
    }

    public void SetActiveElement(int entityID)
    {
        if (!isReady) Log.Error("[Window select item] It is have not entities for set active operation!", this);
        else if (Find(entityID) is { } article) Saves.Batch(() => Equip(article));
    }

    public void Reaction(Message heard, object?[] parameters)
    {
        var article = parameters.Get<IShopEntity>(0);
        switch (heard)
        {
            case Message.ItemChange: OnItemChange(article); break;
            case Message.CancelPage: IsWaiting = false; break;
            case Message.StackChange when parameters.Get<WeaponSlot>(0) == slot && parameters.Int() == ID:
                SendToUI(Message.ItemChange, Find(parameters.Get<int>(1)), ID);
                Log.Info($"[WindowSelectItem] StackChange  element in slot {parameters.Get<int>(1)} to slot  {ID}", this);
                break;
            case Message.SelectItem when parameters.Get<MessageType>(0) == MessageType.Answer && article != null && Fits(article):
                SendToUI(Message.ItemChange, article, IsWaiting || !isStacked || parameters.Get<bool>(0) ? ID : 0);
                break;
            // Its weapon may have been sold, or gone to another tile.
            case Message.EntitySell or Message.WeaponChase: FollowStack(); break;
        }
    }

    protected override void OnFirstFrame() => GetReady();

    /// <summary>A tile may be asked to wait in the frame in which its window first opens.</summary>
    void GetReady()
    {
        if (isReady) return;
        isReady = true;
        IsWaiting = false;
        button = Get<Button>();
        button?.Clicked.Add(Click);
        indexTitle?.Text = $"{firstNumber + ID}";
        SetActiveElement(EquippedId);
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        CheckSlots();
    }

    IShopEntity? Find(int id)
    {
        var article = ShooterServices.Catalogue?.GetShopEntityByID(id);
        if (article == null) Log.Error($"[Window select item] Entity with ID {id} not exist but is called!", this);
        return article;
    }

    bool Fits(IShopEntity article) => article.ItemShopType == itemType || (IsWaiting && article.ItemShopType == ItemShopType.ItemEmpty);

    /// <summary>There is enough of the empty article for every slot, whatever its state says.</summary>
    void OnItemChange(IShopEntity? article)
    {
        if (IsWaiting && article is { State: ItemShopState.Available } or { ItemShopType: ItemShopType.ItemEmpty } && Fits(article))
        {
            Log.Info($"[Window select item] Item Change to {article.Name} with ID {article.ID} slot: {ID}", this);
            SetActiveElement(article.ID);
        }
        IsWaiting = false;
        FollowStack();
    }

    void Equip(IShopEntity article)
    {
        Log.Info($"[Window select item] Selected item [{article.ID}]{article.Name} to slot {ID}", this);
        CurrentEntity?.Deselect();
        if (CurrentEntity != null && slot == WeaponSlot.Primary) SendToUI(Message.DeselectSlot, ID);
        article.Select();
        SendToUI(message, article.ID, article.ItemShopType, slot, ID);
        Draw(article);
        CheckSlots();
    }

    void FollowStack()
    {
        if (isStacked && EquippedId != CurrentEntity?.ID) Draw(Find(EquippedId));
        CheckSlots();
    }

    void Draw(IShopEntity? article)
    {
        if (article == null) return;
        CurrentEntity = article;
        itemIcon?.Picture = CatalogueLoader.LoadPicture(CatalogueLoader.ShopPictures, article.Icon);
        itemTitle?.SetText(() => article.Title.Translate());
    }

    /// <summary>The stack is filled from the front.</summary>
    void CheckSlots()
    {
        var canLock = isStacked && ID > 0;
        if (canLock) SendToUI(Message.RefreshDebug);
        var isLocked = canLock && ShooterServices.Stack?.NormaliseStack().Count < ID;
        lockElement?.Active = isLocked;
        button?.Interactable = !isLocked;
        itemIcon?.Object.Active = !isLocked;
        emptyElement?.Active = !isLocked && CurrentEntity?.ItemShopType == ItemShopType.ItemEmpty;
    }
}
