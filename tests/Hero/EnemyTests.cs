using static Hero.Tests.StageObjects;

namespace Hero.Tests;

public class EnemyTests
{
    const string Tough = """ "Enemy": { "HP": { "current": 9, "max": 9 } } """;

    [Theory]
    [InlineData(30), InlineData(144)]
    public void AnEnemyRepeatsTwoSmallHopsAndABigOneAtAnyFrameRate(int frameRate)
    {
        using var game = FlatStage.Enter(EnemyAt("beet", 30));
        Play.FrameRate = frameRate;
        var beet = FindOnly<Enemy>();
        var tops = new List<(double Time, float Height)>();
        while (tops.Count < 9)
        {
            Play.Until(() => beet.EnemyRigidbody!.Velocity.Y > 1);
            Play.Until(() => beet.EnemyRigidbody!.Velocity.Y <= 0);
            tops.Add((Clock.Time, beet.Transform.Position.Y - Floor - 0.95f));
        }
        var round = tops.SkipWhile(top => top.Height < 2).Take(4).ToArray();
        Assert.Equal([5.1f, 0.3f, 0.3f, 5.1f], round.Select(top => top.Height), (wanted, height) => Math.Abs(wanted - height) < 0.25f);
        Assert.Equal(2.35, round[3].Time - round[0].Time, 0.1);
    }

    [Theory]
    [InlineData("beet", WeaponHeroType.None, 11, -15), InlineData("beet", WeaponHeroType.Shield, 13.2, 0), InlineData("radish", WeaponHeroType.None, 4.4, -21.4)]
    public void DashingIntoAnEnemyPushesItAwayWithoutDamage(string kind, WeaponHeroType held, double shove, double recoil)
    {
        using var game = FlatStage.Enter(EnemyAt(kind, 12));
        var enemy = FindOnly<Enemy>();
        game.GiveWeapon(held);
        game.DashInto(enemy);
        Assert.Equal(shove, enemy.EnemyRigidbody!.Velocity.X, 1.0);
        Assert.Equal(recoil, game.Hero.playerRigidbody.Velocity.X, 0.1);
        Assert.Equal((1, false), (enemy.HP.current, game.Hero.IsDead));
    }

    [Theory]
    [InlineData(3, true), InlineData(-3, false)]
    public void AnEnemyThatLandsOnTheHeroKillsHimButNotTheOtherWayRound(float enemyAbove, bool heroDies)
    {
        using var game = FlatStage.Enter(EnemyAt("beet", 12));
        var beet = FindOnly<Enemy>();
        game.Hero.PutAt(new(FlatStage.WorldX(12), Floor + 1.15f + Math.Max(0, -enemyAbove), 0));
        beet.Transform.Position = game.Hero.Transform.Position + new Vector3(0, enemyAbove, 0);
        beet.EnemyRigidbody!.Velocity = Vector2.Zero;
        Play.Wait(0.8);
        Assert.Equal((heroDies, false), (game.Hero.IsDead, beet.IsDead));
    }

    [Fact]
    public void WeaponsHurtATurnipOnlyDuringItsBigHopButExplosionsAlwaysDo()
    {
        using var game = FlatStage.Enter(EnemyAt("turnip", 30, Tough));
        var turnip = FindOnly<Enemy>();
        Play.Until(() => turnip.Transform.Position.Y - Floor > 4);
        turnip.OnHitByPlayerWeapon(1);
        Assert.Equal((8, false), (turnip.HP.current, turnip.shieldObject!.Active));

        Play.Until(() => turnip.shieldObject.Active);
        turnip.OnHitByPlayerWeapon(1);
        turnip.OnHitByThrowingWeapon(1);
        turnip.GetDamage(3);
        Assert.Equal(5, turnip.HP.current);
    }

    [Theory]
    [InlineData(3, WeaponHeroType.None, true), InlineData(3, WeaponHeroType.Shield, false), InlineData(4.5f, WeaponHeroType.None, false)]
    public void AnOnionKillsAHeroWithinReachOfItsAxeUnlessHeHasAShield(float distance, WeaponHeroType held, bool dies)
    {
        using var game = FlatStage.Enter(EnemyAt("onion", 15));
        var onion = FindOnly<Enemy>();
        Play.Until(() => onion.Transform.Position.Y - Floor > 4);
        Play.Until(() => onion.Transform.Position.Y - Floor < 1.1f);
        game.GiveWeapon(held);
        game.PutHeroAt(15 - distance);
        game.Hero.EnableInput(false);
        Play.Until(() => onion.IsAttacking, seconds: 1);
        Play.Until(() => !onion.IsAttacking, seconds: 1);
        Assert.Equal((dies, WeaponHeroType.None), (game.Hero.IsDead, game.Hero.CurrentBonus));
    }

    [Fact]
    public void ABossDropsItsCrownAtHalfHealthAndTheCrownIsRemovedWithTheStage()
    {
        using var game = FlatStage.Enter(EnemyAt("king", 30));
        var king = FindOnly<Enemy>();
        var crown = king.bossDroppedItem!;
        king.GetDamage(4);
        Play.Wait(3);
        Assert.Equal(1.78, crown.Transform.Position.Y - king.Transform.Position.Y, 1.2);

        king.GetDamage(1);
        Play.Wait(1);
        Assert.InRange(crown.Transform.Position.X - king.Transform.Position.X, 3, float.MaxValue);
        king.GetDamage(5);
        game.GoToStage(1);
        Assert.False(crown.IsAlive());
    }

    [Theory]
    [InlineData("blow", "splash", 1), InlineData("abyss", "fly", 0), InlineData("sail", "splash", 0), InlineData("flag", "fly", 0)]
    public void EveryDeathOfAnEnemyIsCountedOnceAndItsObjectIsRemoved(string cause, string look, int kills)
    {
        using var game = FlatStage.Enter(EnemyAt("beet", 12), FlatStage.MillSail(30));
        var beet = FindOnly<Enemy>();
        var told = 0;
        Battle.OnPlayerKilledSomebody += _ => told++;
        if (cause == "blow") beet.OnHitByPlayerWeapon(1);
        else beet.Transform.Position = new(FlatStage.WorldX(cause switch { "abyss" => 70, "sail" => 30, _ => 20 }), Floor + 1, 0);
        Play.Until(() => beet.IsDead);
        Assert.EndsWith(look, beet.enemySpriteRenderer.Picture!.Name);

        Play.Until(() => !beet.IsAlive(), seconds: 1.1);
        Assert.Equal((1, 1L, kills), (told, Battle.KillStreak, Battle.EnemyKillsLong));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void EverySecondDashAttachesABombThatHurtsAllEnemiesNearby()
    {
        const string Rooted = """ "Enemy": { "HP": { "current": 9, "max": 9 }, "playerMovementDecrease": 1000, "smallJumpsBeforeBig": 99 }, "Body2D": { "mass": 1000 } """;
        using var game = FlatStage.Enter(EnemyAt("beet", 10, Rooted), EnemyAt("beet", 13, Tough), EnemyAt("beet", 30, Tough));
        var beets = FindAll<Enemy>();
        beets[1].smallJumpsBeforeBig = 99;
        Play.Wait(2);
        game.GiveWeapon(WeaponHeroType.Bomb);
        foreach (var carried in new[] { 1, 1, 2 })
        {
            game.DashInto(beets[0]);
            Assert.Equal(carried, beets[0].playerBomb.Count(bomb => bomb.Active));
            Play.Wait(0.15);
        }
        Play.Until(() => beets[0].HP.current < 9, seconds: 1.5);
        Assert.Equal([8, 8, 9], beets.Select(beet => beet.HP.current));
        Assert.Equal(21, beets[1].EnemyRigidbody!.Velocity.X, 1.0);
        Assert.DoesNotContain(beets[0].playerBomb, bomb => bomb.Active);
    }

    [Fact]
    public void SettingTheAxeDelayOfAnEnemyWithoutAnAxeIsIgnoredAndLogged()
    {
        using var game = FlatStage.Enter(EnemyAt("beet", 12), EnemyAt("onion", 30));
        var (beet, onion) = (FindAll<Enemy>()[0], FindAll<Enemy>()[1]);
        (beet.AxeAttackDelay, onion.AxeAttackDelay) = (2, 2);
        Assert.Equal((0, 2), (beet.axeAD, onion.AxeAttackDelay));
        Assert.Contains("AxeAttackDelay", Assert.Single(game.Complaints));
    }

    [Theory]
    [InlineData(EnemyTypeHero.Axe, 0), InlineData(EnemyTypeHero.Boss2, 0), InlineData(EnemyTypeHero.Shielder, 1)]
    public void AnAxeAttackOfAnEnemyWithoutAnAxeIsLoggedAsAnError(EnemyTypeHero kind, int errors)
    {
        using var game = FlatStage.Enter(EnemyAt("beet", 30));
        var enemy = FindOnly<Enemy>();
        enemy.Type = kind;
        enemy.AxeAttack();
        Assert.Equal(errors, game.Errors.Count());
        enemy.Type = EnemyTypeHero.Axe;
        Assert.Equal(errors == 0, enemy.IsAttacking);
    }
}
