namespace Kit.Tests;

/// <summary>Weapons between the ground and a hand.</summary>
public sealed class LyingWeaponTests : Armoury
{
    readonly IWeaponsLoader loader;
    readonly InteractiveContainer interactives;
    readonly UseKey key;
    readonly HitPointsSystem player;
    readonly WeaponSwitcher hands;

    public LyingWeaponTests()
    {
        Dice.Seed(5);
        var services = new SceneObject("Services");
        (loader, interactives, key) = (services.Add<WeaponsLoader>(), services.Add<InteractiveContainer>(), services.Add<UseKey>());
        player = Unit(Blue, isMine: true);
        player.Object.Add<Inventory>().Init();
        hands = player.Object.Add<WeaponSwitcher>();
        services.Add<GameManager>().SetCurrent(player.Get<PController>()!);
    }

    [Fact]
    public void A_touch_takes_while_there_is_room_and_the_key_swaps_the_one_in_hand_back_and_forth()
    {
        var (first, second, third) = (Lay(1), Lay(1), Lay(1));
        Assert.Equal([first, second], hands.Weapons);
        Assert.Equal(third.Transform, interactives.Current?.Transform);

        hands.SetCurrent(0);
        PressUse();
        Assert.Equal([second, third], hands.Weapons);
        Assert.Equal((null, first.Transform), (first.Transform.Parent, interactives.Current?.Transform));
        Assert.InRange(first.Transform.Position.Y, -0.1, 0.6);

        // As another participant's use would arrive.
        interactives.Reaction(Message.UsedReactor, [first.Get<InteractiveReactor>()!.ID, 9]);
        Play.Wait(2);
        Assert.Equal([second, first], hands.Weapons);
        Near.Equal(hands.WeaponPoint.Position, first.Transform.Position);
        PressUse();
        Assert.Equal([second, third], hands.Weapons);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void No_shot_sees_a_lying_weapon_even_after_its_holder_has_put_it_on_his_layer()
    {
        var weapon = Lay(1);
        player.Object.SetLayerBelow(Layers.Named(UnitLayers.Enemy));
        player.Get<Inventory>()!.DropItem(weapon.Get<InventoryItem>()!);
        player.Transform.Position = new(50, 0, 0);
        Play.Wait(2);

        var down = new Ray(weapon.Transform.Position + Vector3.UnitY * 5, -Vector3.UnitY);
        Assert.True(Space.Ray(down, 9, out var seen, triggers: true) && seen.Collider.Object == weapon);
        Assert.True(Space.Ray(down, 9, out seen, UnitLayers.Shootable, triggers: true));
        Assert.False(seen.Collider.Transform.IsBelow(weapon.Transform));
    }

    [Fact]
    public void The_dead_use_nothing()
    {
        Lay(3.5f);
        player.HitPoints.Reset();
        PressUse();
        Assert.Empty(hands.Weapons);
    }

    [Fact]
    public void A_bot_goes_for_a_weapon_and_gives_a_spent_one_for_it_when_it_has_no_room()
    {
        foreach (var spent in new[] { Lay(1), Lay(1) })
        {
            var weapon = spent.Get<WeaponBehavior>()!;
            weapon.SettingsContainer.GetSetting(SettingName.Ammunition).Reset();
            weapon.Weapon.Cooldown = true;
        }
        var fresh = Lay(1);
        player.Get<PController>()!.IsMine = false;
        player.Object.Add<Vrex.BOTS.Fighter>();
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
