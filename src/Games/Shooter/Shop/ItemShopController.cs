using Vrex.UI;

namespace Vrex;

/// <summary>Buys, sells, equips and unlocks articles, and tells tiles and stack what has changed.</summary>
public class ItemShopController : StaticBehaviour, IItemShopController
{
    readonly HashSet<IShopEntity> congratulatedOn = [];

    public override StaticType StaticType => StaticType.ItemShopController;
    public IShopEntity? DetailedEntity { get; set; }
    public List<IShopEntity> ShopEntities { get; set; } = [];

    /// <summary>All that follows from it, in the stack too, is one write.</summary>
    /// <returns>Always false: what came of it is the article's state.</returns>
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
                // What could not be sold keeps its slot.
                if (!article.IsOwned) Event(Message.EntitySell, article.ID);
                break;
            case ItemOperationType.Set:
                Log.Info($"Entity '{article.Name}' select!", this);
                article.Select();
                break;
            case ItemOperationType.Unlock: article.Unlock(); break;
        }
    }

    /// <summary>A full stack lets go of its first weapon, which is no longer equipped then.</summary>
    void HandToStack(IShopEntity article) => Saves.Batch(() =>
    {
        Event(Message.AddToStackNew, article.ID, article.ItemShopType, true);
        ReselectEntities(article.Slot);
    });

    /// <summary>An article stays new until the player has looked at it, but he is told only once.</summary>
    void UnlockByRank()
    {
        Saves.Batch(() => ShopEntities.ForEach(article => article.SetEntityStatus()));
        var told = congratulatedOn.Count;
        congratulatedOn.UnionWith(ShopEntities.Where(article => article.IsNew));
        if (congratulatedOn.Count > told)
            Event(Message.Warning, new WarningMsg("iComgratulates".Translate(), "iCongratulateMessage".Translate(), "Congratulates"));
    }
}

/// <summary>Carries out what is done to the shop's articles.</summary>
public interface IItemShopController : IStatic
{
    /// <summary>The one that was last shown or operated on.</summary>
    IShopEntity? DetailedEntity { get; set; }

    /// <summary>Those on offer.</summary>
    List<IShopEntity> ShopEntities { get; set; }

    /// <summary>Leaves equipped what is in use, and nothing else, after a change in that slot.</summary>
    void ReselectEntities(WeaponSlot slot);
}

/// <summary>What can be done to an article. To set it is to equip it.</summary>
public enum ItemOperationType { Buy = 0, Sell = 1, Set = 2, Unlock = 3 }
