using Vrex;

namespace Framework.Tests.Model.Economy;

public sealed class RewardsTests : IDisposable
{
    readonly Market market = new();

    public void Dispose() => market.Dispose();

    static ReferenceRewardStats Stats()
    {
        var reward = new ReferenceRewardStats
        {
            ResourceId = "resources.gold",
            additiveParameters = [new("kills", 5), new("unknown", 100)],
            multiplyParameters = [new("time", 1)],
        };
        reward.SetDictionary(new Dictionary<string, double> { ["kills"] = 10, ["time"] = 0.5 });
        return reward;
    }

    [Fact]
    public void ARewardThatChangesANumberHasNoIconUnlessItNamesOne() =>
        Assert.Equal("", new ReferenceRewardUniversal { resourceType = ReferenceType.Longs, ResourceId = "longs.bought" }.Icon);

    /// <summary>Rewards, and what the player has after receiving each of them once and twice.</summary>
    public static TheoryData<string, Func<ReferencePrice>, Func<Market, double>, double[]> Lives => new()
    {
        { "resource", () => new ReferenceRewardResource { ResourceId = "resources.gold", amount = 30 }, market => market.Gold.Value, [130, 160] },
        { "added", () => new ReferenceRewardUniversal { ResourceId = "resources.gold", amount = 30 }, market => market.Gold.Value, [130, 160] },
        { "doubled", () => new ReferenceRewardUniversal { ResourceId = "resources.gold", amount = 2, rewardType = RRUType.Multiplication }, market => market.Gold.Value, [200, 400] },
        { "number", () => new ReferenceRewardUniversal { resourceType = ReferenceType.Longs, ResourceId = "longs.bought", amount = 2.9, round = 1 }, market => market.Bought.Value, [2, 4] },
        { "figures", Stats, market => market.Gold.Value, [175, 250] },
        { "earning", () => new ReferenceRewardEarning { ResourceId = "resources.gold", seconds = 10 }, market => market.Gold.Value, [175, 250] },
        { "cells", () => new ReferenceRewardSlot { amount = 2 }, market => market.Board.Items.Count, [6, 7] },
        { "lanes", () => new ReferenceRewardSpawn { amount = 2 }, market => market.Board.Spawns, [4, 5] },
    };

    [Theory]
    [MemberData(nameof(Lives), DisableDiscoveryEnumeration = true)]
    public void EachKindOfRewardIsGivenOncePerPayment(string kind, Func<ReferencePrice> make, Func<Market, double> amount, double[] amounts)
    {
        ((DataSlot)market.Board.Items[0]).SetUnit("units.two", UnitAction.Merged);
        foreach (var expected in amounts)
        {
            Assert.True(make().Pay(market.Player, null, 3), kind);
            market.Restart();
            Assert.Equal(expected, amount(market));
        }
    }

    [Fact]
    public void ARefundRemovesTheBoardCellsAndLanesThatWereBought()
    {
        var product = new ReferencePurchase
        {
            rewards = { items = [new() { ResourceId = "resources.gems", amount = 50 }] },
            rewardSlot = { id = "slot", amount = 2 },
            rewardSpawn = { id = "spawn", amount = 3 },
        };
        product.Final(market.Player);
        Assert.Equal((60, 6, 5), (market.Gems.Value, market.Board.Items.Count, market.Board.Spawns));

        foreach (var slot in market.Board.Items.Cast<DataSlot>().Skip(1)) slot.SetUnit("units.one", UnitAction.BoughtFast);
        foreach (var slot in market.Board.Items.Cast<DataSlot>().Skip(1)) slot.SetState(UnitState.Busy);
        product.Return(market.Player);
        Assert.Equal((5, 2), (market.Board.Items.Count, market.Board.Spawns));
        Assert.Equal([true, true, false, false, false], market.Board.Items.Cast<DataSlot>().Select(slot => slot.IsBusy));
    }

    [Theory]
    [InlineData(1, null)]
    [InlineData(2, "some")]
    [InlineData(3, "third")]
    [InlineData(5, "some")]
    [InlineData(6, null)]
    public void ARewardForOnePlaceHasPriorityOverOneForARangeOfPlaces(long place, string? reward)
    {
        var rewards = new ReferenceRewardsPlace { items = [new() { id = "some", place = 2, maxPlace = 5 }, new() { id = "third", place = 3 }] };
        Assert.Equal(reward, rewards.GetByPlace(place)?.Id);
    }

    [Fact]
    public void RandomRewardsFollowTheirWeights()
    {
        var rewards = new ReferenceRewardsWeight { items = [new() { id = "never", weight = 0 }, new() { id = "rare" }, new() { id = "often", weight = 3 }] };
        var picked = Enumerable.Range(0, 4000).Select(_ => rewards.GetOne()!.Id).CountBy(id => id).ToDictionary();

        Assert.Equal(["often", "rare"], picked.Keys.Order());
        Assert.InRange(picked["rare"], 800, 1200);
        Assert.Null(new ReferenceRewardsWeight().GetOne());
    }
}
