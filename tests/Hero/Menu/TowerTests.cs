using Vrex.UI;

namespace Hero.Tests;

public class TowerTests : MenuTest
{
    const string Info = "Tower/Panel/Info/ItemTowerInformer/", Hint = "Tower/Panel/Hint";

    static Tower Tower => Scene.FindComponent<Tower>()!;
    static List<UnitFakeHero> Figures => Scene.FindComponents<UnitFakeHero>();

    [Fact]
    public void StoreysBoughtTogetherAllRiseToTheirPlacesUnderOneRoof()
    {
        var places = Tower.TowerBlocks.Select(block => block.Transform.LocalPosition).ToList();
        game.Stars.Increment(10);
        Tap("Menu/Settings");
        Assert.Equal((3, 1), (game.Tower.Level, game.Stars.Value));
        Assert.InRange(places[2].Y - Tower.TowerBlocks[2].Transform.LocalPosition.Y, 2, float.MaxValue);

        Play.Wait(1);
        Assert.Equal(places, Tower.TowerBlocks.Select(block => block.Transform.LocalPosition));
        var standing = Tower.TowerBlocks.Where(block => block.Object.Active).ToList();
        Assert.Equal([false, false, true], standing.Select(block => block.top!.Active));
        Assert.Same(Resources.Load<Picture>("UI/Icons/Weapons/Bow"), standing[1].renderers.Single().Picture);
    }

    [Fact]
    public void OtherOwnedHeroesStandInViewBesideTheTowerOnALaterStage()
    {
        game.GoToStage(4);
        HeroNamed("frog").Bought = HeroNamed("owl").Bought = true;
        Heroes.Current = HeroNamed("owl");
        Play.Wait(1);
        Assert.Equal(["units.frog", "units.hare"], Figures.Select(figure => figure.Unit!.ReferenceId).Order());
        Assert.All(Figures, figure => Assert.True(Play.IsInView(figure.Object)));
        Assert.DoesNotContain("", Figures.Select(figure => figure.animator.CurrentClip()));

        OwnAllBut();
        Assert.Equal(Tower.spawnPoints.Length, Figures.Count);
        Assert.Distinct(Figures.Select(figure => figure.Spawn));
    }

    [Fact]
    public void OnlyTheNextStoreyCanBeBuiltInTheWindow()
    {
        Tap("Menu/Tower");
        Assert.True(Shows(Hint));
        Assert.False(Find(Info + "Build").Get<Button>()!.Interactable);
        game.Stars.Increment(4);
        Tap("Tower/Panel/Strip/Right");
        Assert.Equal((false, "3"), (Shows(Info + "Build"), TextOf(Info + "Price/Cost/Amount")));

        Tap("Tower/Panel/Strip/Left");
        Tap(Info + "Build");
        Assert.Equal((1, 2, true), (game.Tower.Level, game.Stars.Value, Tower.TowerBlocks[0].Object.Active));
        Assert.Equal((true, false, false), (Shows(Info + "Built"), Shows(Info + "Build"), Shows(Info + "Price")));
    }

    [Fact]
    public void ACompleteTowerKeepsExtraStarsAndOffersNoMoreStoreys()
    {
        game.Stars.Increment(70);
        Tap("Menu/Tower");
        Assert.False(Shows(Hint));
        for (var storey = 1; storey <= 8; storey++)
        {
            Assert.Equal(($"Storey {storey}", true, false), (TextOf(Info + "Gift/Storey"), Shows(Info + "Built"), Shows(Info + "Build")));
            Tap("Tower/Panel/Strip/Right");
        }
        Escape();
        Assert.Equal(("20", 1), (TextOf("Menu/Stars/Label"), Find("Menu/Stars").Get<Slider>()!.Value));
    }

    [Fact]
    public void StoreysAreListedInOrderAndAffordableOnesAreHighlighted()
    {
        game.Tower.Reference.grades.items.Reverse();
        Tap("Menu/Tower");
        var tiles = Scene.FindComponent<WindowTowers>()!.towerPlacer.Children.Select(tile => tile.Object.Get<ItemTower>()!).ToList();
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7], tiles.Select(tile => tile.Grade!.Order));
        Assert.Equal(tiles.Select(tile => tile.Grade), game.Tower.Reference.grades.items);

        game.Stars.Set(3);
        tiles.ForEach(tile => tile.UpdateData());
        Assert.Equal([tiles[0]], tiles.Where(tile => tile.shoreImage.Color == tile.unlockShoreColor));
    }
}
