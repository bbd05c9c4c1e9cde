using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>The boxes in which the parts of cards come: the stock of common ones, and the offers to buy more.</summary>
public class DataLootBoxesFarm : DataLootBoxes
{
    public const string Common = "lootBox.common", Golden = "lootBox.golden";

    /// <summary>The offers: to open one of the stock, one for gold, several for the stock, and a golden one.</summary>
    public const string FreeOffer = "actions.lootBox.free", SingleOffer = "actions.lootBox.single",
        PackOffer = "actions.lootBox.common", GoldenOffer = "actions.lootBox.golden";

    const double PriceGrowth = 3;

    public new ReferenceLootBoxesFarm Reference => (ReferenceLootBoxesFarm)base.Reference!;

    /// <summary>The common boxes in stock.</summary>
    [Saved] public long Owned { get; private set; }

    /// <summary>The single boxes bought so far, in all seasons.</summary>
    [Saved] public long Bought { get; private set; }

    /// <summary>The gold that the next single box costs.</summary>
    public double CurrentPrice => Reference.startPrice * Math.Pow(PriceGrowth, Bought);

    /// <summary>Counts all boxes that the player ever got.</summary>
    public DataResource RBoxes => field ??= DataFarm.Current.Resource("resources.boxes");

    /// <summary>The plants whose cards take no more parts.</summary>
    public string[] Complete => [.. DataFarm.Current.Plants.Cards.Where(card => card.MaxLevel).Select(card => card.ReferenceId)];

    /// <summary>Whether such a box can hold a part that the player lacks.</summary>
    public bool HasMissing(string boxId)
    {
        var complete = Complete;
        return RewardsOf(boxId).Exists(tier => RewardsOf(tier.ResourceId).Exists(plant => !complete.Contains(plant.ResourceId)));
    }

    public void AddLootBoxes(long count)
    {
        Owned += count;
        if (count > 0) RBoxes.Increment(count);
        SendToUI(Message.BoxReceived);
        Send();
    }

    /// <summary>Takes up one of the four offers, without a question. A box that it opens is paid first, and leaves the stock alone.</summary>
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

    /// <summary>Counts a box that was bought. A single one makes the next dearer.</summary>
    public void OneBought(bool golden)
    {
        if (!golden) Bought++;
        UpdatePrice();
        RBoxes.Increment(1);
        Send();
    }

    /// <summary>Draws the id of a plant as that box would: first a rarity among those that have a plant left, then one of these.</summary>
    public string Draw(string boxId, string[] except)
    {
        List<ReferenceRewardWeight> PlantsOf(ReferenceRewardWeight tier) => RewardsOf(tier.ResourceId).FindAll(plant => !except.Contains(plant.ResourceId));

        var tier = RewardsOf(boxId).FindAll(tier => PlantsOf(tier).Count > 0).PickByWeight(tier => tier.weight)!;
        return PlantsOf(tier).PickByWeight(plant => plant.weight)!.ResourceId;
    }

    public override Data Create(IReference record) => new DataLootBoxFarm(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataLootBoxFarm(dictionary);

    public override void Init()
    {
        base.Init();
        UpdatePrice();
    }

    DataLootBoxFarm Box(string id) => GetItem<DataLootBoxFarm>(id)!;
    List<ReferenceRewardWeight> RewardsOf(string boxId) => Box(boxId).Reference!.rewards.items;
    void UpdatePrice() => GetRef<ReferenceAction>(ReferenceType.Actions, SingleOffer)!.price.amount = CurrentPrice;
}

/// <summary>The common and the golden box, whose rewards name a box for each rarity, whose rewards name plants.</summary>
public class ReferenceLootBoxesFarm : ReferenceLootBoxes
{
    /// <summary>The gold that the first single box costs.</summary>
    public double startPrice = 1000;

    /// <summary>Puts each plant into the box of its rarity.</summary>
    public void Fill(ReferencePlants plants)
    {
        foreach (var plant in plants.items)
            items.Find(box => box.id == $"lootBox.tier.{(PlantRarity)plant.rarity}")!.rewards.items.Add(new() { resourceType = ReferenceType.Plants, ResourceId = plant.id });
    }
}
