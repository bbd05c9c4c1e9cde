using Framework.Tests.Model.Economy;
using Vrex;

namespace Framework.Tests.Model.Progression;

public sealed class LootBoxesTests : IDisposable
{
    readonly Market market = new(() => [(new ReferenceLootBoxes
    {
        items =
        [
            new()
            {
                id = "wheel",
                price = { id = "gems", ResourceId = "resources.gems", amount = 6, category = "shop" },
                adsPrice = { id = "ad" },
                resourceTimer = { timeResource = "resources.adTime", seconds = 600 },
                rewards = { items = [new() { id = "gold" }] },
            },
        ],
    }, new DataLootBoxes())]);

    public void Dispose() => market.Dispose();

    static DataLootBox Box => ExtensionsBase.GetData<DataLootBox>(ReferenceType.LootBox, "wheel")!;

    /// <summary>The values are the openings before, the seconds since the timer started, the openings after, and the seconds that the timer shows then.</summary>
    [Theory]
    [InlineData(0, 1500, 2, 0)]
    [InlineData(0, 960, 2, 0)]
    [InlineData(0, 540, 0, 540)]
    [InlineData(0.4, 540, 0, 540)]
    [InlineData(2, 6000, 3, 0)]
    [InlineData(3, 6000, 3, 6000)]
    [InlineData(1, -6000, 1, 0)]
    public void AdOpeningsOfALootBoxRefillOverTime(double before, double wait, double after, double run)
    {
        Box.CountADS = before;
        market.Resource("resources.adTime").Set(ExtensionsBase.CurrentTime());
        market.Restart(after: wait);
        Box.DataCollection!.Changed = false;
        var asked = 0;
        Box.OnChangedItem += () => asked += (int)Box.GetCount(market.Player);

        Assert.Equal(after, Box.GetCount(market.Player));
        Assert.Equal(before == after ? (false, 0) : (true, (int)after), (Box.DataCollection.Changed, asked));
        Assert.Equal(run, ExtensionsBase.CurrentTime() - market.Resource("resources.adTime").Value);
        market.Restart();
        Assert.Equal(after, Box.CountADS);
    }

    [Fact]
    public void OpeningALootBoxNeedsAWatchedAdOrItsPrice()
    {
        var counts = new List<(bool, double)>();
        void Ended(bool watched) => counts.Add((watched, Box.CountADS));
        foreach (var watched in new[] { true, false, true, true })
        {
            Assert.True(Box.Buy(market.Player, ads: true, Ended));
            market.Ads.End!(watched);
        }
        Assert.False(Box.Buy(market.Player, ads: true, Ended));
        Assert.Equal([(true, 3), (false, 2), (true, 2), (true, 1)], counts);

        Assert.True(Box.Buy(market.Player, ads: false, Ended));
        Assert.False(Box.Buy(market.Player, ads: false, Ended));
        Assert.Equal(4, counts.Count);
        Assert.Equal("gold", Box.GetReward()?.Id);
        market.Restart();
        Assert.Equal(new() { ["ad"] = 3, ["gems"] = 1 }, Box.Boughts);
    }
}
