using Vrex.UI;
using static Shooter.Tests.WeaponStack;
using static Shooter.Tests.ShooterGame;

namespace Shooter.Tests;

/// <summary>The weapon stack in a battle. The sandpit is replaced by an empty floor without bots.</summary>
public sealed class WeaponStackSyncTests : IDisposable
{
    const string EmptyMap = """
        { "children": [
          { "use": "Battle/services" },
          { "name": "Floor", "layer": "Terrain", "Collider": { "size": [200, 2, 200], "centre": [0, -1, 0] } },
          { "name": "Start", "Spawn": { "team": 0 } },
          { "name": "Setup", "BattleSetup": { "noBots": true } }
        ] }
        """;

    readonly ShooterGame game = InLobby("scenes/lobby", ("Packages/Scenes/sandpit.json", EmptyMap));
    readonly Receiver heard = Listen();

    public void Dispose() => game.EndWithoutErrors();

    static WeaponSwitcher Hands => Scene.FindComponents<BattleSetup>().Single().Player!.Get<WeaponSwitcher>()!;
    int Announced => heard.Of(Message.StackWeaponTaken)[^1].Int();

    static void FightWith(string map, params int[] stack)
    {
        Fill(stack);
        Fight(map, GameMode.Solo);
        Play.Wait(0.2);
    }

    void AssertInStep(int inHand, params int[] carried)
    {
        Assert.Equal(carried, Hands.Weapons.Select(weapon => weapon.Get<IInventoryItem>()!.Id));
        Assert.Equal(carried, Carried);
        Assert.Equal((inHand, inHand), (Hands.CurrentWeapon!.WeaponData!.Id, Announced));
    }

    [Fact]
    public void NumberKeysAndMouseWheelSwitchTheWeaponInHandAndInTheStack()
    {
        FightWith("sandpit", Pencil, Corker, Horn);
        AssertInStep(Pencil, Pencil, Corker, Horn);

        foreach (var (key, weapon) in new[] { (Key.Three, Horn), (Key.One, Pencil), (Key.Two, Corker) })
        {
            Play.Strike(key);
            AssertInStep(weapon, Pencil, Corker, Horn);
        }
        Play.Scroll(-1);
        AssertInStep(Horn, Pencil, Corker, Horn);
    }

    [Fact]
    public void WeaponsCanBeDroppedExceptTheLastOne()
    {
        FightWith("sandpit", Pencil, Corker, Horn);
        Play.Strike(Key.Two);

        Play.Strike(Key.Q);
        Play.Wait(3);
        AssertInStep(Pencil, Pencil, Horn);

        Play.Strike(Key.Q);
        Play.Strike(Key.Q);
        Play.Strike(Key.Two);
        AssertInStep(Horn, Horn);
        Assert.Equal([Pencil, Corker, Horn], Slots);
    }

    [Fact]
    public void ADroppedWeaponCanBePickedUpAgain()
    {
        FightWith("sandpit", Pencil, Corker);
        var thrown = Hands.Weapons[0];
        Play.Strike(Key.Q);
        Play.Wait(3);

        thrown.Transform.Position = Hands.Transform.Position + Vector3.UnitY;
        Play.Wait(0.3);

        AssertInStep(Pencil, Pencil, Corker);
    }

    [Fact]
    public void AFourthWeaponReplacesTheCurrentOneAndBecomesTheFirst()
    {
        FightWith("sandpit", Pencil, Corker, Horn);
        Play.Strike(Key.Two);
        var weaponsLoader = (IWeaponsLoader)ExtensionsBase.Instance(StaticType.WeaponsLoader)!;
        var found = weaponsLoader.GetWeaponByName("rocket")!.Create();
        weaponsLoader.PrepareModelToSpawn(found);

        Hands.GetWeapon(found, dropCurrent: true);

        AssertInStep(Rocket, Rocket, Pencil, Horn);
    }

    [Theory]
    [InlineData("sandpit", new[] { Empty, Pencil })]
    [InlineData("last_toy", new[] { Pencil, Horn })]
    public void ThePlayerHasOnlyThePistolIfTheStackIsEmptyOrUnused(string map, int[] stack)
    {
        FightWith(map, stack);

        AssertInStep(Corker, Corker);
    }

    [Fact]
    public void AVehicleHasNoWeaponStack()
    {
        FightWith("tank_pit", Pencil);

        Assert.Equal((Empty, 0), (Announced, Carried.Length));
    }

    [Theory, InlineData("last_toy"), InlineData("tank_pit")]
    public void TheScoreboardShowsNoWeaponStackOnMapsThatDoNotUseIt(string map)
    {
        FightWith(map, Pencil, Horn);
        Tell(Message.Result, true, ResultContext.TabPressed);
        Assert.Empty(Scene.FindComponents<ItemShop>());
    }

    [Fact]
    public void TheScoreboardShowsTheWeaponStackWhileTabIsHeld()
    {
        FightWith("sandpit", Pencil, Horn);
        Tell(Message.Result, true, ResultContext.PlayerDead);
        Assert.Empty(Scene.FindComponents<ItemShop>());

        Tell(Message.Result, true, ResultContext.TabPressed);
        Assert.Equal(["Long Pencil", "Party Horn", "Empty"], Scene.FindComponents<ItemShop>().OrderBy(card => card.Transform.Offset.X).Select(card => card.title!.Text));

        Tell(Message.Result, false, ResultContext.TabPressed);
        Assert.Empty(Scene.FindComponents<ItemShop>());
    }
}
