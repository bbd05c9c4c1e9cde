using static Hero.Tests.StageObjects;

namespace Hero.Tests;

/// <summary>Tests of chests, coins and movers.</summary>
public class PickUpTests
{
    static readonly string chestFile = ObjectAt("Things/chest", 12, "0.85", """
        "Chest": { "weaponTieres": [2], "rewards": [{ "rewards": { "items": [{ "resourceId": "resources.gold", "amount": 10 }] } }] }
        """);

    [Fact]
    public void AChestThrowsTheHeroBackPaysOnceAndThenLetsHimPass()
    {
        using var game = FlatStage.Enter(chestFile);
        var chest = FindOnly<Chest>();
        var gold = game.Gold.Value;
        game.DashInto(chest);
        Assert.InRange(game.Hero.playerRigidbody.Velocity.X, float.MinValue, -float.Epsilon);
        Play.Wait(0.5);
        game.DashInto(chest);
        Play.Wait(4);
        Assert.Equal(FlatStage.WorldX(12.6f), game.Place.X, 0.2);
        Assert.Equal(Floor + 0.85, chest.Transform.Position.Y, 0.05);
        Assert.Equal((gold + 13, WeaponHeroType.Bow, 0), (game.Gold.Value, game.Hero.CurrentBonus, game.Weapon(WeaponHeroType.Bow).Grade));
        Assert.Equal(0, chest.Object.Find("Look/Lid")!.Transform.LocalScale.Y);
    }

    [Fact]
    public void ADeadHeroOpensNoChest()
    {
        using var game = FlatStage.Enter(chestFile);
        game.Hero.PutAt(new(FlatStage.WorldX(12), Floor + 4, 0));
        game.Hero.Die(withShaker: false, DeathType.Fly);
        Play.Wait(1);
        Assert.False(FindOnly<Chest>().IsOpened);
    }

    [Fact]
    public void ACoinIsCollectedByTheHeroButNotByHisSword()
    {
        using var game = FlatStage.Enter(ObjectAt("Things/coin", 5), ObjectAt("Things/coin", 12));
        var gold = game.Gold.Value;
        game.AddWeaponGrade(WeaponHeroType.Sword);
        Play.Wait(1);
        game.PutHeroAt(12);
        Play.Wait(3);
        Assert.Equal((gold + 1, 1, FlatStage.WorldX(5)), (game.Gold.Value, Battle.CoinsGotLong, FindOnly<Coin>().Transform.Position.X));
    }

    [Fact]
    public void ACollectedCoinFliesToItsTargetAndIsPaidThere()
    {
        using var game = FlatStage.Enter();
        var gold = game.Gold.Value;
        var target = new SceneObject("Target").Transform;
        var thing = new SceneObject("Coin");
        target.Position = new(0, 30, 0);
        thing.Add<CollectedCoin>(coin => coin.Target = target);
        Play.Wait(0.3);
        Assert.Equal(gold, game.Gold.Value);
        Play.Until(() => thing.Transform.Position.Y > 25, seconds: 1.5);
        Play.Until(() => !thing.IsAlive(), seconds: 1);
        Assert.Equal(gold + 1, game.Gold.Value);
    }

    [Theory]
    [InlineData(1, true), InlineData(0.5, false)]
    public void AMoverReturnsItsObjectAndReportsOnlyACompletedFlight(double seconds, bool tells)
    {
        using var play = new Play(("flight.json", """
            { "children": [
              { "name": "Star", "active": false, "rect": { "offset": [10, 0] } },
              { "name": "Bar", "rect": { "offset": [100, 200] } },
              { "name": "Mover", "ObjectToObjectMover": {
                "enabled": false, "speedCurve": [[0, 0], [2, 0.5]],
                "moveObject": { "settedObject": "Star", "enableObjectOnEnd": false }, "targetObject": { "settedObject": "Bar" } } }
            ] }
            """));
        Play.Open("flight");
        var mover = FindOnly<ObjectToObjectMover>();
        var star = Scene.Find("Star", evenInactive: true)!;
        var told = new List<bool>();
        mover.onEndMovement += told.Add;
        mover.Enabled = true;
        Play.Wait(0.21);
        Assert.True(star.Active);
        Assert.Equal(74, star.Transform.Position.Y, 1.0);

        Play.Wait(seconds - 0.2);
        mover.Enabled = false;
        Play.Wait(1);
        Assert.Equal(tells ? [true] : [], told);
        Assert.Equal((false, new Vector3(10, 0, 0), true), (star.Active, star.Transform.Position, Play.Find("Bar").Active));
    }

    [Fact]
    public void AChestIsRemovedOnlyAfterTheGivenDelay()
    {
        using var game = FlatStage.Enter(chestFile);
        var chest = FindOnly<Chest>();
        chest.StartRoutine(chest.ChestDestroyer(1));
        Play.Wait(0.9);
        Assert.True(chest.IsAlive());
        Play.Wait(0.2);
        Assert.False(chest.IsAlive());
    }
}
