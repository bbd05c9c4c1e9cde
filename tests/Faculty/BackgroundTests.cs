/*
 * Checks the patterned background, the text areas of its window and the repeated action of items
 * inside a running game. Create builds a background of 1080 by 1920 in an inactive window and then
 * activates it, after which the pattern grows as frames pass. The tests therefore look at the item
 * once straight after creation and again after enough frames. Counter stands in for a real item
 * and records the calls it receives.
 */
namespace Faculty.Tests;

public sealed class BackgroundTests : IDisposable
{
    readonly FacultyGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(ItemFundo.Mode.Wires, 4, 4), InlineData(ItemFundo.Mode.Wires, 0, 10), InlineData(ItemFundo.Mode.Border, 6, 6), InlineData(ItemFundo.Mode.Square, 6, null)]
    public void TheBackgroundPatternIsBuiltRowByRowAndThenStaysUnchanged(ItemFundo.Mode mode, float custom, int? thickness)
    {
        var item = Create(mode, custom);
        var side = item.BaseSize.X;
        var (columns, rows) = item.ItemsCount;
        var firstRow = item.Squares.Count;
        // Only the first row may exist before a frame has run.
        Assert.InRange(firstRow, 1, columns + 1);
        Assert.Contains(side, Enumerable.Range(0, 10).Select(step => 108f + 10 * step));
        // The grid must reach beyond both edges, or a strip of the window would stay bare.
        Assert.True(columns * side > 1080 && rows * side > 1920, $"{columns * side} x {rows * side}");

        // One frame for each row is enough to finish. The second that follows must add nothing.
        Play.Frames(rows);
        var drawn = item.Squares.Count;
        Play.Wait(1);
        Assert.Equal(drawn, item.Squares.Count);
        // Wires leave about half of the cells empty, so their number is only checked within a
        // range. The other modes fill every cell.
        if (mode == ItemFundo.Mode.Wires) Assert.InRange(drawn, columns * rows / 3, columns * rows * 2 / 3);
        else Assert.Equal(columns * rows, drawn);
        Assert.All(item.Squares, square =>
        {
            var size = square.Transform.Size;
            // A wire is three cells long and as thick as the custom size, or 10 when that is 0.
            // Squares ignore the custom size and fill their cell, which the null thickness stands
            // for.
            Assert.Equal((thickness ?? side, mode == ItemFundo.Mode.Wires ? 3 * side : side), (Math.Min(size.X, size.Y), Math.Max(size.X, size.Y)));
            Assert.Equal((1, Resources.Load<Picture>($"UI/Fundo_Mode_{mode}")), (square.Color.A, square.Picture));
            // Create passes white and black, and the squares get a grey near the middle of the
            // two.
            Assert.InRange(square.Color.R, 0.45f, 0.55f);
        });
    }

    [Fact]
    public void AnEmptyBackgroundHasOnlyGradients()
    {
        var item = Create(ItemFundo.Mode.Empty, 0);
        Play.Wait(1);
        Assert.Equal(["Background", "Back_1", "Back_0", "Behind", "Squares", "InFront", "Front_0", "Front_1"], item.Rect.Children.Select(child => child.Object.Name));
        Assert.Equal((20, 0, 60), (item.gradientBackParent.Children.Count, item.Squares.Count, item.gradientFrontParent.Children.Count));
    }

    [Theory]
    [InlineData(2, 1, true), InlineData(4, 4, true), InlineData(5, 1, false), InlineData(2, 5, false), InlineData(1, 1, false)]
    public void ATextAreaContainsExactlyItsRowsAndColumns(int row, int column, bool inside)
    {
        var window = Scene.FindComponent<WindowBackgroundFaculty>()!;
        // The area starts at row 2 and column 1 and has 3 rows and 4 columns, so it covers rows 2
        // to 4 and columns 1 to 4. Row 5 and column 5 are the first outside.
        window.areas.Add(new(2, 1, 3, 4));
        Assert.Equal(inside, window.IsInTextArea(row, column));
    }

    [Theory]
    [InlineData(false, "0 1 2 done"), InlineData(true, "0 done")]
    public void ARepeatedActionStartsAtOnceAndReportsItsEndEvenIfItsItemIsDestroyed(bool destroyed, string calls)
    {
        var item = new SceneObject("Counter").Add<Counter>();
        item.RepeatAction(3, 0.5f);
        // The first call comes inside RepeatAction itself, before a frame has run.
        Assert.Equal(["0"], item.Calls);
        if (destroyed) item.DestroySelf();
        // The calls left are due after 0.5 and 1 second, so 2 seconds are enough. A destroyed item
        // skips them but still reports its end.
        Play.Wait(2);
        Assert.Equal(calls, string.Join(' ', item.Calls));
    }

    /// <summary>Creates a background. Its parent is inactive at first, because the appearance must be set before the pattern is built.</summary>
    static ItemFundo Create(ItemFundo.Mode mode, float thickness)
    {
        var window = new SceneObject("Window") { Active = false };
        window.Transform.Size = new(1080, 1920);
        var item = UIItemType.ItemFundo.Create<ItemFundo>(window.Transform, ZuParams.New(mode)
            .AddByID("CustomSize", new Vector2(thickness, 0)).AddByID("ColorBgr", Color.White).AddByID("ColorMain", Color.Black))!;
        window.Active = true;
        return item;
    }

    /// <summary>Item that records the calls of its repeated action.</summary>
    sealed class Counter : ItemFaculty
    {
        public List<string> Calls { get; } = [];
        public override UIItemType ItemType => UIItemType.None;

        protected override void RepeatedAction(int counter, int count, float interval) => Calls.Add($"{counter}");
        protected override void OnRepeatedActionComplete() => Calls.Add("done");
    }
}
