namespace Vrex.UI;

/// <summary>Tile of an equipment slot. Shows the equipped article. After a click it waits until the player chooses another article, and equips that.</summary>
public class ItemSelector : UIBase, IUIItem, ISubscriber
{
    public Image? itemIcon, selectionBorder;
    public Label? indexTitle, itemTitle;

    /// <summary>Shown while the slot is locked because an earlier slot of the stack is empty.</summary>
    public SceneObject? lockElement;

    /// <summary>Shown while the slot is empty and not locked.</summary>
    public SceneObject? emptyElement;

    /// <summary>Message that announces a newly equipped article.</summary>
    public Message message = Message.WeaponChase;

    /// <summary>Number shown on the tile of slot 0. Later tiles count up from there.</summary>
    public int firstNumber;

    ItemShopType itemType;
    WeaponSlot slot;
    bool allowEmptyElements, isStacked, isReady;
    Button? button;

    public UIItemType ItemType => UIItemType.ItemWindowSelectItem;
    public override string Description { get => "[Window Select Item] "; set { } }

    /// <summary>Index of the slot.</summary>
    public int ID { get; set; } = -1;

    /// <summary>The article that the slot contains.</summary>
    public IShopEntity? CurrentEntity { get; private set; }

    /// <summary>Whether the tile waits for the player to choose an article.</summary>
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
    /// Index, type of the articles, and slot. Then whether the slot may be emptied, whether it belongs to the stack, and
    /// whether the tile shows its number.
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

    /// <summary>Equips the article with this id.</summary>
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
            // The tile's weapon may have been sold, or moved to another tile.
            case Message.EntitySell or Message.WeaponChase: FollowStack(); break;
        }
    }

    protected override void OnFirstFrame() => GetReady();

    /// <summary>Prepares the tile once. Also called by a click, which may come before the tile's first frame.</summary>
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

    /// <summary>Equips the chosen article if the tile waits for one. The article for an empty slot can be used in every slot, whatever its state.</summary>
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

    /// <summary>Updates the lock. The slots of the stack must be filled in order.</summary>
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
