namespace Merge.Tests;

/// <summary>The first minutes of a newcomer, who is led by a hand and two guides.</summary>
public sealed class TutorialTests : IDisposable
{
    /// <summary>The first step that waits for nothing yet.</summary>
    const long End = 16;

    readonly MergeGame game = new(hasScreen: true);

    public TutorialTests() => MergeGame.Enter(guided: true);

    public void Dispose()
    {
        var errors = game.Errors.ToArray();
        game.Dispose();
        Assert.Empty(errors);
    }

    /// <summary>Whoever leaves after each step, or whose game crashes then, comes as far as the others.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverDoesWhatTheScreenShowsIsLedThroughTheGame(bool? crashes)
    {
        for (var step = 0L; step < End; step++)
        {
            var begin = Clock.Time;
            while (game.Tutorial.Step == step)
            {
                Newcomer.DoAsShown();
                Assert.True(Clock.Time - begin < 40, $"stuck in step {step} with {string.Join(", ", game.Cells)}");
            }
            if (crashes == null) continue;
            if (crashes == true) game.Save();
            var resumed = game.Tutorial.Step;
            if (crashes == true) game.Crash();
            else game.Return();
            Assert.True(game.Tutorial.Step >= resumed, $"back from step {resumed} to {game.Tutorial.Step}");
        }
        Assert.Equal(End, game.Tutorial.Step);
        Assert.InRange(Clock.Now - MergeGame.Begin, TimeSpan.FromSeconds(30), TimeSpan.FromMinutes(4));
    }
}
