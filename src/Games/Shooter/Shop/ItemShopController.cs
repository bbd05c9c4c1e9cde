using Vrex.UI;

namespace Vrex;

/// <summary>Buys, sells, equips and unlocks articles, and reports the changes to the tiles and the weapon stack.</summary>
public class ItemShopController : StaticBehaviour, IItemShopController
{
    readonly HashSet<IShopEntity> congratulatedOn = [];

    public override StaticType StaticType => StaticType.ItemShopController;
    public IShopEntity? DetailedEntity { get; set; }
    public List<IShopEntity> ShopEntities { get; set; } = [];

    /// <summary>Carries out an operation on an article. All resulting changes are saved together.</summary>
    /// <returns>Always false. The article's state shows whether the operation succeeded.</returns>
    public bool ItemOperation(IShopEntity? entity, ItemOperationType operation)
    {
        if (entity == null) Log.Info("[ItemShopController] item is empty for Buy process!", this);
        else Saves.Batch(() =>
        {
            if (ShopEntities.Exists(article => article.ID == entity.ID)) CarryOut(DetailedEntity = entity, operation);
            ReselectEntities(entity.Slot);
            Event(Message.RefreshShopItemStats, MessageType.Answer);
        });
        return false;
    }

    public void ReselectEntities(WeaponSlot slot)
    {
        foreach (var article in ShopEntities)
        {
            if (ShooterServices.Stack?.GetSlotID(article.ID) >= 0) article.Select();
            else if (slot == WeaponSlot.Primary || ShooterServices.Player?.ItemUsed(article.ID) != true) article.Deselect();
        }
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.EntitiesInited: Offer(parameters.Get<List<IShopEntity>>(0)); break;
            case Message.AddToStackNew when !parameters.Get<bool>(0) && DetailedEntity is { IsOwned: true } article: HandToStack(article); break;
            case Message.ItemShopOperation when parameters.Get<bool>(0) && parameters.Get<bool>(1):
                ItemOperation(parameters.Get<IShopEntity>(0), parameters.Get<ItemOperationType>(0));
                break;
            case Message.RefreshShopItemStats when parameters.Get<MessageType>(0) == MessageType.Request: UnlockByRank(); break;
        }
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        if (UI is { } hub) AddSubscriber(hub);
    }

    void Offer(List<IShopEntity>? articles)
    {
        if (articles is not [var first, ..])
        {
            Log.Info("[ItemShopController] no Items come to shop window!", this);
            return;
        }
        ShopEntities = articles;
        DetailedEntity = first;
        Log.Info($"[ItemShopController] Entities inited! Count {articles.Count}", this);
    }

    void CarryOut(IShopEntity article, ItemOperationType operation)
    {
        switch (operation)
        {
            case ItemOperationType.Buy:
                article.Buy();
                Event(Message.SelectItem, MessageType.Answer, article, true);
                break;
            case ItemOperationType.Sell:
                article.Sell();
                // An article that could not be sold keeps its slot.
                if (!article.IsOwned) Event(Message.EntitySell, article.ID);
                break;
            case ItemOperationType.Set:
                Log.Info($"Entity '{article.Name}' select!", this);
                article.Select();
                break;
            case ItemOperationType.Unlock: article.Unlock(); break;
        }
    }

    /// <summary>Adds a weapon to the stack. A full stack drops its first weapon, which then is no longer equipped.</summary>
    void HandToStack(IShopEntity article) => Saves.Batch(() =>
    {
        Event(Message.AddToStackNew, article.ID, article.ItemShopType, true);
        ReselectEntities(article.Slot);
    });

    /// <summary>Unlocks the articles of the player's rank, and congratulates him once. An article stays new until he has looked at it.</summary>
    void UnlockByRank()
    {
        Saves.Batch(() => ShopEntities.ForEach(article => article.SetEntityStatus()));
        var told = congratulatedOn.Count;
        congratulatedOn.UnionWith(ShopEntities.Where(article => article.IsNew));
        if (congratulatedOn.Count > told)
            Event(Message.Warning, new WarningMsg("iComgratulates".Translate(), "iCongratulateMessage".Translate(), "Congratulates"));
    }
}

/// <summary>Carries out operations on the shop's articles.</summary>
public interface IItemShopController : IStatic
{
    /// <summary>Article that was last shown or operated on.</summary>
    IShopEntity? DetailedEntity { get; set; }

    /// <summary>Articles on offer.</summary>
    List<IShopEntity> ShopEntities { get; set; }

    /// <summary>Corrects which articles count as equipped after a change in this slot.</summary>
    void ReselectEntities(WeaponSlot slot);
}

/// <summary>Operation on an article. <c>Set</c> equips it.</summary>
public enum ItemOperationType { Buy = 0, Sell = 1, Set = 2, Unlock = 3 }
