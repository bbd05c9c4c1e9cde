using Vrex.UI;

namespace Hero.Tests;

public class DailyBonusTests : MenuTest
{
    const string Collect = "Daily/Upright/Collect";

    static int OpenChests => Enumerable.Range(1, 7).Count(day => Shows($"Daily/Upright/{day}/ItemDailyBonus/Taken"));

    [Fact]
    public void TheDailyBonusContinuesOverNewYearAndAWrongClockAndRestartsAfterTheLastDayOrAMissedOne()
    {
        Clock.SetNow(new DateTime(2026, 12, 29, 12, 0, 0));
        foreach (var (daysLater, gold, open) in ((int, int, int)[])
            [(0, 100, 0), (0, 0, 1), (1, 120, 1), (1, 150, 2), (1, 180, 3), (1, 200, 4), (1, 250, 5), (1, 400, 6), (0, 0, 7), (1, 100, 0), (2, 100, 0), (-1, 120, 1), (30, 100, 0), (-29, 120, 1)])
        {
            Clock.SetNow(Clock.Now.AddDays(daysLater));
            var before = game.Gold.Value;
            Play.Frames(2);
            Assert.Equal(gold > 0, Shows("Menu/Daily/Badge"));
            Tap("Menu/Daily");
            Assert.Equal(open, OpenChests);
            Tap(Collect);
            Play.Wait(2);
            Assert.Equal((before + gold, gold == 0), (game.Gold.Value, Shows("Daily")));
            if (gold == 0) Escape();
        }
    }

    [Fact]
    public void AGiftTakenJustAfterMidnightIsNotOfferedAgainWhenTheClockIsCorrected()
    {
        Clock.SetNow(new DateTime(2026, 3, 1, 23, 59, 50));
        Tap("Menu/Daily");
        Tap(Collect);
        Play.Wait(12);
        Assert.True(Shows("Menu/Daily/Badge"));
        Tap("Menu/Daily");
        Tap(Collect);
        Play.Wait(3);
        foreach (var time in (int[])[-2, 5])
        {
            Clock.SetNow(new DateTime(2026, 3, 2).AddSeconds(time));
            Play.Wait(0.1);
            Assert.False(Shows("Menu/Daily/Badge"));
            Tap("Menu/Daily");
            Assert.False(Find(Collect).Get<Button>()!.Interactable);
            Escape();
        }
        Assert.Equal(220, game.Gold.Value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void CoinsStillFlyingWhenThePlayerLeavesArePaidOnce(bool endsTheGame)
    {
        TurnWide();
        Assert.True(Shows("Menu/Daily/Badge"));
        Tap("Menu/Daily");
        Play.Tap("UI/Windows/Daily/Wide/Collect");
        Play.Until(() => game.Gold.Value > 0);
        if (endsTheGame) game.Return();
        else Escape();
        Assert.Equal((100, false), (game.Gold.Value, Shows("Menu/Daily/Badge")));

        Tap("Menu/Daily");
        Escape();
        Assert.Equal(100, game.Gold.Value);
    }

    [Theory, InlineData(0.1), InlineData(0.7), InlineData(1.5)]
    public void TheLargestDailyBonusIsPaidInFullWheneverTheGameCrashes(double seconds)
    {
        game.Get<DataLong>(ReferenceType.Longs, "longs.daily").Set(6);
        game.Get<DataLong>(ReferenceType.Longs, "longs.daily.days").Set(CalendarDay.Today - 1);
        Tap("Menu/Daily");
        Tap(Collect);
        Play.Wait(seconds);
        game.Crash();
        Assert.Equal(400, game.Gold.Value);
    }

    [Theory]
    [InlineData(2, true, false), InlineData(1, false, true), InlineData(0, false, false), InlineData(8, true, true)]
    public void ADayShowsWhetherItIsCollectedAndWhetherItIsNext(long streak, bool isTaken, bool isLit)
    {
        game.Get<DataLong>(ReferenceType.Longs, "longs.daily").Set(streak);
        var secondDay = UIItemType.ItemDailyBonus.Create<ItemDailyBonus>(null, new ReferenceRewardUniversal { amount = 60 }, 1)!;
        Assert.Equal((isTaken, !isTaken, isLit), (secondDay.selectedIconPlace.Active, secondDay.costPlace.Active, secondDay.blinckPlace.Active));
    }
}
