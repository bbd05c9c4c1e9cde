namespace Vrex.FARM;

/// <summary>Content record of a plot: its position, prices and income.</summary>
public class ReferenceSlotFarm : Reference, ILoadListener
{
    const string Gold = "resources.gold", Category = "buy_plants";

    /// <summary>Centre of the plot in a wide window, relative to the centre of the garden.</summary>
    public Vector2 position;

    /// <summary>Number of the plot, from 0. Plants with the same group can grow on the plot, and the ids of the plot's bonuses end with it.</summary>
    public int group;

    /// <summary>Id of the bonus that lets the plot earn without taps. If empty, it is derived from <see cref="group"/>.</summary>
    public string automationBonusID = "";

    /// <summary>Id of the bonus on the plot's gold that is paid with gold. If empty, it is derived from <see cref="group"/>.</summary>
    public string profitsBonusID = "";

    /// <summary>Id of the bonus on the plot's gold that is paid with seeds. If empty, it is derived from <see cref="group"/>.</summary>
    public string profitsSeedsBonusID = "";

    /// <summary>Id of the bonus that makes the plot's seedlings cheaper. If empty, it is derived from <see cref="group"/>.</summary>
    public string prices20BonusID = "";

    /// <summary>Length of an interval in seconds, without bonuses.</summary>
    public double incomeInterval;

    /// <summary>Gold that each seedling earns in an interval, without bonuses.</summary>
    public double incomeValue;

    /// <summary>Price of planting the plot.</summary>
    public ReferencePriceResource startPrice = new();

    /// <summary>Price of further seedlings.</summary>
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

/// <summary>All plots, from the back of the garden to the front.</summary>
public class ReferenceSlotsFarm : ReferenceList<ReferenceSlotFarm>
{
    /// <summary>Number of plots. Not used by the game.</summary>
    public int maxSlots = 9;

    /// <summary>Ad that doubles the stored income.</summary>
    public ReferencePriceAds offLineEarningAdsPrice = new();
}
