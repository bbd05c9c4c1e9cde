namespace Vrex;

/// <summary>A product sold for real money. Its id is that under which the store knows it.</summary>
public class ReferencePurchase : Reference
{
    /// <summary>A text that the shop shows with the product.</summary>
    [Saved] public string bonus = "";
    [Saved] public string hot = "";

    /// <summary>What one purchase gives.</summary>
    [Saved] public ReferenceRewardsUniversal rewards = new();

    /// <summary>More room on the merge board, where these have an id.</summary>
    public ReferenceRewardSlot rewardSlot = new();
    public ReferenceRewardSpawn rewardSpawn = new();

    /// <summary>The price shown as long as the store has named none.</summary>
    [Saved] public float baseCost = 0.99f;
    public BonusPlace place;

    /// <summary>What the shop shows as lasting gifts. Buying gives them through <see cref="settings"/>.</summary>
    public ReferenceRewardsUniversal permanentBonuses = new();

    /// <summary>What the product adds to the player's characteristics while it is owned.</summary>
    public Settings settings = new();

    /// <summary>The key of the text in which {0} is the store's price.</summary>
    public string costLabel = "{0}";

    /// <summary>How long the product is on sale.</summary>
    public RequirementTimeResource saleRequirement = new();

    /// <summary>The time from one gift to the next, for products that keep giving. It begins with each purchase.</summary>
    public RequirementTimeResource periodicRequirement = new();
    public ProductType productType;

    /// <summary>Whoever owns it sees no ads that they have not asked for, and is offered no other product for that.</summary>
    public bool endsAds;

    public ReferencePurchase() => type = ReferenceType.Purchases;

    /// <summary>Gives what was paid for.</summary>
    public void Final(IPayer payer)
    {
        rewards.Pay(payer);
        foreach (var reward in BoardRewards) reward.Pay(payer, null, 1);
    }

    /// <summary>Takes back, after a refund, what can be taken back.</summary>
    public void Return(IPayer payer)
    {
        foreach (var reward in BoardRewards) reward.Return(payer);
    }

    IEnumerable<ReferencePrice> BoardRewards => new ReferencePrice[] { rewardSlot, rewardSpawn }.Where(reward => reward.Id != "");
}

/// <summary>All products that the game sells for real money.</summary>
public class ReferencePurchases : ReferenceList<ReferencePurchase>;

/// <summary>How often a product can be bought: again and again, or once.</summary>
public enum ProductType { Consumable = 0, NonConsumable = 1, Subscription = 2 }
