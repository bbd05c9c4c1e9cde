using Framework.Tests.Model.Economy;
using Vrex;

namespace Framework.Tests.Model.Progression;

public sealed class FeaturesTests : IDisposable
{
    readonly Market market = new();

    public void Dispose() => market.Dispose();

    [Fact]
    public void AFeatureOpensWhenItsNumberReachesTheTarget()
    {
        var feature = new DataFeatureLong("0", new ReferenceFeatureLong { id = "shop", dataLong = new(ReferenceType.Longs, "longs.bought"), target = 2 });
        var sent = 0;
        feature.OnChangedItem += () => sent++;
        feature.Subscribe();
        market.Bought.Set(1);
        Assert.False(feature.Available);
        market.Bought.Set(2);
        Assert.True(feature.Available && feature.Opened(market.Player));
        market.Bought.Set(0);
        Assert.Equal((true, false, 4), (feature.Available, feature.Opened(market.Player), sent));

        feature.SetShow();
        market.Bought.Set(2);
        Assert.Equal(5, sent);
    }

    [Fact]
    public void AFeatureOpensWithTheFirstUnitOfItsLevel()
    {
        var feature = new DataFeatureMerge("0", new ReferenceFeatureMerge { id = "upgrades", requirement = new() { unitLevel = 2 } });
        var seen = new List<bool>();
        feature.Subscribe();
        feature.OnChangedItem += () => seen.Add(feature.Opened(market.Player));
        Assert.False(feature.Opened(market.Player));
        market.Units.ItemsByLevel[1].IncrementOwnNumber(merged: false);
        market.Units.ItemsByLevel[2].IncrementOwnNumber(merged: true);
        Assert.Equal([true], seen);
    }

    [Fact]
    public void AFeatureCanBeOpenedByAReward()
    {
        using var shops = new Market(() => [(new ReferenceFeatures { items = [new() { id = "features.shop" }] }, new DataFeatures())]);
        static DataFeature Shop() => ExtensionsBase.GetData<DataFeature>(ReferenceType.Features, "features.shop")!;
        Assert.False(Shop().Opened(shops.Player));
        new ReferenceRewardUniversal { resourceType = ReferenceType.Features, ResourceId = "features.shop" }.Pay(shops.Player, null, 1);
        shops.Restart();
        Assert.Equal((true, false), (Shop().Opened(shops.Player), Shop().Show));
    }
}
