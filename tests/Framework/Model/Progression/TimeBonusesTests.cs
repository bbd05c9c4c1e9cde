using Framework.Tests.Model.Economy;
using Vrex;
using static Framework.Tests.Model.Progression.Boosts;

namespace Framework.Tests.Model.Progression;

public sealed class TimeBonusesTests : IDisposable
{
    readonly Market market = new(() => [Make()]);

    public void Dispose() => market.Dispose();

    [Fact]
    public void ABoostContinuesWhileTheGameIsClosedAndCanBeExtended()
    {
        Assert.Equal(0, Boost.GetBonus(SettingName.Earning));
        foreach (var (wait, left) in new[] { (0, 600), (100, 1100), (500, 1200), (0, 1800), (2000, 600) })
        {
            market.Restart(after: wait);
            Assert.True(Boost.Buy(market.Player, ads: false, null));
            Assert.Equal((left, 1800), (Boost.Left.current, Boost.Left.max));
        }

        Assert.Equal(50, market.Gold.Value);
        market.Restart(after: 600);
        Assert.Equal(1, Boost.GetBonus(SettingName.Earning));
        market.Restart(after: 0.1);
        Assert.Equal(0, Boost.GetBonus(SettingName.Earning));
    }

    /// <summary>Less than the ten minutes that offers show is never sold.</summary>
    [Fact]
    public void ABoostIsExtendedOnlyByItsWholeTime()
    {
        for (var purchase = 0; purchase < 3; purchase++) Assert.True(Boost.Buy(market.Player, ads: false, null));
        market.Restart(after: 599);
        Assert.False(Boost.Buy(market.Player, ads: false, null));
        Assert.Equal((1201, 70), (Boost.Left.current, market.Gold.Value));
        market.Restart(after: 1);
        Assert.True(Boost.Buy(market.Player, ads: false, null));
        Assert.Equal(1800, Boost.Left.current);
    }

    [Theory]
    [InlineData(300), InlineData(600)]
    public void ABoostWithoutRoomForASecondPurchaseIsSoldAgainAsSoonAsItHasEnded(float longest)
    {
        Boost.Reference!.settings[SettingName.Duration].max = longest;
        foreach (var (wait, isSold) in new[] { (0, true), (1, false), (longest, true) })
        {
            Clock.SetNow(Clock.Now.AddSeconds(wait));
            Play.Frames(1);
            Assert.Equal(isSold, Boost.Buy(market.Player, ads: false, null));
        }
        Assert.Equal((longest, 80), (Boost.Left.current, market.Gold.Value));
    }

    [Fact]
    public void SettingTheClockBackDoesNotLengthenABoost()
    {
        Boost.Activate();
        market.Restart(after: -1_000_000);
        Boost.DataCollection!.Changed = false;
        Assert.Equal((1800, true), (Boost.Left.current, Boost.DataCollection.Changed));
        market.Restart(after: 1801);
        Assert.Equal(0, Boost.GetBonus(SettingName.Earning));
    }

    [Fact]
    public void OnlyAnAdWatchedToTheEndStartsABoost()
    {
        var outcomes = new List<bool>();
        foreach (var watched in new[] { false, true })
        {
            Assert.True(Boost.Buy(market.Player, ads: true, outcomes.Add));
            Assert.Equal(0, Boost.GetBonus(SettingName.Earning));
            market.Ads.End!(watched);
        }
        market.Ads.Available = false;
        Assert.False(Boost.Buy(market.Player, ads: true, outcomes.Add));

        Assert.Equal([false, true, false], outcomes);
        Assert.Equal(600, Boost.Left.current);
        market.Gold.Set(9);
        Assert.False(Boost.Buy(market.Player, ads: false, outcomes.Add));
        Assert.Equal((600, 9), (Boost.Left.current, market.Gold.Value));
    }

    [Fact]
    public void ARewardStartsABoostOnceWhateverItsAmount()
    {
        new ReferenceRewardUniversal { resourceType = ReferenceType.TimeBonuses, ResourceId = Earning, amount = 5 }.Pay(market.Player, null, 1);
        Assert.Equal(600, Boost.Left.current);
    }
}
