namespace Hero.Tests;

public class WeaponTests
{
    static List<float> ReceivedDamage => Scene.FindComponent<Dummy>()!.ReceivedDamage;

    [Fact]
    public void ARunStartsWithTheWeaponsOfTheTowerAndACellSelectsOne()
    {
        using var game = FlatStage.Enter();
        game.AddWeaponGrade(WeaponHeroType.Hammer);
        game.Tower.Level = 4;
        game.GoToStage(2);
        game.BeginRun();
        Assert.Equal([1, 0, 0, -1], game.Hero.DataWeapons!.All.Select(weapon => weapon.Grade));
        Assert.Equal(WeaponHeroType.Sword, game.Hero.CurrentBonus);

        Play.Wait(0.5);
        var start = game.Place.X;
        var cells = Scene.FindComponent<PanelStates>()!.Weapons;
        Assert.Equal("2", cells[0].weaponLevelLabel.Text);
        Play.Tap(Play.MiddleOf(cells[1].Object));
        Play.Wait(0.3);
        Assert.Equal((WeaponHeroType.Bow, start), (game.Hero.CurrentBonus, game.Place.X));
    }

    /// <summary>Melee weapons hit twice for each dash: with their own trigger, and with the one around the hero.</summary>
    [Theory]
    [InlineData(0, WeaponHeroType.Sword, 2), InlineData(0, WeaponHeroType.Hammer, 2), InlineData(1, WeaponHeroType.Mace, 2), InlineData(2, WeaponHeroType.Spear, 2)]
    [InlineData(0, WeaponHeroType.Bow, 1), InlineData(8, WeaponHeroType.Axe, 1), InlineData(5, WeaponHeroType.Shakram, 1), InlineData(3, WeaponHeroType.Knives, 1)]
    [InlineData(1, WeaponHeroType.MagicStick, 1), InlineData(2, WeaponHeroType.ThrowingSpear, 1), InlineData(0, WeaponHeroType.Shield, 0), InlineData(3, WeaponHeroType.Bomb, 0)]
    public void EachWeaponDealsTheDamageOfItsGrade(int hero, WeaponHeroType kind, int blows)
    {
        using var game = FlatStage.Enter(FlatStage.Dummy(10));
        Heroes.Current = Heroes.GetById(hero);
        game.AddWeaponGrade(kind);
        game.AddWeaponGrade(kind);
        FlatStage.Dash(blows == 1 ? 1 : 2);
        Assert.Equal(Enumerable.Repeat(2f, blows), ReceivedDamage);
        Assert.Empty(game.Complaints);
    }

    [Theory]
    [InlineData(1, 0), InlineData(2, 1)]
    public void AnArrowSticksToAnEnemyOnlyIfItCouldHitMoreThanOne(int grades, int stuck)
    {
        using var game = FlatStage.Enter(FlatStage.Dummy(10), FlatStage.Dummy(13));
        for (var grade = 0; grade < grades; grade++) game.AddWeaponGrade(WeaponHeroType.Bow);
        FlatStage.Dash(1);
        Play.Wait(1);
        Assert.Equal([1, 0], Scene.FindComponents<Dummy>().Select(dummy => dummy.ReceivedDamage.Count));
        Assert.Equal(stuck, Scene.FindComponents<ThrowingWeapon>().Count);
    }

    [Fact]
    public void EveryThirdTapShootsTwoArrows()
    {
        using var game = FlatStage.Enter();
        game.AddWeaponGrade(WeaponHeroType.Bow);
        foreach (var arrows in (int[])[1, 1, 2, 1])
        {
            HeroGame.Tap();
            Assert.Equal(arrows, Scene.FindComponents<ThrowingWeapon>().Count);
            Play.Wait(0.5);
        }
    }

    [Theory]
    [InlineData("sail", WeaponHeroType.None, true), InlineData("sail", WeaponHeroType.Shield, false)]
    [InlineData("axe", WeaponHeroType.None, true), InlineData("axe", WeaponHeroType.Shield, false)]
    public void AShieldBlocksOneDeadlyHitAndIsNotRestoredByARevival(string hazard, WeaponHeroType held, bool dies)
    {
        using var game = FlatStage.Enter(hazard == "sail" ? FlatStage.MillSail(7) : FlatStage.Dummy(7, "Axe"));
        if (held != WeaponHeroType.None) game.AddWeaponGrade(held);
        FlatStage.Dash(1);
        Assert.Equal((dies, WeaponHeroType.None), (game.Hero.IsDead, game.Hero.CurrentBonus));

        Tell(Message.RespawnRequest);
        Play.Wait(1.5);
        Assert.Equal((false, WeaponHeroType.None), (game.Hero.IsDead, game.Hero.CurrentBonus));
    }

    [Fact]
    public void AfterAShieldIsUsedTheNextOneHasToBeSelected()
    {
        using var game = FlatStage.Enter(FlatStage.MillSail(7));
        game.AddWeaponGrade(WeaponHeroType.Shield);
        game.AddWeaponGrade(WeaponHeroType.Shield);
        FlatStage.Dash(1);
        var shield = game.Weapon(WeaponHeroType.Shield);
        Assert.Equal((WeaponHeroType.None, false, 0), (game.Hero.CurrentBonus, shield.IsCurrent, shield.Grade));
        Tell(Message.ItemClick, shield);
        Assert.Equal((WeaponHeroType.Shield, true), (game.Hero.CurrentBonus, shield.IsCurrent));
    }

    [Fact]
    public void TouchingAMillWithTheSwordDoesNotKillTheHero()
    {
        using var game = FlatStage.Enter(FlatStage.MillSail(8));
        game.AddWeaponGrade(WeaponHeroType.Sword);
        Scene.FindComponent<WeaponSimpleHero>()!.Object.Layer = game.Hero.Object.Layer;
        FlatStage.Dash(1);
        Assert.False(game.Hero.IsDead);
    }

    [Fact]
    public void ALargeRewardShowsAHundredFlyingCoinsAndPaysTheRestAtOnce()
    {
        using var game = FlatStage.Enter();
        var box = new ReferenceLootBox();
        box.rewards.items = [new() { ResourceId = "resources.gold", amount = 125 }, new() { resourceType = ReferenceType.Weapons, ResourceId = "weapon.bow" }];
        Tell(Message.Reward, box, game.Hero.Transform.Position, 2L, true);
        Assert.Equal((150, WeaponHeroType.Bow), (game.Gold.Value, game.Hero.CurrentBonus));
        Play.Wait(3);
        Assert.Equal(250, game.Gold.Value);
    }

    [Fact]
    public void AWeaponCellShowsTheGradeDuringARunButNotInTheInventory()
    {
        using var game = FlatStage.Enter();
        game.AddWeaponGrade(WeaponHeroType.Bow);
        Play.Wait(0.6);
        var cells = Scene.FindComponent<PanelStates>()!.Weapons;
        Assert.Equal([(true, "0", 0.5f), (true, "1", 1)], cells.Take(2).Select(LookOf));
        for (var chest = 0; chest < 3; chest++) game.AddWeaponGrade(WeaponHeroType.Bow);
        Assert.Equal((true, "3", 1), LookOf(cells[1]));
        cells[0].Initialize(game.Weapon(WeaponHeroType.Sword), true);
        Assert.Equal((false, "0", 1), LookOf(cells[0]));

        static (bool, string, float) LookOf(ItemWeaponHero cell) => (cell.weaponLevelPlacer.Active, cell.weaponLevelLabel.Text, cell.canvasGR.Opacity);
    }

    [Fact]
    public void AWeaponCellKeepsItsPictureIfTheNewOneIsMissing()
    {
        using var game = FlatStage.Enter();
        var cell = Scene.FindComponent<PanelStates>()!.Weapons[0];
        var shown = cell.weaponIcon.Picture!;
        game.Weapon(WeaponHeroType.Sword).Reference.icon = "missing";
        cell.UpdateData();
        Assert.Same(shown, cell.weaponIcon.Picture);
    }

    [Theory]
    [InlineData(WeaponHeroType.Axe, true), InlineData(WeaponHeroType.Shakram, true), InlineData(WeaponHeroType.Knives, false)]
    public void AnAxeOrShakramReappearsInTheHandAfterEachThrow(WeaponHeroType kind, bool isBack)
    {
        using var game = FlatStage.Enter();
        game.Hero.SetBonusVisual(kind);
        var weapon = Scene.FindComponent<WeaponSimpleHero>()!;
        weapon.Object.Active = false;
        weapon.OnMove();
        Assert.Equal((isBack, WeaponHeroType.None), (weapon.Object.Active, game.Hero.CurrentBonus));
    }

    [Theory]
    [InlineData(WeaponHeroType.Sword, 2), InlineData(WeaponHeroType.Hammer, 1)]
    public void ASwordHitAlsoPlaysTheSoundOfItsSpinAndADeathStopsTheWeaponAnimation(WeaponHeroType kind, int sounds)
    {
        using var game = FlatStage.Enter(FlatStage.Dummy(30));
        var counter = new SoundCounter();
        game.Weapon(kind).Reference.soundEvent = counter;
        game.AddWeaponGrade(kind);
        var weapon = Scene.FindComponent<WeaponSimpleHero>()!;
        var animator = weapon.Object.GetOrAdd<Animator>();
        weapon.OnColliderEnter(Scene.FindComponent<Dummy>()!.Object);
        weapon.OnDeath();
        Assert.Equal((sounds, -1, false), (counter.Count, animator.ValueOf("State"), animator.Enabled));
    }

    sealed class SoundCounter : SoundEventBase
    {
        public int Count { get; private set; }

        public override SoundSource? Play(params object?[] parameters)
        {
            Count++;
            return null;
        }
    }
}
