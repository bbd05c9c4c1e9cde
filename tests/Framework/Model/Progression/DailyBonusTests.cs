using Framework.Tests.Model.Progression.Small;
using Vrex;

namespace Framework.Tests.Model.Progression;

public sealed class DailyBonusTests : IDisposable
{
    readonly SmallGame game = new();

    public DailyBonusTests() => game.Windows();

    public void Dispose() => game.Dispose();

    /// <summary>The values are the hours since the last claim, the day of the calendar before and after, and whether a bonus is offered.</summary>
    [Theory]
    [InlineData(10, 3, 3, false)]
    [InlineData(30, 3, 3, true)]
    [InlineData(50, 3, 0, true)]
    [InlineData(30, 7, 7, false)]
    [InlineData(50, 7, 7, false)]
    public void TheDailyBonusIsOfferedOnceADayAndRestartsAfterAMissedDay(double hours, int day, int dayAfter, bool offered)
    {
        game.Daily.Counter = day;
        SmallGame.Pass(hours);
        SmallGame.GoTo(Page.Shop);
        Assert.DoesNotContain(Page.DailyBonus, game.Windows());
        SmallGame.GoTo(Page.Base);
        Assert.Equal(offered, game.Windows().Contains(Page.DailyBonus));
        Assert.Equal(dayAfter, game.Daily.Counter);
        Assert.Equal(offered ? 0 : hours, (ExtensionsBase.CurrentTime() - game.Resource("time.daily").Value) / 3600, 0.01);
        SmallGame.GoTo(Page.Base);
        Assert.DoesNotContain(Page.DailyBonus, game.Windows());
    }

    [Fact]
    public void ANightWithTheGameOpenBringsTheNewDay()
    {
        SmallGame.GoTo(Page.Base);
        SmallGame.Pass(30);
        Play.Frames(3);
        Assert.Contains(Page.DailyBonus, game.Windows());
    }

    [Fact]
    public void ANewMonthStartsANewCalendar()
    {
        game.Daily.Counter = 7;
        SmallGame.Pass(24 * 31);
        SmallGame.GoTo(Page.Base);
        Assert.Equal((0, 2), (game.Daily.Counter, game.Long("months").Value));
        Assert.Contains(Page.DailyBonus, game.Windows());
    }
}
