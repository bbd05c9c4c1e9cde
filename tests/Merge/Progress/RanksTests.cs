namespace Merge.Tests.Progress;

public sealed class RanksTests : IDisposable
{
    readonly MergeGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>At the last rank, only the berth and the lane that VIP brings are missing.</summary>
    [Theory]
    [InlineData(30, 5, 3, 5)]
    [InlineData(4000, 14, 7, 5 + 5 + 6 + 7 + 8)]
    [InlineData(20000, 15, 10, 5 + 5 + 6 + 7 + 8 + 9 + 10)]
    public void ExperienceBringsCellsLanesAndGems(double experience, int cells, long lanes, double gems)
    {
        game.Resource("experience").Increment(experience);
        Assert.Equal((cells, lanes, gems), (game.Board.Items.Count, game.Board.Spawns, game.Gems.Value));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void EveryNewRankHasAReward() =>
        Assert.All(ExtensionsBase.GetRefs<ReferenceRanks>(ReferenceType.Ranks)!.items.Skip(1), rank => Assert.NotEmpty(rank.Rewards.items));

    [Theory]
    [InlineData("gift", 7, 7)]
    [InlineData("gift", 0, 5)]
    [InlineData("other", 7, 5, 7)]
    public void ALaterRewardReplacesAnEarlierOneWithTheSameId(string id, double amount, params int[] amounts)
    {
        ReferenceRewardUniversal Gems(string name, double count) => new() { id = name, ResourceId = "resources.gems", amount = count };
        var rank = new ReferenceRank();

        rank.Deserealize(new ReferenceRank { rewardResources = [Gems("gift", 5), Gems(id, amount)] }.Serialize());

        Assert.Equal(amounts, rank.Rewards.items.Select(reward => (int)reward.amount));
    }

    [Theory]
    [InlineData(100, 110)]
    [InlineData(105, 115)]
    public void TheNextRankCostsMoreAndCopiesTheRewards(double cost, double nextCost)
    {
        var rank = new ReferenceRank { Level = 2, exp = cost, rewardResources = [new() { ResourceId = "resources.gold", amount = 50 }] };
        rank.SetCoeff(1.1);

        var next = new ReferenceRank() + rank;
        rank.rewardResources[0].amount = 1;

        Assert.Equal(("ranks.003", "3", 3, nextCost), (next.Id, next.Name, next.Level, next.Cost));
        Assert.Equal(50, Assert.Single(next.Rewards.items).amount);
        Assert.Equal(nextCost, (rank + next).Cost);
    }

    [Fact]
    public void ARankCanBeEditedAsADictionary()
    {
        var ranks = ExtensionsBase.GetRefs<ReferenceRanks>(ReferenceType.Ranks)!;
        var form = ranks.items[9].Serialize();
        var lines = form.Extract<Dictionary<string, object?>>("rewards").Extract<List<object?>>("items")!.Cast<Dictionary<string, object?>>().ToList();
        lines.Single(line => line.Extract<string>("resourceId") == "resources.gold")["amount"] = 50.0;
        ranks.Update(JsonHelper.FromJSON(JsonHelper.ToJSON(form))!);

        Assert.Equal((754, 10), (ranks.items[9].Cost, ranks.items[9].Level));
        Assert.Equal([50, 6, 1], ranks.items[9].Rewards.items.Select(reward => reward.amount));
        Assert.Empty(game.Errors);
    }
}
