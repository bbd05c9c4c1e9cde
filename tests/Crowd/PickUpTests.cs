using static Crowd.Tests.CrowdGame;

namespace Crowd.Tests;

/// <summary>Pick-ups, their timed effects, and statuettes.</summary>
public sealed class PickUpTests : IDisposable
{
    readonly CrowdGame game = new();

    BonusesController Spawner => game.Manager.bonusesController!;

    public void Dispose() => game.EndWithoutComplaints();

    [Theory]
    [InlineData("speed", null, 20, 8)]
    [InlineData("radius", null, 10, 16)]
    [InlineData("magnet", null, 10, 24)]
    [InlineData("magnet", "doubleBonuses", 10, 48)]
    public void ATimedEffectLastsTenSecondsFromTheLastPickUp(string kind, string? day, float speed, float radius)
    {
        game.SetDay(day);
        var mine = StartMatchOnStreet();
        PlacePickUp(kind, mine.Transform.Position);
        RunningGame.Wait(5);
        PlacePickUp(kind, mine.Transform.Position);
        RunningGame.Wait(9.5);
        Assert.Equal((speed, radius, true), State());
        RunningGame.Wait(1);
        Assert.Equal((10, 8, false), State());

        (float, float, bool) State() => (mine.Followers[0].Controller!.Speed, mine.Recruiter.Collider!.Radius, mine.ColliderInfo.Model.Find("BonusEffect")!.Active);
    }

    [Fact]
    public void TheLargerOfTwoRecruitingRadiusesAppliesUntilItsEffectEnds()
    {
        var mine = StartMatchOnStreet();
        PlacePickUp("magnet", mine.Transform.Position);
        RunningGame.Wait(4);
        PlacePickUp("radius", mine.Transform.Position);
        Assert.Equal(24, mine.Recruiter.Collider!.Radius);
        RunningGame.Wait(7);
        Assert.Equal(16, mine.Recruiter.Collider.Radius);
        RunningGame.Wait(4);
        Assert.Equal(8, mine.Recruiter.Collider.Radius);
    }

    [Fact]
    public void AShieldPickUpDoesNotShortenTheLongInitialShieldOfABeginnerMatch()
    {
        game.Manager.firstMatches = 1;
        var mine = StartMatchOnStreet();
        PlacePickUp("shield", mine.Transform.Position);
        RunningGame.Wait(35);
        Assert.True(mine.Shield);
        RunningGame.Wait(6);
        Assert.False(mine.Shield);
    }

    [Fact]
    public void TheSpeedEffectAppliesToNewFollowersAndEndsForStolenOnes()
    {
        var mine = StartMatchOnStreet();
        var bot = game.AddBot(1, 30, Street + Vector3.UnitZ * 60);
        PlacePickUp("speed", mine.Transform.Position);
        var stolen = (ColliderInfoCrowd)mine.Followers[0].ColliderInfo!;

        game.Grow(mine, 7);
        bot.Recruiter.SetMine(stolen, attack: true);
        Play.Frames(3);

        Assert.Equal((20, 10), (mine.Followers[^1].Controller!.Speed, stolen.Controller!.Speed));
    }

    [Fact]
    public void TheX2EffectAddsOneExtraFollowerForEachRecruitedStroller()
    {
        var mine = StartMatchOnStreet();
        PlacePickUp("x2", mine.Transform.Position);
        for (var i = 0; i < 3; i++) game.AddStroller(Street + new Vector3(i, 0, 5));
        Play.Wait(1);
        Assert.Equal(6 + 6, mine.Count);
    }

    [Theory]
    [InlineData(null, 10, 20)]
    [InlineData("doubleBonuses", 20, 40)]
    public void PeopleAndCoinsArriveAtOnceAndABotGetsNoCoins(string? day, int people, int coins)
    {
        game.SetDay(day);
        var mine = StartMatchOnStreet();
        var bot = game.AddBot(1, 1, Street + Vector3.UnitZ * 60);
        PlacePickUp("people", mine.Transform.Position);
        PlacePickUp("coins", mine.Transform.Position);
        var lost = PlacePickUp("coins", bot.Transform.Position);

        Assert.Equal((6 + people, coins, false), (mine.Count, game.Coins.Value, lost.IsAlive()));
    }

    [Fact]
    public void AFollowerDoesNotTakePickUps()
    {
        var follower = StartMatchOnStreet().Followers[0];
        (follower.Enabled, follower.Transform.Position) = (false, Street + Vector3.UnitZ * 15);
        Assert.True(PlacePickUp("shield", follower.Transform.Position).IsAlive());
    }

    [Theory]
    [InlineData(null, "")]
    [InlineData("dayOfSpeed", "speed")]
    [InlineData("magnet", "magnet radius")]
    public void PickUpsAppearUpToTheirLimitWithoutTheKindsThatTheSpecialDayExcludes(string? day, string missing)
    {
        var kinds = KindsOfPlacedPickUps(day);
        Assert.Equal(Spawner.bonuses.Select(bonus => bonus.Name).Except(missing.Split(' ')).Order(), kinds);
        Assert.InRange(Spawner.BonusesOnScene.Count, 60, 62);
        Assert.Equal(Spawner.BonusesOnScene.Count, Scene.FindComponents<BonusCrowd>().Count);
    }

    [Fact]
    public void AMatchHasOnlyOneKindOfPickUpOnTheSpecialDayForIt() => Assert.Single(KindsOfPlacedPickUps("oneBonus"));

    [Theory]
    [InlineData(null, 1)]
    [InlineData("doubleStatuettes", 2)]
    public void StatuettesAppearOnlyForLockedSkinsAndUnlockThemWhenCollected(string? day, int worth)
    {
        game.SetDay(day);
        game.Long("statuette.cat").Set(99);
        game.Long("statuette.robot").Set(99);
        game.Long("statuette.dino").Set(10 - worth);
        game.Dispatcher.botsCount = 0;
        var mine = game.StartMatch();
        Play.Wait(0.5);
        Assert.InRange(game.Manager.Statuettes.Gifts.Count, 3, 8);
        Assert.All(game.Manager.Statuettes.Gifts, gift => Assert.Same(game.Skin("dino").Reference!.MeshNA, gift.renderer!.Mesh));
        Assert.False(game.Skin("dino").Available(game.Player));

        Move(mine, game.Manager.Statuettes.Gifts[0].Transform.Position);
        Play.Wait(0.1);
        Assert.Equal((true, worth), (game.Skin("dino").Available(game.Player), mine.MatchStats.Stats[Stat.Statuette]));

        game.CollectAndLeave();
        game.StartMatch();
        Play.Wait(0.5);
        Assert.Empty(Scene.FindComponents<UnitGift>(evenInactive: true));
    }

    PlayerCrowd StartMatchOnStreet()
    {
        var mine = game.StartEmptyMatch();
        Move(mine, Street);
        return mine;
    }

    /// <summary>Places a pick-up and waits until somebody there has taken it.</summary>
    static SceneObject PlacePickUp(string kind, Vector3 place)
    {
        var bonus = Resources.Load<Template>("Prefabs/Bonuses/" + kind)!.Create();
        bonus.Transform.Position = place;
        Play.Wait(0.2);
        return bonus;
    }

    /// <summary>Returns the kinds of pick-up that appear in a match with many of them.</summary>
    IEnumerable<string> KindsOfPlacedPickUps(string? day)
    {
        game.SetDay(day);
        StartMatchOnStreet();
        Spawner.StopCoroutines();
        (Spawner.bonusesMax, Spawner.bonusesTimer) = (60, 0.02f);
        Spawner.StartCoroutines();
        Play.Wait(2);
        return Spawner.BonusesOnScene.Select(bonus => bonus.Get<IBonus>()!.Type).Distinct().Order();
    }
}
