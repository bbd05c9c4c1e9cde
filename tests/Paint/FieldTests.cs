/*
 * Lays out small mazes by hand and checks which cells become neighbours, which path the ball gets
 * and which cells take paint. Lay builds these mazes, while the painting test uses level 12 of the
 * running game. xUnit creates the class anew for each test, so each has its own game, which
 * Dispose ends.
 */
using static Paint.Tests.PaintGame;

namespace Paint.Tests;

public sealed class FieldTests : IDisposable
{
    readonly PaintGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The second cell's place is given relative to the first, and the axes are mirrored: a smaller
    /// x lies to the right and a smaller z lies up. A distance of 1.01 still connects and 1.02 does
    /// not. A sideways offset of 0.09 is tolerated, but at 0.5 on both axes there is no direction.
    /// </summary>
    [Theory]
    [InlineData(0, -1, "up")]
    [InlineData(0, 1, "down")]
    [InlineData(-1, 0, "right")]
    [InlineData(1.01f, 0, "left")]
    [InlineData(1.02f, 0, null)]
    [InlineData(0.09f, -0.9f, "up")]
    [InlineData(0.05f, 0.05f, "down")]
    [InlineData(0.5f, 0.5f, null)]
    public void CellsAreNeighboursIfTheyAreCloseAndInLine(float x, float z, string? direction) =>
        Assert.Equal(direction, Lay(new(0, 0), new(x, z)).Cells[0].NeightBours.SingleOrDefault()?.Direction);

    [Fact]
    public void APathRunsStraightToTheLastCellAndTiesAreResolvedByTheOrderOfCells()
    {
        var maze = Lay(new(0, 0), new(0, 1), new(0, 2), new(1, 1), new(-0.5f, 0), new(-1, 0));
        var cells = maze.Cells;
        Assert.Equal([cells[1], cells[2]], maze.GetPath(cells[0], "down"));
        // The nearest cell to this position is cells[2], so the path begins with the cell after
        // it, as it does when a cell is given.
        Assert.Equal([cells[1], cells[0]], maze.GetPath(new Vector3(0.2f, 3, 2.4f), "up"));
        Assert.Empty(maze.GetPath(cells[0], "up"));
        // Cells 4 and 5 both lie to the right of cell 0, and the later one is kept. GetNear does
        // the reverse: cells 0 and 1 are both 0.5 away, and the earlier one is returned.
        Assert.Same(cells[5], cells[0].NeightboursDict["right"].Cell);
        Assert.Same(cells[0], maze.GetNear(new(0, 0, 0.5f)));
        Assert.Null(maze.GetStart());
        Assert.Null(Lay().GetNear(Vector3.Zero));
    }

    [Fact]
    public void OnlyKeyCellsArePaintedAndOnlyOnce()
    {
        GoTo(12);
        var (key, plain) = (Field.Cells.First(cell => cell is { Type: CellSplatType.Key, Marked: false }), Field.Cells.First(cell => cell.Type == CellSplatType.None));
        var told = 0;
        key.OnChange += _ => told++;
        plain.OnChange += _ => told++;
        Assert.Equal([true, false, false], new[] { key, key, plain }.Select(cell => cell.SetReady(Field.KeyMaterial)).ToList());
        Play.Wait(1);
        // Both cells share this counter, so 1 shows that neither the repeated call nor the plain
        // cell raised the event.
        Assert.Equal(1, told);
        Assert.Equal((Field.KeyMaterial.mesh, Field.KeyMaterial.material), (key.Renderer!.Mesh, key.Renderer.Material));
        Assert.NotSame(Field.KeyMaterial.mesh, plain.Renderer!.Mesh);
        Assert.Equal(("KeyCell", "Default"), (Layers.NameOf(key.Object.Layer), Layers.NameOf(plain.Object.Layer)));
    }

    [Fact]
    public void DebugLinesConnectNeighboursAndADestroyedNeighbourIsLogged()
    {
        var maze = Lay(new(0, 0), new(0, 1), new(0, 2));
        maze.Cells[2].Object.Destroy();
        Play.Frames(1);
        maze.DrawGizmos();
        // The line between cells 0 and 1 appears twice, once from each end. Cell 1 drew none
        // towards the destroyed cell 2 and logged the error instead.
        Assert.Equal([[new(0, 1.02f, 0), new(0, 1.02f, 1)], [new(0, 1.02f, 1), new(0, 1.02f, 0)]], maze.Object.GetAllBelow<Polyline>().Select(line => line.Points));
        Assert.Equal(["ReINIT field!!"], game.Errors);
    }

    /// <summary>Creates a field with plain cells at these x and z, and an inactive cell.</summary>
    static FieldSplat Lay(params Vector2[] places)
    {
        var root = new SceneObject("Field");
        new SceneObject("Off", root.Transform) { Active = false }.Add<CellSplat>();
        foreach (var place in places) new SceneObject("Cell", root.Transform).Add<CellSplat>().Transform.Position = new(place.X, 0, place.Y);
        return root.Add<FieldSplat>();
    }
}
