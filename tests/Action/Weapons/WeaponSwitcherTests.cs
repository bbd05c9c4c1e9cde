namespace Action.Tests;

public sealed class WeaponSwitcherTests : WeaponScene
{
    readonly InputController input;
    readonly HitPointsSystem unit;
    readonly WeaponSwitcher switcher;

    public WeaponSwitcherTests()
    {
        input = new SceneObject("Input").Add<InputController>();
        unit = Unit(Blue, isMine: true);
        switcher = unit.Object.Add<WeaponSwitcher>();
    }

    [Theory, InlineData(1, 2), InlineData(-1, 1), InlineData(0.04f, 0)]
    public void TheMouseWheelSwitchesWeaponsAndOnlyTheOneInHandFires(float wheel, int drawn)
    {
        WeaponBehavior[] weapons = [Arm(unit, Weapon()), Arm(unit, Weapon()), Arm(unit, Weapon())];
        switcher.SetCurrent(0);
        input.Event(Message.Axis, Axis.Mouse_Scroll, wheel);
        Play.Wait(1);
        foreach (var weapon in weapons) input.AddSubscriber(weapon);
        Fire();
        Assert.Equal([weapons[drawn]], weapons.Where(weapon => weapon.Object.Active));
        Assert.Equal([weapons[drawn]], weapons.Where(weapon => Ammo(weapon).Cage < 7));
        Assert.Equal([weapons[drawn]], Of(hub.Heard, Message.WeaponChase)[^1]);
    }

    [Theory, InlineData(1, 1), InlineData(-1, 0)]
    public void TheMouseWheelDrawsTheLastOrFirstWeaponIfNoneIsInHand(float wheel, int drawn)
    {
        WeaponBehavior[] weapons = [Arm(unit, Weapon()), Arm(unit, Weapon()), Arm(unit, Weapon())];
        switcher.Drop(weapons[2].Object);
        switcher.ChangeWeapon(wheel);
        Assert.Same(weapons[drawn], switcher.CurrentWeapon);
    }

    [Fact]
    public void AWeaponKeepsTypeSubscribersAndAmmunitionWhenDrawnAgain()
    {
        var launcher = Weapon(weapon => (weapon.type, weapon.hit) = (WeaponType.Shell, HitType.Explosion), (SettingName.Cage, new(1)));
        launcher.Object.Add<EffectSettings>().SetEffect(EffectTarget.Shot, 24, []);
        var heard = Listen(launcher.Weapon);
        Arm(unit, launcher);
        Fire();
        Arm(unit, Weapon());
        switcher.SetCurrent(0);
        Play.Wait(1);
        Fire();
        Assert.Equal((0, 41), Ammo(launcher));
        Assert.Equal(2, Of(heard.Heard, Message.ShellRequest).Count);
        Assert.Equal((HitType.Explosion, 24), (launcher.hit, launcher.Get<EffectSettings>()!.settings.Single().id));
    }

    [Fact]
    public void AWeaponWithoutAMagazineStillHasNoneAfterARespawn()
    {
        var club = Arm(unit, Weapon(weapon => weapon.type = WeaponType.Melee, (SettingName.Cage, new(0, 1)), (SettingName.Cooldown, new(-1, -1, 1))));
        Arm(unit, Weapon());
        unit.DamageReceive(0, 0, FullHealth);
        Play.Wait(HitPointsSystem.RespawnSeconds + 1);

        switcher.SetCurrent(0);
        club.Refresh();
        Assert.Equal(0, Ammo(club).Cage);
        for (var blow = 0; blow < 2; blow++)
        {
            Play.Wait(1);
            Assert.True(club.Use());
        }
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2)]
    public void ACarriedWeaponThatIsDestroyedIsRemovedFromSwitcherAndInventory(int destroyed)
    {
        var inventory = unit.Object.Add<Inventory>();
        inventory.Init();
        inventory.GetSlot(ItemShopType.ItemPrimary)!.MaxSize = 3;
        List<WeaponBehavior> weapons = [Arm(unit, Item()), Arm(unit, Item()), Arm(unit, Item())];
        switcher.SetCurrent(1);
        weapons[destroyed].Object.Destroy();
        Play.Frames(1);
        weapons.RemoveAt(destroyed);

        Assert.Equal((destroyed == 1, 2), (switcher.CurrentWeapon == null, inventory.AllItems.Count));
        List<IWeaponBehaviour?> drawn = [];
        for (var notch = 0; notch < 4; notch++)
        {
            switcher.ChangeWeapon(-1);
            drawn.Add(switcher.CurrentWeapon);
        }
        Assert.Equal(2, drawn.Intersect(weapons).Count());
        Assert.DoesNotContain(null, drawn);
        Assert.True(switcher.GetWeapon(Item().Object, dropCurrent: false));
    }

    [Fact]
    public void ForcingAWeaponIntoAFullSlotDropsTheOneInHand()
    {
        unit.Object.Add<Inventory>().Init();
        var first = Item();
        var second = Item();
        var third = Item();
        Assert.True(switcher.GetWeapon(first.Object, dropCurrent: true) && switcher.GetWeapon(second.Object, dropCurrent: true));
        Assert.False(switcher.GetWeapon(third.Object, dropCurrent: false));
        switcher.SetCurrent(0);
        Assert.True(switcher.GetWeapon(third.Object, dropCurrent: true));
        Play.Wait(1);
        Fire();
        Assert.Equal([second.Object, third.Object], switcher.Weapons);
        Assert.Equal((true, null, 7, 6), (first.Object.Active, first.Transform.Parent, Ammo(first).Cage, Ammo(third).Cage));

        Press(Arm(Unit(Red, new(9, 0, 0)), first));
        Assert.Equal((Red, 6), (first.Weapon.Team, Ammo(first).Cage));
    }

    [Fact]
    public void ASidearmFiresWithItsOwnKeyAndIsNotShownOnTheScreen()
    {
        var (gun, grenade) = (Arm(unit, Weapon()), Arm(unit, Weapon(weapon => weapon.keyShoot = ButtonKey.Grenade)));
        hub.Heard.Clear();
        input.Event(Message.Button, ButtonKey.Grenade, ButtonMode.Press);
        Assert.Equal((gun, 7, 6), (switcher.CurrentWeapon, Ammo(gun).Cage, Ammo(grenade).Cage));
        Assert.Empty(hub.Heard);
    }

    [Fact]
    public void OnlyAUnitThatHasAGrenadeShowsAThrow()
    {
        var heard = new Receiver();
        var animation = unit.Object.Add<AnimatorDirectInputHandler>();
        animation.AddSubscriber(heard);
        Arm(unit, Weapon());
        foreach (var throws in (int[])[0, 1])
        {
            animation.Reaction(Message.Button, [ButtonKey.Grenade, ButtonMode.Down]);
            Assert.Equal(throws, heard.Heard.Count(told => told.Message == Message.AnimationRequest));
            Arm(unit, Weapon(weapon => weapon.keyShoot = ButtonKey.Grenade));
        }
    }

    [Fact]
    public void AddingNullAsASubscriberOfAWeaponOrItsItemIsLogged()
    {
        var weapon = Arm(unit, Item());
        Play.Frames(2);
        Assert.DoesNotContain(play.Lines, line => line.Level != LogLevel.Info);
        weapon.AddSubscriber(null);
        weapon.Get<InventoryItem>()!.AddSubscriber(null);
        Assert.Equal(["Subscriber is null!!!", $"Subscriber is null! [InventoryItem] {weapon.Object.Name}"], play.Lines.Where(line => line.Level != LogLevel.Info).Select(line => line.Text));
    }

    void Fire() => input.Event(Message.Button, ButtonKey.Fire1, ButtonMode.Press);

    static WeaponBehavior Item()
    {
        var weapon = Weapon();
        weapon.Object.Add<InventoryItem>().ItemType = ItemShopType.ItemPrimary;
        return weapon;
    }
}
