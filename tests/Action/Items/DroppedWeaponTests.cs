namespace Action.Tests;

/// <summary>Tests how weapons are picked up from the ground and dropped.</summary>
public sealed class DroppedWeaponTests : WeaponScene
{
    readonly IWeaponsLoader loader;
    readonly InteractiveContainer interactives;
    readonly InteractionInput key;
    readonly HitPointsSystem player;
    readonly WeaponSwitcher hands;

    public DroppedWeaponTests()
    {
        GameRandom.Seed(5);
        var services = new SceneObject("Services");
        loader = services.Add<WeaponsLoader>();
        interactives = services.Add<InteractiveContainer>();
        key = services.Add<InteractionInput>();
        player = Unit(Blue, isMine: true);
        player.Object.Add<Inventory>().Init();
        hands = player.Object.Add<WeaponSwitcher>();
        services.Add<GameManager>().SetCurrent(player.Get<PController>()!);
    }

    [Fact]
    public void TouchingAWeaponTakesItIfThereIsRoomAndTheUseKeySwapsWeapons()
    {
        var first = Lay(1);
        var second = Lay(1);
        var third = Lay(1);
        Assert.Equal([first, second], hands.Weapons);
        Assert.Equal(third.Transform, interactives.Current?.Transform);

        hands.SetCurrent(0);
        PressUse();
        Assert.Equal([second, third], hands.Weapons);
        Assert.Equal((null, first.Transform), (first.Transform.Parent, interactives.Current?.Transform));
        Assert.InRange(first.Transform.Position.Y, -0.1, 0.6);

        // The use by another participant arrives as this message.
        interactives.Reaction(Message.UsedReactor, [first.Get<InteractiveReactor>()!.ID, 9]);
        Play.Wait(2);
        Assert.Equal([second, first], hands.Weapons);
        Near.Equal(hands.WeaponPoint.Position, first.Transform.Position);
        PressUse();
        Assert.Equal([second, third], hands.Weapons);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void ShotsPassThroughADroppedWeapon()
    {
        var weapon = Lay(1);
        player.Object.SetLayerBelow(Layers.Named(UnitLayers.Enemy));
        player.Get<Inventory>()!.DropItem(weapon.Get<InventoryItem>()!);
        player.Transform.Position = new(50, 0, 0);
        Play.Wait(2);

        var down = new Ray(weapon.Transform.Position + Vector3.UnitY * 5, -Vector3.UnitY);
        Assert.True(PhysicsWorld.Raycast(down, 9, out var seen, triggers: true));
        Assert.Same(weapon, seen.Collider.Object);
        Assert.True(PhysicsWorld.Raycast(down, 9, out seen, UnitLayers.Shootable, triggers: true));
        Assert.False(seen.Collider.Transform.IsBelow(weapon.Transform));
    }

    [Fact]
    public void ADeadPlayerCannotTakeAWeapon()
    {
        Lay(3.5f);
        player.Damage(HitPointsSystem.Nobody, 0, player.HitPoints);
        PressUse();
        Assert.Empty(hands.Weapons);
    }

    [Fact]
    public void ABotWithAFullInventorySwapsAnEmptyWeaponForALoadedOne()
    {
        foreach (var spent in new[] { Lay(1), Lay(1) })
        {
            var weapon = spent.Get<WeaponBehavior>()!;
            weapon.SettingsContainer.GetSetting(SettingName.Ammunition).Reset();
            weapon.Weapon.Cooldown = true;
        }
        var fresh = Lay(1);
        player.Get<PController>()!.IsMine = false;
        player.Object.Add<Vrex.BOTS.CombatAI>();
        Play.Wait(5);
        Assert.Same(fresh.Get<WeaponBehavior>(), hands.CurrentWeapon);
    }

    SceneObject Lay(float z)
    {
        var weapon = Weapon().Object;
        weapon.Transform.Position = new(0, 0.2f, z);
        new SceneObject("Model", weapon.Transform).Add<MeshView>().Mesh = Mesh.FromText("box size=.1,.25,.8");
        loader.PrepareModelToSpawn(weapon);
        Play.Wait(2);
        return weapon;
    }

    void PressUse()
    {
        key.Reaction(Message.Button, [ButtonKey.Use, ButtonMode.Down]);
        Play.Wait(2);
    }
}
