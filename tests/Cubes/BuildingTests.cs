using static Cubes.Tests.CubesGame;

namespace Cubes.Tests;

public class BuildingTests
{
    [Fact]
    public void EveryContentFileLoadsWithoutErrors() => Assert.Empty(ContentFiles.ErrorsIn("cubes"));

    [Fact]
    public void SavedFilesAreReadAndWrittenBackUnchanged() => Assert.Empty(SavedFiles.ChangedIn("cubes"));

    [Fact]
    public void ARemovedContentRecordLosesOnlyItsOwnSavedItem() => Assert.Empty(SavedFiles.FaultsWithoutARecord("cubes"));

    [Fact]
    public void AClickAddsACubeToTheClickedCellFromAnyViewpoint()
    {
        using var game = new CubesGame();
        Click(2.4f, 0, 3.9f);
        Click(-0.2f, 0, -3.3f);
        Play.Drag(new Vector2(400, 400), new Vector2(900, 400));
        Play.Scroll(-2);
        Click(-4.9f, 0, 0.1f);
        Click(4.1f, 0, -4.9f);

        Assert.Equal([new(2, 0, 3), new(-1, 0, -4), new(-5, 0, 0), new(4, 0, -5)], Corners);
        Assert.DoesNotContain(game.Lines, line => line.Level == LogLevel.Error || line.Text.Contains("was not found"));
    }

    [Theory]
    [InlineData(1, 2.4f, 2), InlineData(1, -0.6f, -1), InlineData(1, -2, -2), InlineData(2, -0.5f, -2), InlineData(0.5f, -0.7f, -1)]
    public void APointIsRoundedDownToTheCornerOfItsCellInTheCurrentLayer(float size, float along, float corner)
    {
        using var game = new CubesGame();
        Strike(Key.Right);
        Field.size = size;
        Assert.Equal(new Vector3(corner, 1, corner), Field.GetPosition(new(along, 0.99999f, along)));
    }

    [Fact]
    public void AddingAndRemovingACubePlaySoundsButAClickOutsideTheFieldDoesNot()
    {
        using var game = new CubesGame();
        game.ListenToSounds();
        Click(0.5f, 0, 0.5f);
        Click(0.5f, 1, 0.5f);
        Click(9, 0, 0.5f);

        Assert.Equal(["place", "remove"], game.SoundsPlayed("place", "remove"));
    }

    [Fact]
    public void AClickOnACubeRemovesItOrBuildsOnItFromTheLayerAbove()
    {
        using var game = new CubesGame();
        Click(0.5f, 0, 0.5f);
        var first = Field.Cubes[0];
        Click(0.5f, 1, 0.5f);
        Assert.Empty(Corners);
        Assert.False(first.Active);

        Click(3.5f, 0, 0.5f);
        Assert.Same(first, Assert.Single(Field.Cubes));
        Strike(Key.Right);
        Choose(3);
        Click(3.5f, 1, 0.5f);
        Assert.Equal([new(3, 0, 0), new(3, 1, 0)], Corners);
        Assert.Equal(["brick", "roof"], Kinds);

        Strike(Key.Left);
        Click(3.5f, 2, 0.5f);
        Assert.Equal(2, Field.Cubes.Count);
    }

    [Fact]
    public void CreatingABlockInAnOccupiedCellRemovesItsCubeAndAboveTheLayerDoesNothing()
    {
        using var game = new CubesGame();
        Field.CreateBlock(new(2.4f, 0.3f, -0.6f));
        Field.CreateBlock(new(5, 1.2f, 5));
        Assert.Equal([new(2, 0, -1)], Corners);
        Field.CreateBlock(new(2.9f, 0.1f, -0.2f));
        Assert.Empty(Corners);
    }

    [Fact]
    public void TheUseKeyMakesOtherLayersOpaqueAndTabHidesTheGround()
    {
        using var game = new CubesGame();
        Click(0.5f, 0, 0.5f);
        Strike(Key.Right);
        Click(2.5f, 1, 0.5f);
        Assert.Equal([0.5f, 1], Opacities);
        Strike(Key.Left);
        Assert.Equal([1, 0.5f], Opacities);
        Strike(Key.E);
        Strike(Key.Right);
        Assert.Equal([1, 1], Opacities);
        Strike(Key.E);
        Assert.Equal([0.5f, 1], Opacities);

        Strike(Key.Tab);
        Assert.False(Field.plane!.Active);
        Strike(Key.Tab);
        Assert.True(Field.plane.Active);
    }

    [Fact]
    public void APressAndKeysThatTheLossOfTheFocusEndsChangeNothing()
    {
        using var game = new CubesGame();
        Click(0.5f, 0, 0.5f);
        Strike(Key.Right);
        Play.Press(Play.PlaceOf(new(2.5f, 1, 0.5f)));
        Play.Hold(Key.E, Key.Tab);
        Game.Focus(false);
        Play.Wait(0.2);
        Game.Focus(true);
        Play.Wait(0.2);
        Assert.Equal((1, 0.5f, true), (Field.Cubes.Count, Opacities.First(), Field.plane!.Active));
    }

    [Fact]
    public void TheChosenKindIsSavedButTheBuiltCubesAreNot()
    {
        using var game = new CubesGame();
        Click(0.5f, 0, 0.5f);
        Choose(7);
        Assert.Single(Corners);

        game.Crash();
        Click(2.5f, 0, 0.5f);
        Assert.Equal(["hedge"], Kinds);
        Assert.Equal(KindToggles[7], Assert.Single(KindToggles, toggle => toggle.Checked));
    }

    [Fact]
    public void IfTheChosenKindNoLongerExistsTheFirstOneIsUsed()
    {
        using var game = new CubesGame();
        Choose(7);
        var kinds = KindToggles.Length;
        game.ReturnWithLostRecord("cubes.hedge");
        Click(0.5f, 0, 0.5f);
        Assert.Equal(("brick", kinds), (Assert.Single(Kinds), KindToggles.Length));
    }

    [Theory]
    [InlineData("", 0), InlineData("""{ "id": "cubes.wood", "prefab": "Prefabs/Cubes/wood" }""", 1)]
    public void IfNoKindIsChosenTheFirstIsUsedAndWithoutKindsAClickAddsNothing(string kinds, int built)
    {
        using var game = new CubesGame(("SystemInstantiator/ReferencesContainer.json", $$"""{ "ReferencesContainerCraft": { "cubes": { "items": [{{kinds}}] } } }"""));
        Click(0.5f, 0, 0.5f);
        Assert.Equal(built, Field.Cubes.Count);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void EveryPageIsTranslatedWhenTheLanguageChanges()
    {
        using var game = new CubesGame();
        Assert.Empty(Languages.LabelsLeftBehind(() => Play.Frames(1)));
    }
}
