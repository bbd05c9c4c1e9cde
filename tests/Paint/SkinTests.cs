/*
 * Checks how skins are chosen, saved, listed and read from records. The choice is held in
 * Skins.Current, which tests change by tapping a tile or by setting it directly, and they then
 * look at the ball through WornMesh or Ball.Model. Some tests replace the records or lose one, to
 * see what the ball falls back to.
 */
using static Paint.Tests.PaintGame;

namespace Paint.Tests;

public class SkinTests
{
    [Fact]
    public void AClickOnASkinAppliesItToTheBallAndItIsSavedAndReported()
    {
        using var game = new PaintGame();
        Assert.Same(Resources.Load<Mesh>("Models/Balls/dab"), WornMesh);
        Tap("Main/Balls");
        Assert.Equal([1], Ticked());
        Tap("Balls/Panel/Tiles/4");
        Assert.Equal([4], Ticked());
        Assert.Equal("Owl", TextOf("Balls/Panel/Tiles/4/Label"));
        Assert.Same(Resources.Load<Mesh>("Models/Balls/owl"), WornMesh);

        game.Return();
        // No tile is tapped after the return, so the owl can only come from the saved choice.
        Assert.Same(Resources.Load<Mesh>("Models/Balls/owl"), WornMesh);
        var reports = KeepReports();
        Play.Wait(3);
        PassLevel();
        var report = Assert.Single(reports.Finished);
        Assert.Equal(("levels.0", "units.owl"), (report["level"], report["skin"]));
        // The time includes the wait of 3 seconds above, and up to 2 more are allowed.
        Assert.InRange((double)report["time"]!, 3, 5);

        static IEnumerable<int> Ticked() => Enumerable.Range(1, 6).Where(tile => Thing($"Balls/Panel/Tiles/{tile}/Worn").Active);
    }

    [Fact]
    public void ASkinWhoseRecordIsGoneIsNeitherUsedNorListed()
    {
        using var game = new PaintGame();
        Skins.Current = game.Get<DataUnitSplat>(ReferenceType.Units, "units.owl");
        game.ReturnWithLostRecord("units.owl");
        Tap("Main/Balls");
        // Without its record the chosen owl is dropped, and the ball wears the same model as for a
        // new player.
        Assert.Same(Resources.Load<Mesh>("Models/Balls/dab"), WornMesh);
        Assert.DoesNotContain("", Scene.FindComponents<Vrex.UI.ItemSkinSplat>().Select(tile => tile.title.Text));
    }

    [Fact]
    public void WithoutADefaultSkinTheBallHasNoModelAndALockedSkinCannotBeSelected()
    {
        // None of the seven records is marked as default, so no skin is selected at the start, and
        // the tap on tile 6 must not change that.
        var skins = string.Join(',', Enumerable.Range(1, 7).Select(number => $$"""{ "id": "units.{{number}}", "name": "balls_new" }"""));
        using var game = new PaintGame(("records/balls.json", $$"""{ "items": [{{skins}}] }"""));
        Tap("Main/Balls");
        Tap("Balls/Panel/Tiles/6");
        Assert.Null(Skins.Current);
        Assert.Null(Ball.Model);
    }

    [Fact]
    public void SelectingAnUnlistedSkinDeselectsAllSkinsAndNotifiesOnce()
    {
        using var game = new PaintGame();
        var told = 0;
        Skins.OnChangedCollection += () => told++;
        // The skin is not in the list, so Current reads null afterwards instead of returning it,
        // yet listeners are still told of the change.
        Skins.Current = new("9", new ReferenceUnitSplat());
        Assert.Equal((1, null, null), (told, Skins.Current, Ball.Model));
    }

    [Fact]
    public void ASkinRecordFromADictionaryGetsDefaultPathsAndTheLastPositionInTheList()
    {
        var skins = new ReferenceUnitsSplat { items = [new()] };
        var form = new ReferenceUnitSplat { id = "units.plum", Order = 7, IsDefault = true, price = { amount = 40 } }.Serialize();
        var skin = (ReferenceUnitSplat)skins.CreateItem(form)!;
        Assert.Equal(("Prefabs/Units/units.plum", "units.plum.name", "units.plum.icon"), (skin.Prefab, skin.Name, skin.Icon));
        // The list already holds one item, so the new skin gets order 1 and the 7 in the
        // dictionary is ignored. The id of the price is built from the id of the skin.
        Assert.Equal((1L, true, "units.plum.price", 40.0), (skin.Order, skin.IsDefault, skin.price.Id, skin.price.amount));
    }

    /// <summary>
    /// The page named in the request is where closing leads, and None stands for the main page.
    /// </summary>
    [Theory]
    [InlineData(Page.None, Page.Base)]
    [InlineData(Page.Inventory, Page.Inventory)]
    public void ClosingThePopupOfANewSkinReturnsToTheGivenPage(Page named, Page reached)
    {
        using var game = new PaintGame();
        Request(Page.SkinUnlocked, named, Skins.Items[1]);
        Assert.Equal("Melon", TextOf("NewBall/Panel/Ball/Label"));
        Tap("NewBall/Panel/Close");
        Assert.Equal(reached, CurrentPage);
    }

    /// <summary>
    /// Also fails if a former model is still attached to the ball, since exactly one MeshView is
    /// allowed.
    /// </summary>
    static Mesh? WornMesh => Assert.Single(Ball.modelRoot.Object.GetAllBelow<MeshView>()).Mesh;
}
