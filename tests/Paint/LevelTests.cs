/*
 * Checks that the mazes of the game can be solved, get longer and fit the window. AllLevels
 * creates the fields straight from their templates, and Solver searches them without playing,
 * while the window test opens each level in the running game. Because those results depend on
 * Solver, one test gives it two small mazes with known faults.
 */
using static Paint.Tests.PaintGame;

namespace Paint.Tests;

public class LevelTests
{
    [Fact]
    public void EveryLevelCanBeFinishedFromWhereverTheBallCanStop()
    {
        using var game = new PaintGame();
        Assert.All(AllLevels(), maze =>
        {
            var (solver, start) = (new Solver(maze), Assert.Single(maze.Cells, cell => cell.IsStart));
            Assert.Empty(solver.OutOfReachFrom(start));
            // The start can be reached again from each stop, so no roll leads into a dead end:
            // what the start can reach, the stop can reach by way of it.
            Assert.All(solver.StopsFrom(start).Keys, stop => Assert.Contains(start, solver.StopsFrom(stop).Keys));
        });
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void TheSolverDetectsUnreachableCellsAndPositionsWithoutAWayBack()
    {
        // The ball only ever runs along the edges of this square, so the centre, cell 4, is never
        // crossed.
        using (Playing("ooo ooo Soo")) Assert.Same(Field.Cells[4], Assert.Single(new Solver(Field).OutOfReachFrom(Field.GetStart()!)));
        // From the top left corner a roll to the right passes the middle column without stopping,
        // so the ball can never roll back down to the start.
        using (Playing("ooo #o# #S#")) Assert.DoesNotContain(Field.GetStart()!, new Solver(Field).StopsFrom(Field.Cells[0]).Keys);
    }

    [Fact]
    public void EveryFiveLevelsNeedMoreRollsThanTheFiveBeforeAndNoTwoAreEqual()
    {
        using var game = new PaintGame();
        var mazes = AllLevels();
        // Averages over five levels allow single levels to be easier than the one before. An
        // incomplete last group is dropped.
        var rolls = mazes.Select(maze => new Solver(maze).Solve(maze.GetStart()!).Count).Chunk(5).Where(five => five.Length == 5).Select(five => five.Average()).ToList();
        Assert.All(rolls.Zip(rolls.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 4, 16));
        Assert.All(mazes, maze => Assert.Single(maze.maze!.rows.DistinctBy(row => row.Length)));
        Assert.Equal(mazes.Count, mazes.DistinctBy(maze => string.Concat(maze.maze!.rows)).Count());
    }

    [Theory]
    [InlineData(1080, 2400)]
    [InlineData(1080, 1920)]
    [InlineData(1200, 1200)]
    [InlineData(2560, 1080)]
    public void EveryMazeIsFullyVisibleAndNoButtonCoversACell(int width, int height)
    {
        using var game = new PaintGame();
        (Display.Size, Play.FrameRate) = (new(width, height), 10);
        for (var level = 1; level <= Levels.Items.Count; level++)
        {
            GoTo(level);
            AssertInView();
            // The main page and GameMode have different buttons, so the maze is checked under
            // both.
            Request(Page.GameMode);
            AssertInView();
        }

        static void AssertInView()
        {
            Play.Wait(0.5);
            Assert.All(Field.maze!.walls.Children, wall => Assert.True(Play.IsInView(wall.Object)));
            Assert.All(Field.Cells, cell => Assert.Null(WidgetRenderer.HitTest(Play.PlaceOf(cell.Transform.Position))));
        }
    }

    static List<FieldSplat> AllLevels() =>
        [.. Levels.Items.Select(level => Resources.Load<Template>(((Reference)level.Reference!).Prefab)!.Create().Get<FieldSplat>()!)];
}
