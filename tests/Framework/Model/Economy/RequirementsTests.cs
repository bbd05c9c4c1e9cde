using Vrex;

namespace Framework.Tests.Model.Economy;

public sealed class RequirementsTests : IDisposable
{
    readonly Market market = new();

    public void Dispose() => market.Dispose();

    static RequirementTimeResource Period => new() { timeResource = "resources.adTime", seconds = 60, label = "{0} to go" };

    [Fact]
    public void AWaitingTimeContinuesWhileTheGameIsClosed()
    {
        Assert.True(Period.Check(market.Player));
        Period.Update(market.Player);
        foreach (var (wait, holds, left, text, count) in new[] { (0, false, 60, "01:00 to go", 0), (45, false, 15, "00:15 to go", 0.75), (15, false, 0, "00:00 to go", 1), (90, true, -90, "00:00 to go", 2.5) })
        {
            market.Restart(after: wait);
            Assert.Equal((holds, left, text, count), (Period.Check(market.Player), Period.Left, Period.Text(market.Player), Period.Count(market.Player)));
        }
        Assert.Empty(market.Errors);
    }

    [Fact]
    public void SettingTheClockBackDoesNotLengthenAWaitingTime()
    {
        Period.Update(market.Player);
        market.Restart(after: -1_000_000);
        Assert.Equal((false, 0, 60), (Period.Check(market.Player), Period.Count(market.Player), Period.Left));
        market.Restart(after: 61);
        Assert.True(Period.Check(market.Player));
    }

    /// <summary>Hours since the start, at nine in the evening, and whether a new day has begun by then.</summary>
    [Theory]
    [InlineData(2.9, false)]
    [InlineData(3.1, true)]
    [InlineData(22, true)]
    [InlineData(26, true)]
    [InlineData(-2, false)] // the clock was two hours ahead at the start
    [InlineData(-24, true)]
    [InlineData(-30 * 24, true)]
    public void ADailyWaitingTimeEndsAtMidnight(double hours, bool holds)
    {
        RequirementTimeResource day = new() { timeResource = "resources.adTime", daily = true };
        var evening = new DateTime(2026, 1, 31, 21, 0, 0, DateTimeKind.Local).ToUniversalTime();
        market.Restart((evening - Clock.Now).TotalSeconds);
        Assert.True(day.Check(market.Player));
        day.Update(market.Player);
        Assert.Equal(3 * 3600, day.Left);
        market.Restart(hours * 3600);
        Assert.Equal((holds, holds ? 1 : 0), (day.Check(market.Player), day.Count(market.Player)));
    }

    [Fact]
    public void ADailyWaitingTimeOutlastsASmallCorrectionOfTheClockAtMidnight()
    {
        RequirementTimeResource day = new() { timeResource = "resources.adTime", daily = true };
        var midnight = new DateTime(2026, 1, 31, 0, 0, 0, DateTimeKind.Local).ToUniversalTime();
        market.Restart((midnight - Clock.Now).TotalSeconds + 1);
        day.Update(market.Player);
        foreach (var (seconds, holds, count) in new[] { (-2, false, 0), (5, false, 0), (24 * 3600, true, 1) })
        {
            market.Restart(seconds);
            Assert.Equal((holds, count), (day.Check(market.Player), day.Count(market.Player)));
        }
    }

    [Fact]
    public void ATimeRequirementWithoutATimerAlwaysHolds()
    {
        var always = new RequirementTimeResource { label = "now" };
        always.Update(market.Player);
        Assert.Equal((true, 0, -1, "now"), (always.Check(market.Player), always.Count(market.Player), always.Left, always.Text(market.Player)));
    }

    /// <summary>Requirements, and whether each is met with no unit, one, two and so on.</summary>
    public static TheoryData<Func<Requirement>, bool[]> UnitLives => new()
    {
        { () => new RequirementUnitLevel { unitLevel = 2, unitCount = 2 }, [false, false, true, true] },
        { () => new RequirementUnitLevel { unitLevel = 2, unitCount = 0 }, [false, true, true, true] },
        { () => new RequirementUnitLevel { unitLevel = 1, unitCount = 9 }, [true, true, true, true] },
        { () => new RequirementUnitLevel { unitLevel = 3 }, [false, false, false, false] },
        { () => new RequirementUnitLevelEqual { unitLevel = 2, unitCount = 3 }, [false, true, true, false] },
        { () => new RequirementUnitLevelEqual { unitLevel = 2 }, [false, false, false, false] },
    };

    [Theory]
    [MemberData(nameof(UnitLives), DisableDiscoveryEnumeration = true)]
    public void AUnitRequirementCountsAllUnitsThatThePlayerHasEverHad(Func<Requirement> make, bool[] holds)
    {
        foreach (var expected in holds)
        {
            Assert.Equal(expected, make().Check(market.Player));
            market.Units.ItemsByLevel[2].IncrementOwnNumber(merged: false);
            market.Restart();
        }
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(5, false)]
    public void ARankLimitHoldsOnlyBelowItsRank(long level, bool holds)
    {
        new SceneObject("Ranks").Add<Ranks>(ranks => ranks.Current = new Rank { Level = level });
        Assert.Equal(holds, new RequirementUserLevel { level = 5 }.Check(market.Player));
    }
}
