using static Crowd.Tests.CrowdGame;

namespace Crowd.Tests;

/// <summary>Recruiting, stealing followers, defeating leaders and walking in formation. The town has only the people that a test adds.</summary>
public sealed class CrowdTests : IDisposable
{
    readonly CrowdGame game = new();
    readonly PlayerCrowd mine;

    public CrowdTests()
    {
        mine = game.StartEmptyMatch();
        Move(mine, Street);
    }

    public void Dispose() => game.EndWithoutComplaints();

    [Fact]
    public void AStrollerWithinReachJoinsAndTakesTheColourOfTheCrowd()
    {
        var (near, far) = (game.AddStroller(Street + new Vector3(0, 0, 9.5f)), game.AddStroller(Street + new Vector3(0, 0, 14)));
        Play.StepBodies(3);

        Assert.Equal((7, 0, Spawn.NoTeam), (mine.Count, near.Controller!.Team, far.Controller!.Team));
        Assert.Equal(mine.Color, near.Renderer!.Material.Color);
        Assert.NotEqual(mine.Color, far.Renderer!.Material.Color);
        Assert.Equal((6L, 7.0), (game.Long("recruits.session").Value, mine.MatchStats.Stats[Stat.Recruit]));
    }

    [Theory]
    [InlineData(12, 8, false, true)]
    [InlineData(8, 12, false, true)]
    [InlineData(10, 10, false, false)]
    [InlineData(12, 8, true, false)]
    public void ALargerCrowdTakesFollowersFromASmallerOneUnlessThatIsShielded(int own, int other, bool isShielded, bool takes)
    {
        game.Grow(mine, own);
        var bot = game.AddBot(1, other, Street + Vector3.UnitZ * 30);
        bot.Shield = isShielded;

        Move(bot, Street + Vector3.UnitZ * 5);
        Play.Wait(0.1);

        Assert.Equal(takes ? Math.Sign(own - other) : 0, Math.Sign(mine.Count - own));
        Assert.Equal(own + other, mine.Count + bot.Count);
        Assert.Equal(Math.Max(mine.Count - own, 0), game.Long("steals").Value);
    }

    [Fact]
    public void ALeaderWithoutFollowersIsDefeatedByAFollowerOfAnotherCrowdButNotByItsLeader()
    {
        var bot = game.AddBot(1, 1, Street + Vector3.UnitZ * 40);
        foreach (var follower in mine.Followers) (follower.Enabled, follower.Transform.Position) = (false, Street - Vector3.UnitZ * 15);
        bot.ColliderInfo.PlaceAt(Street + Vector3.UnitZ);
        Play.Wait(0.5);
        Assert.False(bot.IsDead);

        mine.Followers[0].Transform.Position = Street;
        Play.Wait(0.5);

        Assert.True(bot.IsDead);
        Assert.Equal((1, 0), (bot.Team, bot.Controller.Team));
        Assert.Equal(6 + 1 + game.Dispatcher.killBonus, mine.Count);
        Assert.Equal((1L, 1.0), (game.Long("kills").Value, mine.MatchStats.Stats[Stat.Kills]));
    }

    [Fact]
    public void ALeaderWithAFollowerOrTheInitialShieldIsNotDefeated()
    {
        var accompanied = game.AddBot(1, 2, Street + Vector3.UnitZ * 40);
        var newcomer = game.Dispatcher.InstantiateBot(2, game.Skins.Neutral, mine.Followers[0].Transform.Position)!;
        newcomer.Brain!.Enabled = false;
        foreach (var follower in accompanied.Followers) follower.Enabled = false;
        accompanied.ColliderInfo.PlaceAt(mine.Followers[1].Transform.Position);
        Play.Wait(1);

        Assert.False(accompanied.IsDead || newcomer.Player!.IsDead);
    }

    [Fact]
    public void FollowersOfADefeatedLeaderBecomeStrollersAndCanJoinAnotherCrowd()
    {
        var bot = game.AddBot(1, 2, Street + Vector3.UnitZ * 40);
        var orphan = (ColliderInfoCrowd)bot.Followers[0].ColliderInfo!;

        bot.SetDead(mine);
        Assert.Equal((Spawn.NoTeam, 1), (orphan.Controller!.Team, game.Dispatcher.Neutrals));

        orphan.PlaceAt(Street + Vector3.UnitZ * 5);
        Play.StepBodies(3);
        Assert.Equal((7, 0), (mine.Count, orphan.Controller.Team));
    }

    [Fact]
    public void TheDefeatOfThePlayerEndsTheMatchAndOpensTheDefeatPage()
    {
        var bot = game.AddBot(1, 20, Street + Vector3.UnitZ * 60);

        Defeat(bot, mine);

        Assert.Equal((Page.Respawn, false, 2), (CurrentPage, game.Dispatcher.Started, mine.Position));
        Assert.Equal(5, mine.MatchStats.RewardPlace!.amount);
    }

    [Fact]
    public void TheLeaderOfTheLargestCrowdWearsTheCrownAndKeepsItOnATie()
    {
        var bot = game.AddBot(1, 6, Street + Vector3.UnitZ * 60);
        Assert.Equal((true, false), Crowns());
        game.Grow(bot, 7);
        Assert.Equal((false, true), Crowns());
        game.Grow(mine, 7);
        Play.Wait(3);
        Assert.Equal((false, true), Crowns());

        (bool, bool) Crowns() => (Wears(mine), Wears(bot));
        static bool Wears(PlayerCrowd crowd) => crowd.ColliderInfo.Model.FindByName("Crown") is { ActiveInScene: true };
    }

    [Fact]
    public void PlacesInAFormationFormRingsAndFreedOnesAreUsedFirst()
    {
        var formation = new Formation(new SceneObject("root").Transform, 8, 1.5f);
        var places = Enumerable.Range(0, 8 + 12 + 16 + 20 + 24).Select(_ => formation.Take()).ToList();

        Assert.All(places[..8], place => Assert.Equal(3, place.Position.Length(), 0.001));
        Assert.All(places[^24..], place => Assert.Equal(7.5, Vector3.Distance(place.Position, new(0, 0, -3)), 0.001));
        formation.Leave(places[3]);
        formation.Leave(places[3]);
        Assert.Same(places[3], formation.Take());
        Assert.DoesNotContain(formation.Take(), places);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void TwoHundredFollowersWalkAroundTheFountainAndCatchUpWithTheLeader(int frameRate)
    {
        Play.FrameRate = frameRate;
        game.Grow(mine, 200);
        Move(mine, Centre + new Vector3(7.5f, 0, -12));
        Play.Wait(1);

        Play.Press(SimulatedPlayer.PointerStart);
        SimulatedPlayer.SteerTowards(Vector3.UnitZ);
        Play.Wait(2.4);
        SimulatedPlayer.SteerTowards(-Vector3.UnitX);
        Play.Wait(1.5);
        SimulatedPlayer.SteerTowards(-Vector3.UnitZ);
        Play.Wait(3.4);
        SimulatedPlayer.SteerTowards(Vector3.UnitX);
        Play.Wait(2.5);

        Assert.InRange(Vector3.Distance(mine.Transform.Position, Centre + new Vector3(17.5f, 0, -22)), 0, 1.5);
        Assert.InRange(mine.Followers.Count(follower => Vector3.Distance(follower.Transform.Position, follower.MainTarget!.Position) < 8), 180, 199);
    }

    [Theory]
    [InlineData(null, 20, false)]
    [InlineData(null, 60, true)]
    [InlineData("dayOfForce", 6, true)]
    public void ACarIsDestroyedByALargeCrowdOrOnTheDayOfForceAndRestoredInTheHangar(string? day, int count, bool breaks)
    {
        game.SetDay(day);
        game.Grow(mine, count);
        var car = Scene.FindComponents<CrashableObject>().First(car => car.HP == 20);

        Move(mine, car.Transform.Position + car.Transform.Right * 3 - car.Transform.Forward * 12);
        Play.Press(SimulatedPlayer.PointerStart);
        SimulatedPlayer.SteerTowards(car.Transform.Forward);
        Play.Wait(3);

        Assert.Equal((breaks, breaks), (!car.Object.Active, mine.MatchStats.Stats.ContainsKey(Stat.Car)));
        game.CollectAndLeave();
        Assert.True(car.Object.Active);
        Assert.Equal(breaks ? 1 : 0, game.Long("crash.cars").Value);
    }

    [Fact]
    public void ABotStopsHuntingACrowdThatHasGrownToItsOwnSize()
    {
        var (hunter, brain) = AddHunter(Street + Vector3.UnitZ * 90);
        var stroller = game.AddStroller(Street + new Vector3(40, 0, 110));
        Assert.Same(mine.Transform, brain.Target);

        game.Grow(mine, hunter.Count);
        Play.Wait(0.6);

        Assert.Same(stroller.Transform, brain.Target);
    }

    [Fact]
    public void ADefeatedLeaderKeepsFollowingTheWinnerWhenTheCrowdThatItHuntedGrows()
    {
        var (hunter, brain) = AddHunter(Street + Vector3.UnitZ * 90);
        var winner = game.AddBot(2, 30, Street + new Vector3(220, 0, 0));
        Defeat(winner, hunter);
        Move(winner, winner.Transform.Position);
        hunter.ColliderInfo.PlaceAt(brain.MainTarget!.Position);

        game.Grow(mine, 10);
        Play.Wait(4);

        Assert.InRange(Vector3.Distance(brain.Transform.Position, brain.MainTarget.Position), 0, 6);
    }

    [Fact]
    public void ABotGoesToTheNearestStrollersAndNotToTheOldest()
    {
        var bot = game.AddBot(1, 1, Street + Vector3.UnitX * 220);
        foreach (var metres in (int[])[60, 18])
            for (var i = 0; i < 8; i++) game.AddStroller(bot.Transform.Position + new Vector3(i - 4, 0, metres));
        Play.Frames(2);
        var brain = (AIGangs)bot.AI!;
        (brain.SearchDistance, brain.AgressionCount) = (70, 100);

        brain.Search(enemy: false);

        Assert.InRange(Vector3.Distance(brain.Target!.Position, bot.Transform.Position), 15, 21);
    }

    /// <summary>Adds a bot with twelve people and waits until it has chosen a target.</summary>
    (PlayerCrowd, AIGangs) AddHunter(Vector3 place)
    {
        var hunter = game.AddBot(1, 12, place);
        var brain = (AIGangs)hunter.AI!;
        brain.ClearActions();
        brain.SearchSoon(enemy: true);
        brain.Enabled = true;
        Play.Until(() => brain.Target != null);
        return (hunter, brain);
    }
}
