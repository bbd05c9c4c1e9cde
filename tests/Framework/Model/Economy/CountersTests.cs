using Vrex;

namespace Framework.Tests.Model.Economy;

public sealed class CountersTests : IDisposable
{
    readonly Market market = new();

    public void Dispose() => market.Dispose();

    static DataRewardCounter Counter(bool autoCycle, params string[] days) => new("0", new ReferenceRewardCounter
    {
        autoCycle = autoCycle,
        dataCounterId = "longs.day",
        rewards = { items = [.. days.Select(day => new ReferenceRewardUniversal { id = day })] },
    });

    [Theory]
    [InlineData(true, new[] { "one", "two", "three", "one" }, 1)]
    [InlineData(false, new[] { "one", "two", "three", null }, 3)]
    public void RewardsOfACounterAreGivenInOrder(bool autoCycle, string?[] days, int position)
    {
        foreach (var day in days)
        {
            Assert.Equal(day, Counter(autoCycle, "one", "two", "three").Get()?.Id);
            market.Restart();
        }
        var counter = Counter(autoCycle, "one", "two", "three");
        Assert.Equal(position, counter.Counter);

        counter.Reset();
        Assert.Equal("one", counter.Get()?.Id);
    }

    [Fact]
    public void ACounterBeyondTheEndOfAShortenedListStartsAgain()
    {
        Counter(autoCycle: true, "one", "two", "three").Counter = 2;
        var counter = Counter(autoCycle: true, "one", "two");
        Assert.Equal("one", counter.Get()?.Id);
        Assert.Equal("two", counter.Get()?.Id);
    }

    [Fact]
    public void ARewardIntervalIsFullAfterFourRanks()
    {
        var interval = new RewardsInterval();
        Assert.Equal([true, true, true, false, false], Enumerable.Range(3, 5).Select(level => interval.FillRank(new Rank { Level = level })));
        Assert.Equal(new(3, 4, 5, 6), interval.GetLevels());

        interval = new();
        interval.FillRank(new Rank { Level = 3 });
        Assert.Equal(new(3, 0, 0, 0), interval.GetLevels());
    }

    [Fact]
    public void ACostReturnsItsAmountForEachCurrency()
    {
        Cost plain = 250;
        Assert.Equal((250, -1, "250"), ((int)plain, plain.GetCost(ValutaName.Gold), plain.ToString()));
        var mixed = new Cost(new(ValutaName.Point, 100), new Valuta(ValutaName.Gold, 5));
        Assert.Equal((100, 5, -1), (mixed.GetCost(ValutaName.Point), mixed.GetCost(ValutaName.Gold), (int)mixed));
    }
}
