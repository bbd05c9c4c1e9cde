namespace Merge.Tests;

/// <summary>Tests taps and drags on the board.</summary>
public sealed class BoardTests : IDisposable
{
    const int FreeMoves = 15;

    /// <summary>Placeholder for the level of the best ship.</summary>
    const long Last = long.MaxValue;

    readonly MergeGame game = new(hasScreen: true);
    readonly Receiver hub = new();

    public BoardTests() => Enter();

    public void Dispose() => game.EndWithoutErrors();

    [Fact]
    public void ABoxOpensOnceItHasLanded()
    {
        MonoBehaviourBase.CaseGenerator!.Generate();
        Play.Wait(0.5);
        Play.Tap(Slot(0));
        Assert.Equal([-1, 0, 0, 0], game.Cells);
        Play.Wait(0.7);
        Play.Tap(Slot(0));
        Assert.Equal([1, 0, 0, 0], game.Cells);
        Play.Tap(Slot(0));
        Assert.Equal([Message.LandingBox, Message.OpenBox], Heard(Message.LandingBox, Message.OpenBox));
    }

    [Theory]
    [InlineData("like ones merge", new long[] { 1, 1, 0, 3 }, 0, 1, new long[] { 0, 2, 0, 3 })]
    [InlineData("others change places", new long[] { 3, 2, 0, 1 }, 0, 1, new long[] { 2, 3, 0, 1 })]
    [InlineData("an empty cell takes one", new long[] { 3, 2, 0, 1 }, 0, 2, new long[] { 0, 2, 3, 1 })]
    [InlineData("its own place does nothing", new long[] { 3, 3, 0, 1 }, 0, 0, new long[] { 3, 3, 0, 1 })]
    [InlineData("a box takes nothing", new long[] { 3, -3, 0, 1 }, 0, 1, new long[] { 3, -3, 0, 1 })]
    [InlineData("a box stays where it is", new long[] { -3, 3, 0, 1 }, 0, 1, new long[] { -3, 3, 0, 1 })]
    [InlineData("the last ship merges no more", new[] { Last, Last, 0, 1 }, 0, 1, new[] { Last, Last, 0, 1 })]
    [InlineData("but it can be moved", new[] { Last, 2, 0, 1 }, 0, 1, new[] { 2, Last, 0, 1 })]
    public void DroppingAShipOnACellMergesSwapsOrMovesIt(string what, long[] before, int from, int to, long[] after)
    {
        var isLast = before[from] == Last && before[to] == Last;
        before = Leveled(before);
        after = Leveled(after);
        Set(before);
        Play.Drag(Slot(from), Slot(to));
        Assert.True(after.SequenceEqual(game.Cells), $"{what}, but there is {string.Join(", ", game.Cells)}");
        Play.Wait(1);
        Assert.True(after.SequenceEqual(game.Cells), $"{what}, but later there is {string.Join(", ", game.Cells)}");
        Assert.Equal(after.Count(level => level != 0), Scene.FindComponents<ItemUnitMergeGames>().Count);
        Assert.Equal(isLast, Shows("Warnings/Toast"));

        long[] Leveled(long[] cells) => [.. cells.Select(level => Math.Min(level, game.LastLevel))];
    }

    [Fact]
    public void EarlyInTheTutorialShipsCannotMoveToEmptyCells()
    {
        game.Tutorial.DecrementStep();
        Set(1, 0, 0, 0);
        Play.Press(Play.MiddleOf(Slot(0)));
        Play.MoveTo(Play.MiddleOf(Slot(2)));
        Play.Wait(1);
        Assert.Equal(0, Bin.LocalScale.X);
        Play.Release();
        Assert.Equal([1, 0, 0, 0], game.Cells);
    }

    [Fact]
    public void DraggingAShipShowsItsMergePartnersAndTheBin()
    {
        Set(2, 2, 3, -2);
        Assert.Equal(0, Bin.LocalScale.X);
        Play.Press(Play.MiddleOf(Slot(0)));
        Play.MoveTo(Play.MiddleOf(Slot(2)));
        Play.Wait(1);
        Assert.Equal([1], Partners());
        Assert.Equal(1, Bin.LocalScale.X);

        Play.MoveTo(Play.MiddleOf("Bin"));
        Play.Release();
        Assert.Equal([0, 2, 3, -2], game.Cells);
        Play.Wait(1);
        Assert.Empty(Partners());
        Assert.Equal(0, Bin.LocalScale.X);
        Assert.Equal([Message.DragUnitStart, Message.DragUnitEnd], Heard(Message.DragUnitStart, Message.DragUnitEnd));
    }

    [Fact]
    public void TheLastShipHasNoMergePartnersAndIsDraggedWithoutALogEntry()
    {
        Set(game.LastLevel, game.LastLevel, 0, 0);
        var lines = game.Lines.Count;
        Play.Press(Play.MiddleOf(Slot(0)));
        Play.MoveTo(Play.MiddleOf(Slot(2)));
        Assert.Empty(Partners());
        Play.Release();
        Play.Drag(Slot(2), Slot(1));
        Assert.Equal([0, game.LastLevel, game.LastLevel, 0], game.Cells);
        Assert.Single(Heard(Message.ShowWarning));
        Assert.Equal(lines, game.Lines.Count);
    }

    /// <summary>The second merge brings the next rank, and with it a cell, for which the whole board is laid out anew.</summary>
    [Fact]
    public void AMergeAnimationIsCompletedEvenIfTheMergeAddsACell()
    {
        Set(1, 1, 1, 1);
        Play.Drag(Slot(0), Slot(1));
        Play.Wait(0.5);
        Play.Tap("UI/Windows/NewResearch/Panel/Ok");
        Play.Wait(0.5);
        Play.Drag(Slot(2), Slot(3));
        Assert.Equal([0, 2, 0, 2, 0], game.Cells);
        Play.Wait(1);
        Assert.Equal([2L, 2L], hub.Heard.Where(heard => heard.Message == Message.MergeUnit).Select(heard => heard.Parameters.Get<long>(0)));
        Assert.Single(hub.Heard, heard => heard.Message == Message.RequestPage && heard.Parameters.Get<Page>(0) == Page.NewResearch);
        Play.Drag(Slot(1), Slot(4));
        Assert.Equal([0, 0, 0, 2, 2], game.Cells);
    }

    [Fact]
    public void AddingCellsKeepsShipsAndBoxes()
    {
        Set(3, -1, 2, 0);
        game.Board.IncrementSlots(3);
        Play.Wait(0.5);
        Play.Tap(Slot(1));
        Assert.Equal([3, 1, 2, 0, 0, 0, 0], game.Cells);

        Play.Wait(1);
        Assert.Single(Heard(Message.LandingBox));
        var cells = Scene.FindComponents<ItemSlotMergeGames>().OrderByDescending(cell => cell.content.Position.Y).ThenBy(cell => cell.content.Position.X);
        Assert.Equal(game.Slots, cells.Select(cell => cell.DataSlot));
    }

    /// <summary>The pages open one at a time, whenever the player returns to the main page.</summary>
    [Theory]
    [InlineData(5, new[] { Page.NewResearch })]
    [InlineData(6, new[] { Page.NewResearch, Page.RateUs })]
    [InlineData(10, new[] { Page.NewResearch, Page.RateUs, Page.VIP })]
    public void TheFirstShipOfALevelOpensItsPagesOneAfterAnother(long level, Page[] pages)
    {
        for (var below = 1; below < level; below++) game.Unit(below).IncrementOwnNumber(merged: false);
        Set(level - 1, level - 1, 0, 0);
        Play.Drag(Slot(0), Slot(1));
        Play.Wait(1);
        for (var i = 0; i < 5; i++)
        {
            Tell(Message.RequestPage, Page.Base);
            Play.Wait(0.5);
        }
        Assert.Equal(pages, hub.Heard.Where(heard => heard.Message == Message.SetPage).Select(heard => heard.Parameters.Get<Page>(0)).Where(page => page is Page.NewResearch or Page.RateUs or Page.VIP));
    }

    /// <summary>The game is saved and crashes at different moments of the merge. Afterwards no ship is missing or doubled.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(17)]
    [InlineData(19)]
    public void ACrashDuringAMergeLosesNoShip(int framesAfterDrop)
    {
        Set(1, 1, 3, 0);
        Play.Drag(Slot(0), Slot(1));
        Play.Frames(framesAfterDrop);
        game.Save();
        game.Crash();
        Assert.Equal([0, 2, 3, 0], game.Cells);
        Assert.Equal(4, game.Get<DataResource>(ReferenceType.Resources, "resources.experience").Value);

        Play.Wait(1);
        Play.Drag(Slot(2), Slot(1));
        game.Save();
        game.Crash();
        Assert.Equal([0, 3, 2, 0], game.Cells);
    }

    [Fact]
    public void TheQuickBuyButtonNeedsGoldAndAFreeCell()
    {
        const string Button = "FastBuy";
        game.Gold.Set(207.0);
        Play.Tap(Button);
        Play.Wait(0.2);
        game.Save();
        game.Crash();
        Assert.Equal((107, 1), (game.Gold.Value, game.Cells.Sum()));
        Play.Wait(1);
        Play.Tap(Button);
        Play.Wait(0.2);
        Assert.Equal([1, 1, 0, 0], game.Cells);

        // There is nothing left to pay with.
        Play.Tap(Button);
        Play.Wait(0.2);
        Assert.Equal([1, 1, 0, 0], game.Cells);

        game.Gold.Set(1000.0);
        var price = Scene.FindComponent<ButtonFastBuyUnitMergeGames>()!.price;
        var before = price.Text;
        game.Resource("premium").Set(1.0);
        Tell(Message.ItemShopBuy, ReferenceType.PermatentBonuses, "permanentBonuses.unitsDiscount");
        Assert.NotEqual(before, price.Text);
        Assert.Equal(game.Unit(1).Reference!.price.GetAmountString(game.Player), price.Text);

        Set(1, 1, 1, 1);
        Play.Tap(Button);
        Play.Wait(0.2);
        Assert.Equal(1000, game.Gold.Value);
        Assert.Equal("No free berth. Merge ships, or drag one into the bin!", Notice());
        Play.Wait(2);
        Assert.Null(Scene.Find("NoRoom"));

        // A step earlier there is no bin.
        game.Tutorial.DecrementStep();
        Play.Tap(Button);
        Play.Wait(0.2);
        Assert.Equal("No free berth. Merge two equal ships!", Notice());

        static string Notice() => Play.Find("NoRoom").Find("Label")!.Get<Label>()!.Text;
    }

    static Transform Bin => Play.Find("Bin").Find("Place")!.Transform;

    static string Slot(int index) => $"Slot[{index}]";

    static int[] Partners() => [.. Enumerable.Range(0, 4).Where(index => Play.Find(Slot(index)).FindByName("Partner", evenInactive: false) != null)];

    IEnumerable<Message> Heard(params Message[] wanted) => hub.Heard.Select(heard => heard.Message).Where(wanted.Contains);

    void Enter()
    {
        MergeGame.Enter();
        game.GoToStep(FreeMoves);
        ExtensionsBase.AddSubscriber(StaticType.UI, hub);
    }

    /// <summary>Puts ships and, below 0, boxes on the board, and lets them land.</summary>
    void Set(params long[] levels)
    {
        for (var i = 0; i < levels.Length; i++)
        {
            game.Cell(i).SetUnit(levels[i] == 0 ? "" : game.Unit(Math.Abs(levels[i])).ReferenceId, UnitAction.Moved);
            if (levels[i] < 0) game.Cell(i).SetState(UnitState.Hidden);
        }
        Play.Wait(1.2);
    }
}
