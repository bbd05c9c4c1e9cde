namespace Merge.Tests;

/// <summary>Simulates a player who comes each evening for a month, a few minutes earlier each time.</summary>
public sealed class EveningsTests : IDisposable
{
    /// <summary>Gems for all quests of a day.</summary>
    const int GemsOfADay = 12;

    /// <summary>Hours of the speed boost that the player starts before he leaves.</summary>
    const int Boosted = 4;

    /// <summary>Days on which the player does not come, on which the clock is a month ahead, and on which the game has run since the evening before.</summary>
    static readonly int[] missed = [5, 12, 13], ahead = [9], open = [16];

    readonly MergeGame game = new(hasScreen: true);
    readonly double income;

    public EveningsTests()
    {
        MergeGame.Enter();
        game.Tutorial.Complete();
        game.Place(12, 13);
        SendOut();
        income = game.Board.EarningInSecond;
        game.Gold.Increment(1e9);
        Regatta.Enter();
        Regatta.SaveLastPlace();
        PlayAndLeave(collects: true);
    }

    DataTop Regatta => game.Get<DataTop>(ReferenceType.Tops, "tops.earnings");
    List<DataQuest> QuestsOfTheDay =>
        [.. game.Player.GetDatas<DataQuests>(ReferenceType.Quests)!.Items.Cast<DataQuest>().Where(quest => quest.Reference!.section == QuestSection.DailyQuests)];

    public void Dispose() => game.EndWithoutErrors();

    /// <summary>
    /// The player finds new quests, the rewards that he forgot the day before, and the gold of all hours since. A window
    /// that says that he has climbed on the leaderboard is right.
    /// </summary>
    [Fact]
    public void EachEveningBringsWhatWasPromised()
    {
        var (leftAt, hasForgotten) = (Clock.Now, false);
        for (var day = 1; day <= 30; day++)
        {
            if (missed.Contains(day)) continue;
            var (gold, gems, place) = (game.Gold.Value, game.Gems.Value, Regatta.Place);
            var evening = Play.Begin.AddDays(ahead.Contains(day) ? day + 30 : day).AddHours(13).AddMinutes(-7 * day);
            ComeBack(evening, isOpen: open.Contains(day));
            Assert.Equal((day, gems + (hasForgotten ? GemsOfADay : 0)), (day, game.Gems.Value));
            Assert.All(QuestsOfTheDay, quest => Assert.Equal((day, QuestState.Started, 0), (day, quest.State, quest.Amount)));

            if (CloseWindows().Contains(Page.CongratulationTop)) Assert.InRange(Regatta.Place, 0, place - 1);
            var hours = evening < leftAt ? 0 : (evening - leftAt).TotalHours + Boosted;
            Assert.Equal(hours, (game.Gold.Value - gold) / income / 3600, 0.02);

            hasForgotten = day % 3 == 0;
            PlayAndLeave(collects: !hasForgotten);
            leftAt = Clock.Now;
        }
    }

    void ComeBack(DateTime evening, bool isOpen)
    {
        if (!isOpen)
        {
            game.Return((evening - Clock.Now).TotalHours);
            return;
        }
        Clock.SetNow(evening);
        Play.Wait(1);
        foreach (var ship in game.Slots.Where(slot => slot.IsBusy).ToList()) ship.SetState(UnitState.Normal);
        SendOut();
    }

    void SendOut()
    {
        foreach (var ship in game.Slots.Take(2).ToList()) ship.SetState(UnitState.Busy);
    }

    /// <summary>Closes one window after the other, and returns their pages.</summary>
    static List<Page> CloseWindows()
    {
        List<Page> pages = [];
        for (; CurrentPage != Page.Base; Request(Page.Base)) pages.Add(CurrentPage);
        return pages;
    }

    void PlayAndLeave(bool collects)
    {
        for (var merge = 0; merge < 150; merge++) game.Unit(1).IncrementOwnNumber(merged: true);
        game.Resource("ads.watched").Increment(4);
        Assert.All(QuestsOfTheDay, quest => Assert.Equal(QuestState.Completed, quest.State));
        if (collects) QuestsOfTheDay.ForEach(quest => quest.Collect(game.Player));
        for (var purchase = 0; purchase < 16; purchase++) game.Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.speedboost").Activate();
    }
}
