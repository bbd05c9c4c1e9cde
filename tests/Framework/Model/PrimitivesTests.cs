using Vrex;

namespace Framework.Tests.Model;

public sealed class PrimitivesTests : IDisposable
{
    readonly Play play = new();

    public void Dispose() => play.Dispose();

    /// <summary>Creates configuration records, and returns the player's data for them.</summary>
    static T Create<T>(ReferenceType type, params ReferenceBase[] records) where T : DataCollection
    {
        var container = new SceneObject("References").Add<ReferencesContainerBase>();
        container.GetRefs<ReferenceCollection>(type)!.Save([.. records]);
        var data = new SceneObject("Profile").Add<ProfileBase>().GetDatas<T>(type)!;
        data.Init();
        return data;
    }

    static DataResource Gold(double amount) =>
        Create<DataResources>(ReferenceType.Resources, new ReferenceResource { id = "gold", defaultValue = amount }).GetItem<DataResource>("gold")!;

    [Fact]
    public void TheScoreOfAResourceGrowsOnlyWithGains()
    {
        var gold = Gold(10);
        gold.Increment(5);
        Assert.Equal((10, 15, 15), (gold.PrevValue, gold.Value, gold.Score));
        gold.Increment(-5);
        Assert.Equal((15, 10, 15), (gold.PrevValue, gold.Value, gold.Score));
        gold.Increment(2);
        Assert.Equal(17, gold.Score);

        gold.Increment(double.NaN);
        Assert.Equal(12, gold.Value);
    }

    [Fact]
    public void AResourceCanAddEachGainOfAnotherOnce()
    {
        var resources = Create<DataResources>(ReferenceType.Resources, new ReferenceResource { id = "total" }, new ReferenceResource { id = "gold", defaultValue = 10 });
        var (total, gold) = (resources.GetItem<DataResource>("total")!, resources.GetItem<DataResource>("gold")!);
        foreach (var (change, sum) in new[] { (4, 4), (0, 4), (-9, 4), (2, 6) })
        {
            if (change != 0) gold.Increment(change);
            total.IncrementFromSource(gold);
            Assert.Equal(sum, total.Value);
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void ANumberLogsItsChangesOnlyInDebugMode(bool watched)
    {
        var wins = Create<DataLongs>(ReferenceType.Longs, new ReferenceLong { id = "wins", maxValue = 5 }).GetItem<DataLong>("wins")!;
        wins.DebugEnabled = watched;
        wins.Increment(9);
        string[] steps = watched ? ["<color=cyan>Clamp value: </color>5", "<color=cyan>Set value: </color>5"] : [];
        Assert.Equal(steps, play.Lines.Select(line => line.Text).Where(text => text.Contains("value: ")));
    }

    [Theory]
    [InlineData(30, 0, 3)]
    [InlineData(101, 0, 0)]
    [InlineData(0, 0, 1_000_000)]
    [InlineData(0, 1, 100)]
    [InlineData(10, 10, 9)]
    public void TheAffordableCountFitsTheBalance(double amount, double growth, long count)
    {
        var price = new Price(units => amount + growth * units);
        Assert.Equal(count, Gold(100).GetMaximumCount(price, null!));
    }

    [Fact]
    public void AResourceAddsTheGainsOfItsSourcesOnceEvenAfterLoading()
    {
        var resources = Create<DataResources>(ReferenceType.Resources,
            new ReferenceResource { id = "total", incrementSources = [new(ReferenceType.Resources, "gold")] },
            new ReferenceResource { id = "gold", defaultValue = 10 });
        var (total, gold) = (resources.GetItem<DataResource>("total")!, resources.GetItem<DataResource>("gold")!);
        resources.Load(resources.Serialize());

        gold.Increment(3);
        gold.Increment(-2);
        gold.Reset();
        gold.Set(15);
        Assert.Equal(7, total.Value);
    }

    [Fact]
    public void ANewClearVersionResetsASavedNumberOnce()
    {
        var record = new ReferenceLong { id = "wins", defaultValue = 2, maxValue = 5, ClearVersion = "1" };
        var longs = Create<DataLongs>(ReferenceType.Longs, record);
        var wins = longs.GetItem<DataLong>("wins")!;
        wins.Increment(10);
        Assert.Equal(5, wins.Value);
        wins.Set(-7.9);
        Assert.Equal(-7, wins.Value);

        record.ClearVersion = "2";
        longs.Load(longs.Serialize());
        Assert.Equal(2, wins.Value);

        wins.Set(4);
        longs.Load(longs.Serialize());
        Assert.Equal(4, wins.Value);
    }

    [Theory]
    [InlineData("Player", "Player_1700000000")]
    [InlineData("player", "player")]
    public void TheDefaultPlayerNameGetsAUniqueNumber(string authored, string name)
    {
        Clock.SetNow(DateTime.UnixEpoch.AddSeconds(1_700_000_000.25));
        var strings = Create<DataStrings>(ReferenceType.Strings, new ReferenceString { id = "login", defaultValue = authored });
        Assert.Equal(name, strings.GetItem<DataString>("login")!.Value);
    }

    [Fact]
    public void AResourceSavedWithoutADecimalPointIsReadAsZero()
    {
        var resources = Create<DataResources>(ReferenceType.Resources, new ReferenceResource { id = "gold", defaultValue = 150 });
        var saved = JsonHelper.ToJSON(resources.Serialize());
        resources.Load(JsonHelper.FromJSON(saved));
        Assert.Equal(150, resources.GetItem<DataResource>("gold")!.Value);
        Assert.Empty(play.Errors);

        resources.Load(JsonHelper.FromJSON(saved.Replace("150.0", "150")));
        Assert.Equal(0, resources.GetItem<DataResource>("gold")!.Value);
        Assert.Equal(["Can't convert 'value' to format 'Double', it 'Int64'"], play.Errors);
    }
}
