namespace Vrex;

/// <summary>Carries out purchases that the shop windows and the board request by message.</summary>
public class InGameShopMergeGames : StaticBehaviour, IInGameShop
{
    /// <summary>How many levels below the player's highest ship a bought one may be to get the offer of a free upgrade.</summary>
    const int LevelsBelowHighest = 5;

    /// <summary>Id of the sound played when a ship, an upgrade or a time warp is bought.</summary>
    public int soundUnitFastBuy = 4;

    /// <summary>Id of the sound played when a purchase for real money starts.</summary>
    public int soundBuyGems = 7;

    ReferenceSettingsLevelHelper? levels;

    public override StaticType StaticType => StaticType.InGameShop;

    /// <summary>
    /// Buys what an <see cref="Message.ItemShopBuy"/> message names. Its parameters: the id, and the type of record (a ship if there is none).
    /// For a time warp also the earnings that the player has been shown.
    /// </summary>
    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.ItemShopBuy || parameters.Get<string>(0) is not { } id || Payer is not { } payer) return;
        switch (parameters.Get<ReferenceType>(0))
        {
            case ReferenceType.None or ReferenceType.Units: BuyUnit(payer, id, fastBuy: parameters.Get<bool>(0)); break;
            case ReferenceType.Purchases: BuyPurcase(id); break;
            case ReferenceType.PermatentBonuses: BuyPermanentBonus(payer, id); break;
            case ReferenceType.TimeWarps: BuyTimeWarp(payer, id, parameters.Get<ReferencePrice>(0)); break;
        }
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        levels = new();
    }

    /// <summary>Buys a ship and puts it on a free berth.</summary>
    /// <param name="fastBuy">Whether the ship comes from the board's quick-buy button, which offers no free upgrade.</param>
    public void BuyUnit(IPayer payer, string id, bool fastBuy)
    {
        if (payer.GetDatas<DataSlots>(ReferenceType.Slots)?.GetFree() is not { } free)
        {
            Log.Error("Can't get free slot!", this);
            return;
        }
        var unit = payer.GetDatas<DataUnitsMerge>(ReferenceType.Units)?.GetItem<DataUnitMerge>(id);
        if (unit?.Buy(payer, free, fastBuy, slot => { if (!fastBuy) OfferLevelUp(payer, unit, slot); }) == true) Sounds?.Play(soundUnitFastBuy);
        else Log.Error("Can't buy unit!", this);
    }

    /// <summary>Offers to upgrade a bought ship for an ad, if it is one of the player's best. Afterwards the player returns to the current page.</summary>
    void OfferLevelUp(IPayer payer, DataUnitMerge unit, DataSlot slot)
    {
        if (unit.Reference is not { } record) return;
        var isHigh = record.Level >= levels?.CurrentSettings?.Level - LevelsBelowHighest && record.RequirementGold.Check(payer);
        var hasHigher = record.LevelUpUnit is not null;
        var hasAd = record.AdsPriceLevelUp.Check(payer, 1);
        Log.Info($"levelCheck: {isHigh}; levelUpUnit: {hasHigher}; levelUpPrice: {hasAd}", this);
        if (isHigh && hasHigher && hasAd)
            SendToUI(Message.RequestPage, Page.UnitFreeUpgrade, slot, UI?.CurrentPage);
    }

    /// <summary>Starts a purchase for real money. The store's dialog opens, and the goods follow when it has ended.</summary>
    public void BuyPurcase(string id)
    {
        (ExtensionsBase.Instance(StaticType.InAppListener) as IInAppListener)?.BuyPurchase(id);
        Sounds?.Play(soundBuyGems);
    }

    /// <summary>Buys the next grade of an upgrade that stays for good, and congratulates the player.</summary>
    public void BuyPermanentBonus(IPayer payer, string id)
    {
        var bonus = payer.GetDatas<DataPermanentBonuses>(ReferenceType.PermatentBonuses)?.GetItem<DataPermanentBonus>(id);
        if (bonus?.Buy(payer) != true)
        {
            Log.Error($"Can't buy dataPermanentBonus: {id}", this);
            return;
        }
        var grade = new ReferencePriceResource { resourceType = ReferenceType.PermatentBonuses, ResourceId = id, icon = bonus.CurrentGrade!.Icon, textRight = bonus.CurrentGrade.Description };
        EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, false, Page.Congratulation, grade);
        Sounds?.Play(soundUnitFastBuy);
    }

    /// <summary>Buys a jump in time, which pays some hours of income at once.</summary>
    /// <param name="shown">Income that the card has promised, which the player gets. Null to calculate it now.</param>
    public void BuyTimeWarp(IPayer payer, string id, ReferencePrice? shown = null)
    {
        if (payer.GetDatas<DataTimeWarps>(ReferenceType.TimeWarps)?.GetItem<DataTimeWarp>(id)?.Buy(payer, shown) == true) Sounds?.Play(soundUnitFastBuy);
        else Log.Error($"Can't buy dataTimeWarp: {id}", this);
    }
}

/// <summary>Carries out purchases that the shop windows request by message.</summary>
public interface IInGameShop : IStatic;
