namespace Vrex;

/// <summary>Product sold for real money. Its id is also its id in the store.</summary>
public class ReferencePurchase : Reference
{
    /// <summary>Text key of an additional text on the product's card, such as the saving in a sale; empty for none.</summary>
    [Saved] public string bonus = "";

    /// <summary>Text key of a highlighted label on the product's card; empty for none.</summary>
    [Saved] public string hot = "";

    /// <summary>Rewards for each purchase.</summary>
    [Saved] public ReferenceRewardsUniversal rewards = new();

    /// <summary>Additional cells on the merge board, given with each purchase. Ignored if it has no id.</summary>
    public ReferenceRewardSlot rewardSlot = new();

    /// <summary>Additional places for units on the lanes, given with each purchase. Ignored if it has no id.</summary>
    public ReferenceRewardSpawn rewardSpawn = new();

    /// <summary>Price shown until the store reports the real one.</summary>
    [Saved] public float baseCost = 0.99f;

    /// <summary>Section of the shop that offers the product.</summary>
    public BonusPlace place;

    /// <summary>Lasting benefits that the shop lists. They are only for display: <see cref="settings"/> contains the real effect.</summary>
    public ReferenceRewardsUniversal permanentBonuses = new();

    /// <summary>Values added to the player's characteristics while the product is owned.</summary>
    public Settings settings = new();

    /// <summary>Text key for the price. {0} is replaced by the price in the store.</summary>
    public string costLabel = "{0}";

    /// <summary>Time for which the product is on sale.</summary>
    public RequirementTimeResource saleRequirement = new();

    /// <summary>Time between two gifts, for products that give repeatedly. It restarts with each purchase.</summary>
    public RequirementTimeResource periodicRequirement = new();
    public ProductType productType;

    /// <summary>Whether owning the product removes ads, except those that the player chooses to watch.</summary>
    public bool endsAds;

    public ReferencePurchase() => type = ReferenceType.Purchases;

    /// <summary>Gives everything that one purchase includes.</summary>
    public void Final(IPayer payer)
    {
        rewards.Pay(payer);
        foreach (var reward in BoardRewards) reward.Pay(payer, null, 1);
    }

    /// <summary>Takes back cells and lane places after a refund. All other rewards stay with the player.</summary>
    public void Return(IPayer payer)
    {
        foreach (var reward in BoardRewards) reward.Return(payer);
    }

    IEnumerable<ReferencePrice> BoardRewards => new ReferencePrice[] { rewardSlot, rewardSpawn }.Where(reward => reward.Id != "");
}

/// <summary>All products that a game sells for real money.</summary>
public class ReferencePurchases : ReferenceList<ReferencePurchase>;

/// <summary>How often a product can be bought: repeatedly, once, or as a subscription.</summary>
public enum ProductType { Consumable = 0, NonConsumable = 1, Subscription = 2 }
