using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>Anything that the farm sells, in the one shape in which its windows show and buy it.</summary>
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

    /// <summary>A later grade waits for the one before, and one that has been bought is not bought again.</summary>
    bool IsNext => Grade is null || Grade.level == Bonus!.Grade + 1;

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

    void Conclude()
    {
        SendToUI(Message.NewPopup, IsTimeWarp ? [PopupType.TimeWarp] : [PopupType.Purchase, ResourceID]);
        if (ResourceID == Gold) DataFarm.Current.Resource("resources.shopGold").Increment(1);
        if (ResourceID == Seeds) DataFarm.Current.Resource("resources.shopSeeds").Increment(1);
    }
}

/// <summary>An offer of the farm: a grade of a bonus, an action, a time warp or a product of the store.</summary>
public interface IShopItemData
{
    DataBonusFarm? Bonus { get; }
    ReferenceBonusGrade? Grade { get; }
    DataAction? Action { get; }
    Data Data { get; }
    DataTimeWarp? TimeWarp { get; }

    /// <summary>What it is paid with; none for a product of the store.</summary>
    DataResource? Resource { get; }

    /// <summary>What grows on the plot to which its bonus belongs.</summary>
    DataPlant? Plant { get; }
    DataPurchase? Purchase { get; }
    string ResourceID { get; }

    /// <summary>A key in which "name" stands for "title" or for "text".</summary>
    string Name { get; }
    ReferencePriceResource Price { get; }

    /// <summary>The same for two offers of the same thing.</summary>
    string ID { get; }

    /// <summary>Whether it can be paid, and would give something for it.</summary>
    bool EnoughMoney { get; }

    /// <summary>The key of the reason why it would give nothing now; none if it would give something.</summary>
    string? Obstacle { get; }

    /// <summary>Whether it has become affordable since this was last asked.</summary>
    bool JustGotMoney { get; }
    bool IsBonus { get; }
    bool IsAction { get; }
    bool IsTimeWarp { get; }
    bool IsPurchase { get; }
    string Icon { get; }

    /// <summary>Buys it. Unless confirmed, a price in gems only opens the question; a product is left to the store.</summary>
    /// <returns>Whether it has been paid and given by now.</returns>
    bool Buy(IPayer payer, bool confirmed);
}
