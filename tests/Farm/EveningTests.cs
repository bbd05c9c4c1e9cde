namespace Farm.Tests;

/// <summary>Plays on many evenings, and checks that each brings what the farm has promised.</summary>
public sealed class EveningTests : WindowTest
{
    /// <summary>Paths of the buttons that double the gold of an absence and claim the gift of the day.</summary>
    static readonly string twice = Panel("IdleResult", "Action"), claim = Panel("Daily", "Claim");

    /// <summary>
    /// From 17 January on, the player comes for thirty days, a little earlier each evening. He misses some evenings, and sometimes leaves the
    /// game open. Once, his clock is a month ahead.
    /// </summary>
    [Fact]
    public void EachEveningBringsADoublingAndTheNextGiftOfTheMonth()
    {
        game.Plant(0, automated: true);
        var (month, gifts) = (0, 0);
        var staysOpen = false;
        for (var day = 0; day < 30; day++)
        {
            if (day % 7 == 5) continue;
            var evening = new DateTime(2026, 1, 17, 22, 0, 0, DateTimeKind.Local).AddDays(day).AddMinutes(-5 * day);
            if (day == 9)
            {
                Come(evening.AddDays(31), staysOpen);
                Double();
                Claim();
                (staysOpen, gifts) = (false, 0);
            }
            Come(evening, staysOpen);
            Double();
            if (month != evening.Month) (month, gifts) = (evening.Month, 0);
            Assert.Equal((day, gifts), (day, Claim()));
            gifts++;
            Assert.Equal((day, "Tomorrow"), (day, TextOf(claim + "/Label")));
            Request(Page.Base);
            foreach (var plot in game.Farm.Slots.Plots) plot.CollectReadyIncome();
            staysOpen = day % 7 == 3;
        }
    }

    /// <summary>Starts the game at a time or, if it was left open, lets that time come.</summary>
    void Come(DateTime time, bool isOpen)
    {
        var away = time.ToUniversalTime() - Clock.Now;
        if (isOpen) FarmGame.Jump(away.TotalSeconds);
        else Return(away.TotalHours);
        Play.Wait(1);
    }

    /// <summary>Doubles the gold of the absence, which the first window must offer.</summary>
    void Double()
    {
        var shown = game.Farm.CurrentTotalReadyIncome;
        Assert.Equal((Page.IdleResult, "Double it"), (CurrentPage, Caption("IdleResult")));
        var ads = Ads.TakeOver();
        Tap(twice);
        ads.End!(true);
        Assert.InRange(game.Farm.CurrentTotalReadyIncome, 2 * shown, double.MaxValue);
        Request(Page.Base);
    }

    /// <summary>Claims the gift of the day. Returns how many gifts of the month the player had before.</summary>
    int Claim()
    {
        var (before, gift) = (game.Farm.Daily.Counter, game.Farm.Daily.Next!);
        var (collected, gold) = (game.Gold.Value, game.Gold.Value + game.Farm.CurrentTotalReadyIncome);
        Tap("CornerRight/Daily/Button");
        Tap(claim);
        Assert.Equal(before + 1, game.Farm.Daily.Counter);
        if (gift.rewardType == RRUType.Multiplication) Assert.InRange(game.Gold.Value, collected + (gift.amount - 1) * gold, double.MaxValue);
        return before;
    }
}
