namespace Crowd.Tests;

public sealed class EveningTests : ScreenTest
{
    static readonly int[] gifts = [40, 60, 80, 110, 150, 200, 400];

    /// <summary>The player comes a little earlier each evening. He misses one, and once his clock is a month ahead.</summary>
    [Fact]
    public void EachEveningBringsTheNextGiftAndASpecialDayButNoRequestForARatingBeforeAWin()
    {
        const int missed = 4, ahead = 6, withTheGameOpen = 8;
        var (evening, visits) = (new DateTime(2026, 1, 5, 22, 0, 0, DateTimeKind.Local), 0);
        for (var day = 1; day <= 10; day++)
        {
            evening = evening.AddDays(1).AddMinutes(-7);
            if (day == missed) continue;
            var (now, coins) = (evening.AddDays(day == ahead ? 30 : 0).ToUniversalTime(), game.Coins.Value);
            if (day != withTheGameOpen) game.Return((now - Clock.Now).TotalHours);
            else Clock.SetNow(now);

            var seen = game.ClosePopups();

            Assert.Equal((gifts[visits++ % gifts.Length], true), (game.Coins.Value - coins, game.SpecialDays.CurrentIsActual));
            Assert.Equal([Page.DailyBonus, Page.CongratulationUniversal], seen);
            Assert.Empty(game.Complaints);
            game.Long("wins.daily").Increment(1);
        }
    }
}
