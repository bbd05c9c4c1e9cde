using Framework.Tests.Model.Economy;
using Vrex;

namespace Framework.Tests.Model.Progression;

public sealed class ABTestsTests : IDisposable
{
    bool enabled = true;
    Market? market;

    public void Dispose() => market?.Dispose();

    static DataABTest Test => ExtensionsBase.GetData<DataABTest>(ReferenceType.Tests, "tests.gold")!;

    /// <summary>Starts the game. With "resources.gems" as the registration date, the player counts as an existing one.</summary>
    Market Start(string registration) => market = new(() => [(new ReferenceABTests
    {
        registrationDate = new(ReferenceType.Resources, registration),
        items =
        [
            new()
            {
                id = "tests.gold",
                enabled = enabled,
                dataValue = new(ReferenceType.Longs, "longs.bought"),
                items = [new() { id = 0, weight = 0, value = 7 }, new() { id = 1, value = 8 }, new() { id = 2, weight = 0, value = 9 }],
            },
        ],
    }, new DataABTests())]);

    [Theory]
    [InlineData(true, 8)]
    [InlineData(false, 9)]
    public void ANewPlayerGetsARandomVariant(bool enabled, long afterRemote)
    {
        this.enabled = enabled;
        var market = Start("resources.ads");
        Assert.Equal((8, 1, enabled), (market.Bought.Value, Test.Item, Test.Applied));
        Assert.Equal([("ab_test", 1)], market.Events);

        Test.Set(2);
        Assert.Equal(afterRemote, market.Bought.Value);
        Test.Set(0);
        market.Restart();
        Assert.Equal((afterRemote, true), (market.Bought.Value, Test.Applied));
    }

    [Fact]
    public void AnExistingPlayerGetsAVariantOnlyFromRemoteSettings()
    {
        var market = Start("resources.gems");
        foreach (var none in new object[] { -1, 3, "text" }) Test.Set(none);
        Assert.Equal((0, false), (market.Bought.Value, Test.Applied));
        Assert.Empty(market.Events);

        Test.Set(0);
        Test.Set(1);
        Assert.Equal((7, 0, true), (market.Bought.Value, Test.Item, Test.Applied));
    }

    [Fact]
    public void PickingAVariantDoesNotApplyIt()
    {
        var market = Start("resources.gems");
        Assert.Equal(1, Test.GetItem()?.id);
        Assert.NotEqual(8, market.Bought.Value);
        Assert.Empty(market.Events);
    }
}
