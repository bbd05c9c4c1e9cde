using Framework.Tests.Model.Progression.Small;
using Vrex;

namespace Framework.Tests.Model.Progression;

/// <summary>The game begins on a Monday morning, so the first week has nearly seven days.</summary>
public sealed class LeaderboardsTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    string Standings => string.Join(", ", game.Top.Members.Items.Cast<DataMember>().Select(member => $"{member.PlayerId}:{member.Score}"));

    [Fact]
    public void ARestartKeepsThePlacesAndScoresOfALeaderboard()
    {
        Assert.Equal(Enumerable.Range(0, 12).Select(place => (long)place), game.Top.Members.Items.Cast<DataMember>().Select(member => member.Place));
        Assert.Equal(11, game.Top.Place);
        Assert.Equal(new DateTime(2026, 1, 12), DateTime.UnixEpoch.AddSeconds(game.Top.End));
        var before = Standings;
        game.Return();
        Assert.Equal(before, Standings);

        game.Gold.Increment(1e9);
        Play.Wait(11);
        Assert.Equal((0, 0), (game.Top.Place, game.Top.Delta));
        SmallGame.Pass(24);
        Play.Wait(11);
        Assert.NotEqual(before, Standings);
    }

    [Theory]
    [InlineData(true, 1e9, 24 * 8, 1)]
    [InlineData(true, 0, 24 * 8, 12)]
    [InlineData(true, 1e9, 24 * 30, 1)]
    [InlineData(false, 1e9, 24 * 8, 0)]
    [InlineData(true, 1e9, 24 * 6, 0)]
    public void AtTheEndOfTheWeekOnlyParticipantsGetAPlace(bool enters, double gold, double hours, long place)
    {
        if (enters) game.Top.Enter();
        game.Gold.Increment(gold);
        game.Return(hours);
        Assert.Equal(place, game.Top.RewardPlace);
        game.Return();
        Assert.Equal(place, game.Top.RewardPlace);

        // A worse place in the next week does not take the reward away.
        game.Return(24 * 7);
        if (place > 0) Assert.Equal(place, game.Top.RewardPlace);
        if (place > 0) Assert.Equal(place == 1 ? 50 : 10, game.Top.Reference!.Rewards!.GetByPlace(place)!.amount);
    }

    /// <summary>The later in a game, the less a week adds to a score that never starts anew. The player's place depends on whether he does more or less than usual.</summary>
    [Theory]
    [InlineData(1e4, 2)]
    [InlineData(1e7, 0.1)]
    [InlineData(1e9, 0.01)]
    public void ALeaderboardCanBeWonAndLostAtEachStageOfAGame(double score, double usual)
    {
        game.Gold.Increment(score);
        game.Top.Enter();
        PlayAWeek(usual);

        Assert.InRange(PlayAWeek(usual), 2, 9);
        Assert.InRange(PlayAWeek(usual * 3), 1, 2);
        PlayAWeek(usual);
        Assert.InRange(PlayAWeek(usual / 10), 9, 12);

        long PlayAWeek(double progress)
        {
            game.Top.PayReward(game.Player);
            game.Gold.Increment(game.Gold.Value * progress);
            game.Return(24 * 7);
            return game.Top.RewardPlace;
        }
    }

    /// <summary>After the correction, the player is among new rivals. His place there is better, but he has overtaken nobody.</summary>
    [Fact]
    public void AClockThatWasYearsAheadNeitherLengthensTheWeekNorBringsAClimb()
    {
        const double Years = 24 * 365 * 5;
        game.Return(Years);
        game.Top.Enter();
        game.Top.SaveLastPlace();
        Assert.Equal(11, game.Top.LastPlace);
        game.Gold.Increment(1e9);
        game.Return(-Years);
        Assert.InRange(game.Top.Left, 0, TimeSpan.FromDays(7).TotalSeconds);
        Assert.InRange(game.Top.Place, 1, 10);
        Assert.False(game.Top.HasClimbed);
    }

    [Fact]
    public void AQuestForAPlaceCountsOnlyForParticipants()
    {
        var quest = game.Quest("place");
        game.Gold.Increment(1e9);
        Play.Wait(11);
        Assert.Equal((9999, 0), (quest.Amount, quest.Level));

        game.Top.Enter();
        Assert.InRange(game.Top.Place, 3, 8);
        game.Gold.Increment(1e12);
        game.Top.UpdateStandings();
        Assert.Equal((1, QuestState.Started), (quest.Amount, quest.State));
        game.Top.SaveLastPlace();
        Assert.Equal((1, 2, QuestState.Completed), (quest.Amount, quest.Level, quest.State));

        game.Return();
        quest = game.Quest("place");
        Assert.Equal((2, QuestState.Completed), (quest.Level, quest.State));
        Assert.True(quest.Collect(game.Player));
        Assert.Equal((QuestState.Collected, 5), (quest.State, game.Gems.Value));
    }
}
