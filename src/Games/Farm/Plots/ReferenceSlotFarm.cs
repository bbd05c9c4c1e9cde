namespace Vrex.FARM;

/// <summary>A plot of the garden: where it lies, what its seeds cost and what they earn.</summary>
public class ReferenceSlotFarm : Reference, ILoadListener
{
    const string Gold = "resources.gold", Category = "buy_plants";

    /// <summary>Its middle, from that of the garden.</summary>
    public Vector2 position;

    /// <summary>Picks the plants that grow here, and numbers the plot's bonuses.</summary>
    public int group;

    /// <summary>The bonuses of the plot, which begin anew with each season. Those left out are named after the group.</summary>
    public string automationBonusID = "", profitsBonusID = "", profitsSeedsBonusID = "", prices20BonusID = "";

    /// <summary>The seconds of one interval, and the gold that each seed earns in it.</summary>
    public double incomeInterval, incomeValue;

    /// <summary>The price of planting, and that of further seeds.</summary>
    public ReferencePriceResource startPrice = new();
    [Saved] public ReferencePriceGeometryProgression price = new();

    public ReferenceSlotFarm() => type = ReferenceType.Slots;

    public void OnLoaded()
    {
        if (automationBonusID == "") automationBonusID = $"pBonus.automation.{group}";
        if (profitsBonusID == "") profitsBonusID = $"pBonus.slot.profits.{group}";
        if (profitsSeedsBonusID == "") profitsSeedsBonusID = $"pBonus.slot.profits.seeds.{group}";
        if (prices20BonusID == "") prices20BonusID = $"pBonus.slot.discount.{group}";
        startPrice.id = id + ".startPrice";
        startPrice.ResourceId = Gold;
        startPrice.category = Category;
        price.id = id + ".price";
        price.ResourceId = Gold;
        price.category = Category;
        price.discountId = prices20BonusID;
        (price.dependenceReferenceType, price.dependenceReferenceId) = (ReferenceType.Slots, id);
    }
}

/// <summary>All plots, from the back of the garden to its front.</summary>
public class ReferenceSlotsFarm : ReferenceList<ReferenceSlotFarm>
{
    public int maxSlots = 9;

    /// <summary>The ad that doubles the stored income.</summary>
    public ReferencePriceAds offLineEarningAdsPrice = new();
}
