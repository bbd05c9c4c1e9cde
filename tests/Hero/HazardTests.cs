using static Hero.Tests.StageObjects;

namespace Hero.Tests;

public class HazardTests
{
    [Theory]
    [InlineData(2, 2.02, 3, true), InlineData(2, 2.02, 4.5f, false), InlineData(3, 3, 4.5f, false)]
    public void ABombNearTheHeroExplodesAfterItsDelayAndKillsHimOnlyWithinItsRadius(int delay, double seconds, float distance, bool dies)
    {
        using var game = FlatStage.Enter(BombAt(12, $$""" "EnemyBomb": { "explosionDelay": {{delay}} } """));
        var bomb = FindOnly<EnemyBomb>();
        game.PutHeroAt(13.7f);
        Play.Until(() => FindOnly<EnemyBombExplosionZoneController>().IsArmed, seconds: 0.1);
        var lit = Clock.Time;
        game.PutHeroAt(12 + distance);
        game.Hero.EnableInput(false);
        Play.Until(() => bomb.isExploding);
        Assert.Equal(seconds, Clock.Time - lit, 0.06);
        Assert.Equal(dies, game.Hero.IsDead);

        Play.Until(() => !bomb.IsAlive(), seconds: 2);
        Assert.DoesNotContain(Scene.Roots, top => top.Name.Contains("blast"));
    }

    [Fact]
    public void ADashThrowsABombAndAShieldProtectsOnlyFromAnExplosionInFront()
    {
        using var game = FlatStage.Enter(BombAt(10), BombAt(26), BombAt(34));
        var bombs = FindAll<EnemyBomb>();
        game.DashInto(bombs[0]);
        Assert.Equal(9, bombs[0].Get<Body2D>()!.Velocity.Y, 1.1);
        Play.StepBodies(3);
        Assert.Equal((false, false), (bombs[0].isExploding, bombs[0].onIsland));

        game.GiveWeapon(WeaponHeroType.Shield);
        game.DashInto(bombs[1]);
        Assert.Equal((true, false, WeaponHeroType.None), (bombs[1].isExploding, game.Hero.IsDead, game.Hero.CurrentBonus));

        game.GiveWeapon(WeaponHeroType.Shield);
        game.PutHeroAt(37);
        bombs[2].Explode();
        Assert.True(game.Hero.IsDead);
    }

    [Fact]
    public void AnArrowStartsAChainOfExplosionsThatEachHurtAnEnemyOnce()
    {
        using var game = FlatStage.Enter(BombAt(24), BombAt(27), BombAt(30), EnemyAt("beet", 33, """ "Enemy": { "HP": { "current": 9, "max": 9 }, "smallJumpsBeforeBig": 99 } """));
        var bombs = FindAll<EnemyBomb>();
        var beet = FindOnly<Enemy>();
        var times = new List<double>();
        game.AddWeaponGrade(WeaponHeroType.Bow);
        game.PutHeroAt(13);
        game.Hero.PerformMovement();
        foreach (var bomb in bombs)
        {
            Play.Until(() => bomb.isExploding, seconds: 1);
            times.Add(Clock.Time);
        }
        Assert.Equal(0.1875, times[2] - times[1], 0.02);
        Assert.Equal(30, beet.EnemyRigidbody!.Velocity.X, 1.0);
        Assert.Equal((6, false), (beet.HP.current, game.Hero.IsDead));
    }

    /// <summary>He throws with every dash, so he could neither pass the bomb nor hold fire.</summary>
    [Theory]
    [InlineData(3, WeaponHeroType.Bow), InlineData(5, WeaponHeroType.Bow), InlineData(4, WeaponHeroType.ThrowingSpear)]
    public void ABombThatTheHeroHitsFromNearDoesNotHurtHim(int distance, WeaponHeroType weapon)
    {
        using var game = FlatStage.Enter(BombAt(12));
        var bomb = FindOnly<EnemyBomb>();
        game.GiveWeapon(weapon);
        game.PutHeroAt(12 - distance);
        game.Hero.PerformMovement();
        Play.Until(() => bomb.isExploding, seconds: 0.2);
        Play.Wait(0.5);
        Assert.False(game.Hero.IsDead);
    }

    [Theory]
    [InlineData(8, false), InlineData(7, true), InlineData(6, true)]
    public void AMillTurnsAQuarterPerSecondAndOnlyTheHighestIsSafeToHopUnder(int hub, bool dies)
    {
        using var game = FlatStage.Enter(ObjectAt($"Prefabs/Hazards/mill_{hub}", 12, "0"));
        var sails = FindOnly<Mill>().Transform;
        var axle = sails.Position;
        var before = sails.Up;
        Play.Wait(1);
        Assert.Equal(1, Vector3.Cross(before, sails.Up).Z, 0.01);

        game.PutHeroAt(12);
        for (var end = Clock.Time + 8; Clock.Time < end && !game.Hero.IsDead;) Play.Frames(1);
        Assert.Equal(dies, game.Hero.IsDead);
        Assert.Equal(0, Vector3.Distance(axle, sails.Position), 0.001);
    }

    [Fact]
    public void BricksFallStraightDownFromLeftToRightOnceTheHeroTouchesThem()
    {
        using var game = FlatStage.Enter(ObjectAt("Prefabs/Hazards/bricks_4", 12, "8"));
        var row = FindOnly<FallingBricks>();
        var bricks = row.Bricks;
        var places = bricks.ConvertAll(brick => brick.Position);
        Assert.Equal(new Vector2(6, 1.7f), row.Get<Collider2D>()!.Size);
        Play.Wait(2);
        Assert.Equal(places, bricks.Select(brick => brick.Position));

        game.Hero.PutAt(places[3] + new Vector3(0, 1.3f, 0));
        var touched = Clock.Time;
        foreach (var (place, brick) in bricks.Index())
        {
            Play.Until(() => brick.Object.Get<Sprite>()!.Picture!.Name.EndsWith("falling"));
            Assert.Equal(0.62 + place * 0.25, Clock.Time - touched, 0.04);
        }
        Play.Wait(1);
        Assert.All(bricks.Zip(places), pair =>
        {
            Assert.Equal(pair.Second.X, pair.First.Position.X, 0.01f);
            Assert.InRange(pair.Second.Y - pair.First.Position.Y, 3, float.MaxValue);
        });
    }

    [Fact]
    public void ADestroyedStageNoLongerListensForTheDeathOfTheHero()
    {
        using var game = FlatStage.Enter();
        game.GoToStage(2);
        game.BeginRun();
        game.Hero.OnHitByMill();
        Assert.True(FindOnly<DeathTrigger>().IsPlayerDead);
        Assert.Single(game.Hero.OnPlayerDeath!.GetInvocationList());
    }
}
