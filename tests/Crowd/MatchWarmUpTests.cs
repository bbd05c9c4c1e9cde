namespace Crowd.Tests;

/// <summary>Tests the warm-up that runs before the first match. The game's own one has ended when a test begins, so each test starts another.</summary>
public sealed class MatchWarmUpTests : IDisposable
{
    readonly CrowdGame game = new();

    public void Dispose() => game.EndWithoutComplaints();

    [Fact]
    public void TheWarmUpSpawnsOnlyInvisiblePeopleAndRemovesThem()
    {
        var before = CountObjects();
        StartWarmUp();
        Play.Until(() => game.Dispatcher.Bots.Count > 0);
        Assert.All(game.Dispatcher.Bots, extra => Assert.False(extra.Model.Active));

        Play.Wait(2);

        Assert.Empty(game.Dispatcher.Bots);
        Assert.Equal(before, CountObjects());
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(7)]
    public void AMatchStartedDuringTheWarmUpHasAllCrowdsAndNoInvisiblePeople(int framesLater)
    {
        game.Dispatcher.maxNeutralsCount = Clamper.Zero;
        StartWarmUp();
        Play.Frames(framesLater);

        Tell(Message.ToBattle);
        Play.Wait(2);

        Assert.True(game.Dispatcher.Started);
        Assert.Equal(10, game.Manager.GetPlayers().Count());
        Assert.All(game.Dispatcher.Bots, bot => Assert.True(bot.Model.Active));
    }

    void StartWarmUp() => game.Manager.Object.Add<MatchWarmUp>().paths = game.Manager.Get<MatchWarmUp>()!.paths;

    static (int People, int PickUps, int Windows) CountObjects() =>
        (Scene.FindComponents<ColliderInfoCrowd>().Count(), Scene.FindComponents<BonusCrowd>().Count(), Scene.FindComponents<Window>().Count());
}
