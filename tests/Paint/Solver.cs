namespace Paint.Tests;

/// <summary>Finds the rolls that solve a maze.</summary>
public sealed class Solver(FieldSplat maze)
{
    public static readonly string[] AllDirections = [Directions.Up, Directions.Right, Directions.Down, Directions.Left];

    /// <summary>Returns every cell on which the ball can stop, with the rolls that lead to it. Cells that need the fewest rolls come first.</summary>
    public OrderedDictionary<CellSplat, string[]> StopsFrom(CellSplat start)
    {
        OrderedDictionary<CellSplat, string[]> stops = new() { [start] = [] };
        for (var i = 0; i < stops.Count; i++)
        {
            var (stop, rolls) = stops.GetAt(i);
            foreach (var direction in AllDirections)
                if (maze.GetPath(stop, direction) is [.., var end]) stops.TryAdd(end, [.. rolls, direction]);
        }
        return stops;
    }

    /// <summary>Returns the key cells that the ball can never reach from a cell. The start counts as painted.</summary>
    public IEnumerable<CellSplat> OutOfReachFrom(CellSplat start) => maze.Cells
        .Where(cell => cell.Type == CellSplatType.Key && cell != start)
        .Except(StopsFrom(start).Keys.SelectMany(stop => AllDirections.SelectMany(direction => maze.GetPath(stop, direction))));

    /// <summary>Returns rolls that paint all remaining cells. Always paints the nearest unpainted cells next, as a player would.</summary>
    public List<string> Solve(CellSplat from)
    {
        var white = maze.Cells.Where(cell => cell is { Type: CellSplatType.Key, Marked: false } && cell != from).ToHashSet();
        List<string> solution = [];
        while (white.Count > 0)
        {
            var (stop, rolls) = StopsFrom(from).First(stop => AllDirections.Any(direction => Gain(stop.Key, direction) > 0));
            var best = AllDirections.MaxBy(direction => Gain(stop, direction))!;
            var path = maze.GetPath(stop, best);
            solution.AddRange([.. rolls, best]);
            white.ExceptWith(path);
            from = path[^1];
        }
        return solution;

        int Gain(CellSplat stop, string direction) => maze.GetPath(stop, direction).Count(white.Contains);
    }
}
