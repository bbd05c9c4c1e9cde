using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>Any offer of the farm in a common form, so that all windows can show and buy it in the same way.</summary>
public class ShopItemData : IShopItemData
{
    const string Gold = "resources.gold", Seeds = "resources.seeds", Gems = "resources.gems", Money = "resources.money";

    bool enoughMoneyPrevious;

    public ShopItemData(DataBonusFarm bonus, ReferenceBonusGrade grade) : this(bonus, grade.price, $"{bonus.ReferenceId}_{grade.id}")
    {
        Grade = grade;
        Plant = bonus.Plot?.DataPlant;
    }

    public ShopItemData(DataAction action) : this(action, ((ReferenceAction)action.Reference!).price, "action_" + action.ReferenceId) { }
    public ShopItemData(DataTimeWarp timeWarp) : this(timeWarp, timeWarp.Reference!.price, "timeWarp_" + timeWarp.ReferenceId) { }

    public ShopItemData(DataPurchase purchase)
        : this(purchase, new() { ResourceId = Money, amount = ((ReferencePurchase)purchase.Reference!).baseCost }, "purchase_" + purchase.ReferenceId) { }

    ShopItemData(Data data, ReferencePriceResource price, string id)
    {
        Data = data;
        Price = price;
        ID = id;
        if (!IsPurchase) Resource = GetData<DataResource>(ReferenceType.Resources, price.ResourceId);
        enoughMoneyPrevious = EnoughMoney;
    }

    public Data Data { get; }
    public ReferenceBonusGrade? Grade { get; }
    public DataPlant? Plant { get; }
    public ReferencePriceResource Price { get; }
    public DataResource? Resource { get; }
    public string ID { get; }

    public DataBonusFarm? Bonus => Data as DataBonusFarm;
    public DataAction? Action => Data as DataAction;
    public DataTimeWarp? TimeWarp => Data as DataTimeWarp;
    public DataPurchase? Purchase => Data as DataPurchase;
    public bool IsBonus => Data is DataBonusFarm;
    public bool IsAction => Data is DataAction;
    public bool IsTimeWarp => Data is DataTimeWarp;
    public bool IsPurchase => Data is DataPurchase;

    public string ResourceID => Price.ResourceId;
    public string Name => Record.name;
    public string Icon => Record.icon == "" && Plant is not null ? Plant.Reference.icon : Record.icon;
    public bool EnoughMoney => (Resource is null || Price.amount <= Resource.Value) && Obstacle is null;

    public string? Obstacle => (Data as IAvailabilityCheck)?.UnavailableReason(MonoBehaviourBase.Payer!);

    public bool JustGotMoney
    {
        get
        {
            var before = enoughMoneyPrevious;
            enoughMoneyPrevious = EnoughMoney;
            return enoughMoneyPrevious && !before;
        }
    }

    Reference Record => (Reference)Data.Reference!;

    /// <summary>Whether this grade is the next one to buy. Later grades must wait, and earlier ones are already owned.</summary>
    bool IsNext => Grade is null || Grade.level == Bonus!.Grade + 1;

    /// <summary>Buys the offer, if it is the next grade and the player can pay. A price in gems opens a page for confirmation first.</summary>
    /// <returns>Whether the offer was bought at once. False for products of the store, which are delivered later.</returns>
    public bool Buy(IPayer payer, bool confirmed)
    {
        if (!IsNext || !EnoughMoney) return false;
        if (!confirmed && ResourceID == Gems) SendToUI(Message.RequestPage, Page.PurchaseConfirm, Page.Shop, this);
        else if (IsPurchase) Purchase!.Buy();
        else if (Bonus?.Buy(payer) ?? Action?.Buy(payer) ?? TimeWarp!.Buy(payer))
        {
            Conclude();
            return true;
        }
        return false;
    }

    /// <summary>Shows a notice and counts the purchase for quests.</summary>
    void Conclude()
    {
        SendToUI(Message.NewPopup, IsTimeWarp ? [PopupType.TimeWarp] : [PopupType.Purchase, ResourceID]);
        if (ResourceID == Gold) DataFarm.Current.Resource("resources.shopGold").Increment(1);
        if (ResourceID == Seeds) DataFarm.Current.Resource("resources.shopSeeds").Increment(1);
    }
}

/// <summary>An offer of the farm: a grade of a bonus, an action, a jump in time or a product of the store.</summary>
public interface IShopItemData
{
    /// <summary>The bonus on sale, or null for other offers.</summary>
    DataBonusFarm? Bonus { get; }

    /// <summary>The grade of the bonus on sale, or null for other offers.</summary>
    ReferenceBonusGrade? Grade { get; }

    /// <summary>The action on sale, or null for other offers.</summary>
    DataAction? Action { get; }

    /// <summary>Saved data of whatever is on sale.</summary>
    Data Data { get; }

    /// <summary>The jump in time on sale, or null for other offers.</summary>
    DataTimeWarp? TimeWarp { get; }

    /// <summary>Resource that pays for the offer, or null for a product of the store.</summary>
    DataResource? Resource { get; }

    /// <summary>Plant on the plot to which the bonus belongs, or null.</summary>
    DataPlant? Plant { get; }

    /// <summary>The store product on sale, or null for other offers.</summary>
    DataPurchase? Purchase { get; }
    /// <summary>Id of the resource that pays for the offer. For a product of the store it is "resources.money".</summary>
    string ResourceID { get; }

    /// <summary>Key of the texts. Replacing "name" in it with "title" or "text" gives the keys of title and description.</summary>
    string Name { get; }
    ReferencePriceResource Price { get; }

    /// <summary>Identifies what is on sale. Two offers of the same thing have the same id.</summary>
    string ID { get; }

    /// <summary>Whether the player can pay for the offer and it would have an effect.</summary>
    bool EnoughMoney { get; }

    /// <summary>Key of the reason why the offer would have no effect now, or null if it would have one.</summary>
    string? Obstacle { get; }

    /// <summary>Whether the offer has become affordable since the last read of this property.</summary>
    bool JustGotMoney { get; }
    bool IsBonus { get; }
    bool IsAction { get; }
    bool IsTimeWarp { get; }
    bool IsPurchase { get; }
    string Icon { get; }

    /// <summary>Buys the offer. A store product starts the store's dialog.</summary>
    /// <param name="payer">The player who pays.</param>
    /// <param name="confirmed">Whether the player has confirmed the purchase. If not, a price in gems only opens the question.</param>
    /// <returns>Whether the offer was paid for and delivered at once.</returns>
    bool Buy(IPayer payer, bool confirmed);
}
