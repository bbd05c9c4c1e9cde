using static Hero.Tests.Meet;

namespace Hero.Tests;

/// <summary>Chests, coins and movers.</summary>
public class ThingTests
{
    static readonly string chestFile = Thing("Things/chest", 12, "0.85", """
        "Chest": { "weaponTieres": [2], "rewards": [{ "rewards": { "items": [{ "resourceId": "resources.gold", "amount": 10 }] } }] }
        """);

    [Fact]
    public void AChestThrowsHimBackPaysOnceAndThenLetsHimThrough()
    {
        using var game = Yard.Enter(chestFile);
        var chest = The<Chest>();
        var gold = game.Gold.Value;
        game.Ram(chest);
        Assert.InRange(game.Hero.playerRigidbody.Velocity.X, float.MinValue, -float.Epsilon);
        Play.Wait(0.5);
        game.Ram(chest);
        Play.Wait(4);
        Assert.Equal(Yard.At(12.6f), game.Place.X, 0.2);
        Assert.Equal(Floor + 0.85, chest.Transform.Position.Y, 0.05);
        Assert.Equal((gold + 13, WeaponHeroType.Bow, 0), (game.Gold.Value, game.Hero.CurrentBonus, game.Weapon(WeaponHeroType.Bow).Grade));
        Assert.Equal(0, chest.Object.Find("Look/Lid")!.Transform.LocalScale.Y);
    }

    [Fact]
    public void ADeadHeroOpensNoChest()
    {
        using var game = Yard.Enter(chestFile);
        game.Hero.PutAt(new(Yard.At(12), Floor + 4, 0));
        game.Hero.Die(withShaker: false, DeathType.Fly);
        Play.Wait(1);
        Assert.False(The<Chest>().IsOpened);
    }

    [Fact]
    public void ACoinIsTakenByTheHeroNotByHisSwordAndPaysOne()
    {
        using var game = Yard.Enter(Thing("Things/coin", 5), Thing("Things/coin", 12));
        var gold = game.Gold.Value;
        game.Arm(WeaponHeroType.Sword);
        Play.Wait(1);
        game.Stand(12);
        Play.Wait(3);
        Assert.Equal((gold + 1, 1, Yard.At(5)), (game.Gold.Value, Battle.CoinsGotLong, The<Coin>().Transform.Position.X));
    }

    [Fact]
    public void ATossedCoinFliesToItsTargetAndPaysThere()
    {
        using var game = Yard.Enter();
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
    public void AMoverPutsItsObjectBackAndTellsOnlyOfAWholeFlight(double seconds, bool tells)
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
        var mover = The<ObjectToObjectMover>();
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
    public void AChestThatIsToGoWaitsForItsClip()
    {
        using var game = Yard.Enter(chestFile);
        var chest = The<Chest>();
        chest.StartRoutine(chest.ChestDestroyer(1));
        Play.Wait(0.9);
        Assert.True(chest.IsAlive());
        Play.Wait(0.2);
        Assert.False(chest.IsAlive());
    }
}
