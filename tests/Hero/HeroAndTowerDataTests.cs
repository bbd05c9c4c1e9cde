namespace Hero.Tests;

public class HeroAndTowerDataTests
{
    [Fact]
    public void AfterTheLastStageTheStagesRepeatFromTheStartOfTheCycle()
    {
        using var game = new HeroGame();
        var stages = (ReferenceStagesHero)Stages.Reference!;
        var (last, round) = (stages.items.Count, stages.items.Count - 10);
        foreach (var (startCycle, won, order) in new[] { (10, last - 1, last), (10, last, 11), (10, last + round - 1, last), (10, last + round, 11), (10, -1, 1), (last, last + 5, last) })
        {
            stages.startCycle = startCycle;
            Stages.CurrentStage = won;
            Assert.Equal(order, Stages.Current!.Reference.Order);

            Stages.Current = Stages.Current;
            Assert.Equal(order - 1, Stages.CurrentStage);
        }
    }

    [Fact]
    public void BuyingAHeroTakesTheGoldOnceSelectsHimAndIsSaved()
    {
        using var game = new HeroGame(2);
        var frog = Heroes.GetById(1)!;
        game.Gold.Set(199.0);
        Heroes.TrySetCurrent(frog);
        Assert.False(Heroes.Pay(game.Player, frog) || frog.Bought || frog.Current);

        game.Gold.Set(210.0);
        var chosenAtEachNotice = new List<int>();
        Heroes.OnChangedCollection += () => chosenAtEachNotice.Add(Heroes.All.Count(hero => hero.Current));
        Assert.True(Heroes.Pay(game.Player, frog));
        Assert.All(chosenAtEachNotice, chosen => Assert.Equal(1, chosen));
        chosenAtEachNotice.Clear();
        Heroes.Current = frog;
        Assert.Empty(chosenAtEachNotice);

        game.Return();
        game.BeginRun();
        Assert.Equal((10, "Heroes/frog"), (game.Gold.Value, game.Hero.PlayerSkin.Picture!.Name));
        Assert.Equal(["weapon.sword", "weapon.bow", "weapon.mace", "weapon.magicStick"], game.Hero.DataWeapons!.All.Select(weapon => weapon.ReferenceId));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void ASavedHeroWithMissingWeaponsGetsThemBack()
    {
        using var game = new HeroGame();
        var hare = Heroes.Current!;
        hare.Weapons.Remove();
        hare.Send();
        game.Return();
        Assert.Equal(4, Heroes.Current!.Weapons.Items.Count);
    }

    [Fact]
    public void ChestsCanContainEachOfTheFourWeaponsOfEveryHero()
    {
        using var game = new HeroGame();
        Assert.All(Heroes.All, hero => Assert.Equal(4, Enumerable.Range(0, 90).Select(chest => hero.Weapons.GetByTier(1 + chest % 3)).Distinct().Count()));
    }

    [Fact]
    public void UpgradingTheTowerCostsStarsAndStopsAtTheLastStorey()
    {
        using var game = new HeroGame();
        game.Stars.Set(51.0);
        while (game.Tower.Upgrade(game.Player)) { }
        Assert.Equal((8, true, 1), (game.Tower.Level, game.Tower.Max, game.Stars.Value));
        Assert.Same(game.Tower.CurrentGrade, game.Tower.NextGrade);
        Assert.Empty(game.Complaints);
        game.Return();
        Assert.Equal(8, game.Tower.Level);
    }

    [Fact]
    public void EveryHeroHasAllPicturesAndCanUseWeaponsFromTheTower()
    {
        using var game = new HeroGame();
        var towers = game.Tower.Reference.grades.items.Select(storey => storey.Weapon).ToList();
        Assert.All(Heroes.All, hero =>
        {
            Assert.All((string[])["", "glad", "dead_fly", "dead_splash", "portrait"], form => Assert.NotNull(hero.Reference.LoadPicture(form)));
            Assert.NotNull(Resources.Load<Template>(hero.Reference.lightPfb));
            Assert.InRange(hero.Weapons.All.Count(weapon => towers.Contains(weapon.Reference)), 2, 4);
            Assert.Equal(hero.Reference.group == SkinGroupHero.Additional, hero.DataPurchase != null);
        });
    }

    [Theory]
    [InlineData(-1, 1), InlineData(1, 2), InlineData(7, 3)]
    public void AWeaponGradeOutsideTheListGivesTheNearestOne(long grade, float damage)
    {
        using var game = new HeroGame();
        Assert.Equal(damage, game.Weapon(WeaponHeroType.Sword).Reference.GetGrade(grade).Damage.current);
    }
}
