namespace Vrex.UI;

/// <summary>
/// The weapon shop. Shows one weapon large, and asks before buying or selling. A chosen weapon goes to the tile that waits for
/// one, or else to the first free slot of the stack.
/// </summary>
public class WindowWeaponShop : Window
{
    /// <summary>Parent of the weapons' cards.</summary>
    public Transform row = null!;

    /// <summary>Tiles of the weapon stack.</summary>
    public WindowGuns guns = null!;

    public WindowApplyOperation dialog = null!;
    public PanelWeaponDetails details = null!;

    /// <summary>Template of the large weapon display, created while the window is open.</summary>
    public Template? showcase;

    /// <summary>Id of the sound played when a weapon is equipped; -1 for none.</summary>
    public int soundEquip = -1;

    readonly List<IItemShop> cards = [];
    List<IShopEntity> articles = [];
    IShopEntity? shown, wanted;
    Showcase? stand;

    ItemSelector? WaitingTile => guns.Tiles.Find(tile => tile.IsWaiting);

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        var kind = parameters.Get<MessageType>(0);
        var clicked = parameters.Get<IItemShop>(0) is { } card ? ArticleOf(card) : null;
        switch (message)
        {
            case Message.EntitiesInited when parameters.Get<List<IShopEntity>>(0) is { } offered: Stock(offered); break;
            case Message.SelectItem when kind == MessageType.Request: OnTileAsks(parameters.Int(), parameters.Get<IShopEntity>(0)); break;
            case Message.ItemShopClick when clicked != null: Present(clicked); break;
            case Message.ItemShopBuy or Message.ItemShopSelect or Message.ItemDoubleClick when clicked != null: Choose(clicked); break;
            case Message.RefreshShopItemStats when kind == MessageType.Answer: AfterOperation(); break;
            case Message.UpdateProfileInfo: Redraw(); break;
        }
    }

    /// <summary>Asks whether to sell the displayed weapon.</summary>
    public void Sell()
    {
        if (shown is { IsOwned: true }) Ask(ItemOperationType.Sell, shown, shown.SalePrice);
    }

    /// <summary>Removes the displayed weapon from the stack.</summary>
    public void PutAway() => Saves.Batch(() =>
    {
        if (guns.Tiles.Find(tile => tile.CurrentEntity == shown) is not { } holder) return;
        holder.Click();
        Event(Message.SelectItem, MessageType.Answer, ShooterServices.Catalogue?.GetShopEntityByID(EntitiesContainer.Nothing));
        CloseGap();
        Redraw();
    });

    /// <summary>Closes the window, or only the open question if there is one.</summary>
    public override void Close(float timeout)
    {
        if (dialog.Object.Active) Event(Message.ItemShopOperationCancel);
        else base.Close(timeout);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        stand = showcase?.Create().Get<Showcase>();
        if ((articles.Find(article => article.IsNew) ?? shown ?? articles.FirstOrDefault()) is { } first) Display(first);
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        EndWaiting();
    }

    protected override void Unsubscribe() => stand.AliveOrNull()?.Object.Destroy();

    IShopEntity? ArticleOf(IItemShop card) => articles.Find(article => article.ID == card.ID);

    void Stock(List<IShopEntity> offered)
    {
        articles = offered.FindAll(article => article.ItemShopType == ItemShopType.ItemPrimary);
        cards.ReplaceItems(articles.Select((article, place) => UIItemType.ItemShop.Create<IItemShop>(row, place, article)));
    }

    /// <summary>
    /// Handles a request for an article. While the shop is closed, the request comes from the button beside the soldier's
    /// weapon: it opens the shop and clicks the tile.
    /// </summary>
    void OnTileAsks(int slot, IShopEntity? held)
    {
        if (!IsShown)
        {
            Event(Message.ToShop);
            guns.Tiles.ElementAtOrDefault(slot)?.Click();
            return;
        }
        EndWaiting();
        if (held != null && articles.Contains(held)) Display(held);
    }

    /// <summary>Makes all tiles stop waiting. They do so at any change, even one without an article.</summary>
    void EndWaiting()
    {
        if (WaitingTile != null) Event(Message.ItemChange);
    }

    void Choose(IShopEntity article)
    {
        Present(article);
        if (article.IsBuyAvailable()) Ask(ItemOperationType.Buy, wanted = article, article.Cost);
        else if (article.State == ItemShopState.Available) Equip(article);
    }

    void Ask(ItemOperationType operation, IShopEntity article, int credits) =>
        Event(Message.ItemShopOperation, false, article.Title.Translate(), $"shop_ask{operation}".Translate(credits), operation, article);

    /// <summary>Equips a purchased weapon for which no tile waited, and updates the window.</summary>
    void AfterOperation()
    {
        if (wanted is { State: ItemShopState.Available }) Equip(wanted);
        wanted = null;
        CloseGap();
        Redraw();
    }

    /// <summary>Moves weapons up to fill empty slots, since weapons behind a gap are not taken into battle.</summary>
    void CloseGap()
    {
        if (ShooterServices.Stack is not StackController stack) return;
        var weapons = stack.GetWeaponIDList().FindAll(id => id != EntitiesContainer.Nothing);
        if (weapons.Count == stack.NormaliseStack().Count) return;
        for (var slot = 0; slot < weapons.Count; slot++) stack.AddToStack(weapons[slot], slot);
        Event(Message.ItemChange);
    }

    void Equip(IShopEntity article)
    {
        ShooterServices.Shop?.DetailedEntity = article;
        if (WaitingTile != null) Event(Message.SelectItem, MessageType.Answer, article);
        else Event(Message.AddToStackNew);
        if (soundEquip >= 0) Sounds?.Play(soundEquip);
        Redraw();
    }

    /// <summary>Shows an article large. It no longer counts as new.</summary>
    void Present(IShopEntity article)
    {
        article.IsNew = false;
        Display(article);
    }

    void Display(IShopEntity article)
    {
        shown = article;
        stand.AliveOrNull()?.Show(article);
        Redraw();
    }

    void Redraw()
    {
        foreach (var card in cards)
        {
            card.ResetNewStatus();
            card.SetShopItemStateIcon(ArticleOf(card)!);
            card.SetCurrentBorder(card.ID == shown?.ID);
        }
        if (shown != null) details.Show(shown);
    }
}
