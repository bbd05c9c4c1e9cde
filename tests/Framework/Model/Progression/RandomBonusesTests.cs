using Framework.Tests.Model.Economy;
using Vrex;

namespace Framework.Tests.Model.Progression;

public sealed class RandomBonusesTests : IDisposable
{
    readonly Market market = new(() => [Boosts.Make(), (new ReferenceRandomBonuses
    {
        items = [Offer("boxes", RandomBonusType.GoldBox, 3), Offer("never", RandomBonusType.GoldBox, 0), Offer("boost", RandomBonusType.Earning, 1)],
        timeBonus = { timeResource = "resources.adTime", seconds = 30 },
    }, new DataRandomBonuses())]);

    public void Dispose() => market.Dispose();

    static DataRandomBonuses Offers => ExtensionsBase.GetDatas<DataRandomBonuses>(ReferenceType.RandomBonuses)!;

    static DataRandomBonus Owned(string id) => Offers.GetItem<DataRandomBonus>(id)!;

    static ReferenceRandomBonus Offer(string id, RandomBonusType type, long weight) => new()
    {
        id = id,
        bonusType = type,
        weight = weight,
        price = { id = "gold", ResourceId = "resources.gold", amount = 60, category = "shop" },
        adsPrice = { id = "ad" },
        settings = { List = [new(SettingName.Count, new(2.5f))] },
    };

    [Fact]
    public void ARandomBonusOfBoxesIsGivenForGoldOrAWatchedAd()
    {
        var boxes = new SceneObject("Boxes").Add<Boxes>();
        Assert.True(Owned("boxes").Buy(market.Player, ads: false, null));
        Assert.False(Owned("boxes").Buy(market.Player, ads: false, null));
        Assert.Equal([1, 1, 1], boxes.Dropped);

        foreach (var watched in new[] { true, false, true })
        {
            Assert.True(Owned("boxes").Buy(market.Player, ads: true, null));
            market.Ads.End!(watched);
        }
        Assert.Equal(9, boxes.Dropped.Count);
        market.Restart();
        Assert.Equal(new() { ["gold"] = 1, ["ad"] = 2 }, Owned("boxes").Boughts);
    }

    [Fact]
    public void ARandomBonusBoughtSeparatelyCostsItsOwnPrice()
    {
        Assert.True(Owned("boost").BuySelf(market.Player, ads: false, null));
        Assert.Equal(40, market.Gold.Value);
        Assert.False(Owned("boost").BuySelf(market.Player, ads: false, null));
    }

    [Fact]
    public void ARandomBonusOfEarningsStartsTheBoost()
    {
        Assert.True(Owned("boost").Buy(market.Player, ads: false, null));
        Assert.Equal((600, 90), (Boosts.Boost.Left.current, market.Gold.Value));
        market.Gold.Set(0);
        Assert.False(Owned("boost").Buy(market.Player, ads: false, null));
        Assert.Equal(new() { ["gold"] = 1 }, Owned("boost").Boughts);
    }

    [Fact]
    public void RandomBonusesArePickedByWeight()
    {
        var drawn = Enumerable.Range(0, 4000).CountBy(_ => Offers.GetBonus()!.Id).ToDictionary();
        Assert.Equal(["boost", "boxes"], drawn.Keys.Order());
        Assert.InRange(drawn["boxes"], 2800, 3200);

        foreach (var record in ((ReferenceRandomBonuses)Offers.Reference!).items) record.weight = 0;
        Assert.Equal("boxes", Offers.GetBonus()?.Id);
        Offers.Reference.Save([]);
        Assert.Null(Offers.GetBonus());
        Assert.Equal("", Offers.CurrentBonusID);
    }

    [Fact]
    public void TheCurrentRandomBonusIsSaved()
    {
        var id = Offers.GetBonus()!.Id;
        Offers.SetActive(true);
        Offers.SetExpiring(true);
        Offers.LaunchTimer();
        market.Restart(after: 10);

        Assert.Equal((true, true, id), (Offers.IsActive, Offers.IsExpiring, Offers.CurrentBonusID));
        Assert.Equal(20, ((ReferenceRandomBonuses)Offers.Reference!).timeBonus.Left);
    }

    sealed class Boxes : StaticBehaviour, ICaseGenerator
    {
        public override StaticType StaticType => StaticType.CaseGenerator;
        public List<int> Dropped { get; } = [];
        public void AddToQueue(int unitType) => Dropped.Add(unitType);
        public void Generate() => Dropped.Add(0);
    }
}
