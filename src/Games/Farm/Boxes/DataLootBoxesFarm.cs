using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>Loot boxes with pieces of plant cards: the player's stock of common boxes, and the offers for more.</summary>
public class DataLootBoxesFarm : DataLootBoxes
{
    /// <summary>Id of the common box.</summary>
    public const string Common = "lootBox.common";

    /// <summary>Id of the golden box.</summary>
    public const string Golden = "lootBox.golden";

    /// <summary>Id of the offer to open a box from the player's stock.</summary>
    public const string FreeOffer = "actions.lootBox.free";

    /// <summary>Id of the offer to buy and open a common box for gold.</summary>
    public const string SingleOffer = "actions.lootBox.single";

    /// <summary>Id of the offer to buy several common boxes for the player's stock.</summary>
    public const string PackOffer = "actions.lootBox.common";

    /// <summary>Id of the offer to buy and open a golden box.</summary>
    public const string GoldenOffer = "actions.lootBox.golden";

    /// <summary>Factor by which each box paid with gold raises the price of the next one.</summary>
    const double PriceGrowth = 3;

    public new ReferenceLootBoxesFarm Reference => (ReferenceLootBoxesFarm)base.Reference!;

    /// <summary>Number of common boxes in the player's stock.</summary>
    [Saved] public long Owned { get; private set; }

    /// <summary>Number of boxes paid with gold so far, in all seasons.</summary>
    [Saved] public long Bought { get; private set; }

    /// <summary>Gold that the next box costs.</summary>
    public double CurrentPrice => Reference.startPrice * Math.Pow(PriceGrowth, Bought);

    /// <summary>Counter of all boxes that the player has ever got.</summary>
    public DataResource RBoxes => field ??= DataFarm.Current.Resource("resources.boxes");

    /// <summary>Ids of the plants whose cards are complete.</summary>
    public string[] Complete => [.. DataFarm.Current.Plants.Cards.Where(card => card.MaxLevel).Select(card => card.ReferenceId)];

    /// <summary>Whether a type of box can hold a piece that the player still needs.</summary>
    public bool HasMissing(string boxId) => HasOther(boxId, than: Complete);

    /// <summary>Adds boxes to the player's stock, or removes them if the count is negative.</summary>
    public void AddLootBoxes(long count)
    {
        Owned += count;
        if (count > 0) RBoxes.Increment(count);
        SendToUI(Message.BoxReceived);
        Send();
    }

    /// <summary>Accepts one of the four offers for boxes, without asking for confirmation. All but <see cref="PackOffer"/> open a box at once.</summary>
    /// <returns>Whether the player got something.</returns>
    public bool Take(IShopItemData offer, IPayer payer)
    {
        var id = offer.Data.ReferenceId;
        if (id == FreeOffer) return Box(Common).Buy(payer, ads: false, null);
        if (id is not (SingleOffer or PackOffer or GoldenOffer) || !offer.Buy(payer, confirmed: true)) return false;
        if (id == PackOffer) return true;
        OneBought(golden: id == GoldenOffer);
        Box(id == GoldenOffer ? Golden : Common).Open();
        return true;
    }

    /// <summary>Counts a bought box that is opened at once. If it is a common one, the next one costs more.</summary>
    public void OneBought(bool golden)
    {
        if (!golden) Bought++;
        UpdatePrice();
        RBoxes.Increment(1);
        Send();
    }

    /// <summary>Draws a random plant as a type of box would: first a rarity, then a plant of that rarity.</summary>
    /// <param name="boxId">Id of the box.</param>
    /// <param name="except">Ids of plants that must not be drawn.</param>
    /// <returns>Id of the plant.</returns>
    public string Draw(string boxId, string[] except)
    {
        List<ReferenceRewardWeight> PlantsOf(ReferenceRewardWeight tier) => RewardsOf(tier.ResourceId).FindAll(plant => !except.Contains(plant.ResourceId));

        var tier = RewardsOf(boxId).FindAll(tier => PlantsOf(tier).Count > 0).PickByWeight(tier => tier.weight)!;
        return PlantsOf(tier).PickByWeight(plant => plant.weight)!.ResourceId;
    }

    /// <summary>Draws a random plant as <see cref="Draw"/> does, but only among those that still need pieces, as long as there are any.</summary>
    public string DrawMissing(string boxId, string[] except)
    {
        string[] needless = [.. Complete, .. except];
        return Draw(boxId, HasOther(boxId, than: needless) ? needless : except);
    }

    public override Data Create(IReference record) => new DataLootBoxFarm(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataLootBoxFarm(dictionary);

    public override void Init()
    {
        base.Init();
        UpdatePrice();
    }

    bool HasOther(string boxId, string[] than) => RewardsOf(boxId).Exists(tier => RewardsOf(tier.ResourceId).Exists(plant => !than.Contains(plant.ResourceId)));
    DataLootBoxFarm Box(string id) => GetItem<DataLootBoxFarm>(id)!;
    List<ReferenceRewardWeight> RewardsOf(string boxId) => Box(boxId).Reference!.rewards.items;
    void UpdatePrice() => GetRef<ReferenceAction>(ReferenceType.Actions, SingleOffer)!.price.amount = CurrentPrice;
}

/// <summary>Records of the loot boxes. The rewards of the common and the golden box name a box for each rarity, whose rewards name the plants.</summary>
public class ReferenceLootBoxesFarm : ReferenceLootBoxes
{
    /// <summary>Gold that the first box costs.</summary>
    public double startPrice = 1000;

    /// <summary>Adds each plant to the box of its rarity.</summary>
    public void Fill(ReferencePlants plants)
    {
        foreach (var plant in plants.items)
            items.Find(box => box.id == $"lootBox.tier.{(PlantRarity)plant.rarity}")!.rewards.items.Add(new() { resourceType = ReferenceType.Plants, ResourceId = plant.id });
    }
}
