using Framework.Tests.Model.Economy;
using Vrex;

namespace Framework.Tests.Model.Progression;

public sealed class TimeWarpsTests : IDisposable
{
    const string Hour = "timeWarps.hour";

    readonly Market market = new(() => [(new ReferenceTimeWarps
    {
        items =
        [
            new()
            {
                id = Hour,
                price = { id = "warp", ResourceId = "resources.gems", amount = 8, category = "shop" },
                reward = { id = "earning", ResourceId = "resources.gold", category = "shop", seconds = 3600 },
            },
        ],
    }, new DataTimeWarps())]);

    public void Dispose() => market.Dispose();

    static DataTimeWarp Warp => ExtensionsBase.GetData<DataTimeWarp>(ReferenceType.TimeWarps, Hour)!;

    [Fact]
    public void ATimeWarpPaysTheIncomeOfAnHourAtOnce()
    {
        ((DataSlot)market.Board.Items[0]).SetUnit("units.one", UnitAction.BoughtFast);

        Assert.True(Warp.Buy(market.Player));
        Assert.Equal((100 + 3 * 3600, 2), (market.Gold.Value, market.Gems.Value));
        Assert.False(Warp.Buy(market.Player));
        Assert.Equal((100 + 3 * 3600, 2), (market.Gold.Value, market.Gems.Value));
        Assert.Equal([$"Can't buy '{Hour}'"], market.Errors);

        Warp.DataCollection!.Changed = false;
        new ReferenceRewardUniversal { resourceType = ReferenceType.TimeWarps, ResourceId = Hour, amount = 5 }.Pay(market.Player, null, 1);
        Assert.Equal(100 + 2 * 3 * 3600, market.Gold.Value);
        Assert.True(Warp.DataCollection.Changed);
        market.Restart();
        Assert.Equal(2, Warp.Count);
    }
}
