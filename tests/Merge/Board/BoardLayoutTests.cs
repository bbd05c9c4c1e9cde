namespace Merge.Tests;

/// <summary>Tests the layout of the board and the elements around it.</summary>
public sealed class BoardLayoutTests : IDisposable
{
    readonly MergeGame game = new(hasScreen: true);

    public void Dispose() => game.EndWithoutErrors();

    [Theory]
    [InlineData(4, 236, 236, 2, 2)]
    [InlineData(5, 236, 236, 2, 2, 1)]
    [InlineData(6, 324, 236, 3, 3)]
    [InlineData(12, 242, 176, 4, 4, 4)]
    [InlineData(15, 242, 176, 4, 4, 4, 3)]
    public void CellsAreArrangedInRowsThatFillTheBoard(int cells, float width, float height, params int[] rows)
    {
        MergeGame.Enter();
        game.Board.IncrementSlots(cells - game.Board.Items.Count);
        Play.Frames(2);
        var board = Scene.FindComponent<PanelSlots>()!;
        Assert.Equal(rows, board.root.Children.Select(row => row.Children.Count));
        Assert.All(board.Dictionary.Values, slot => Assert.Equal(new(width, height), slot.Transform.Size));
        Assert.Equal(game.Board.Items, board.Dictionary.Keys);
    }

    /// <summary>A board with more room than on a phone has the rows with which the ships are largest. The last place advertises VIP.</summary>
    [Theory]
    [InlineData(450, 800, 4, 4, 4, 4)]
    [InlineData(960, 1080, 6, 6, 4)]
    [InlineData(1024, 768, 4, 4, 4, 4)]
    public void AFullBoardUsesTheRoomOfTheWindow(int width, int height, params int[] rows)
    {
        MergeGame.Enter();
        game.Tutorial.Complete();
        game.Board.IncrementSlots(15 - game.Board.Items.Count);
        Resize(width, height);
        var board = Scene.FindComponent<PanelSlots>()!;
        Assert.Equal(rows, board.root.Children.Select(row => row.Children.Count));
        Assert.All(board.root.Children, row => Assert.InRange(row.Size.X, 0.9f * board.root.Size.X * row.Children.Count / rows[0], board.root.Size.X));
    }

    [Fact]
    public void BerthsGlideToTheirNewPlaces()
    {
        MergeGame.Enter();
        Play.Wait(1);
        var berths = Scene.FindComponents<ItemSlotMergeGames>();
        var before = Places();
        game.Board.IncrementSlots(1);
        Play.Frames(1);
        Assert.All(Places().Zip(before), place => Assert.InRange(Vector3.Distance(place.First, place.Second), 0, 5));
        Play.Wait(1);
        Assert.DoesNotContain(Places().Zip(before), place => place.First == place.Second);

        Vector3[] Places() => [.. berths.Select(berth => berth.content.Position)];
    }

    [Fact]
    public void ThePlusCellAppearsWhenTheTutorialEndsAndOpensTheVipPage()
    {
        MergeGame.Enter();
        game.Tutorial.Complete();
        Play.Frames(2);
        Play.Tap("Slot[+]");
        Play.Frames(2);
        Assert.Equal(Page.VIP, CurrentPage);
    }

    [Fact]
    public void AllShipsCountTowardsTheProgressToTheNextOne()
    {
        MergeGame.Enter();
        game.Place(1, 2, 3, 3);
        Play.Frames(1);
        var panel = Scene.FindComponent<PanelNextUnit>()!;
        Assert.Equal((1 + 0.25f + 0.125f, "3", "4"), (panel.Progress, panel.curLevel.Text, panel.nextLevel.Text));
        Play.Drag("Slot[2]", "Slot[3]");
        Assert.Equal((0.5f + 0.125f + 0.0625f, "4", "5"), (panel.Progress, panel.curLevel.Text, panel.nextLevel.Text));
        Assert.Equal(panel.Progress, panel.progress.Amount);

        for (var level = 1; level <= game.LastLevel; level++) game.Place(level);
        Play.Frames(1);
        Assert.Equal((1, false, true), (panel.progress.Amount, panel.nextUnit.Object.Active, panel.complete!.Active));
    }
}
