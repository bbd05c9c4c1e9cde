namespace Paint.Tests;

/// <summary>Works a maze out by the rolls that its field allows.</summary>
public sealed class Solver(FieldSplat maze)
{
    public static readonly string[] Ways = [Directions.Up, Directions.Right, Directions.Down, Directions.Left];

    /// <summary>Every cell on which the ball can come to rest from there, nearest first, with the rolls that lead to it.</summary>
    public OrderedDictionary<CellSplat, string[]> StopsFrom(CellSplat start)
    {
        OrderedDictionary<CellSplat, string[]> stops = new() { [start] = [] };
        for (var i = 0; i < stops.Count; i++)
        {
            var (stop, rolls) = stops.GetAt(i);
            foreach (var way in Ways)
                if (maze.GetPath(stop, way) is [.., var end]) stops.TryAdd(end, [.. rolls, way]);
        }
        return stops;
    }

    /// <summary>The key cells that no rolls from there ever cross. The one on which the ball stands counts as painted.</summary>
    public IEnumerable<CellSplat> OutOfReachFrom(CellSplat start) => maze.Cells
        .Where(cell => cell.Type == CellSplatType.Key && cell != start)
        .Except(StopsFrom(start).Keys.SelectMany(stop => Ways.SelectMany(way => maze.GetPath(stop, way))));

    /// <summary>Rolls that paint all that is left, as a player finds them who always goes for the nearest white.</summary>
    public List<string> Solve(CellSplat from)
    {
        var white = maze.Cells.Where(cell => cell is { Type: CellSplatType.Key, Marked: false } && cell != from).ToHashSet();
        List<string> solution = [];
        while (white.Count > 0)
        {
            var (stop, rolls) = StopsFrom(from).First(stop => Ways.Any(way => Gain(stop.Key, way) > 0));
            var best = Ways.MaxBy(way => Gain(stop, way))!;
            var path = maze.GetPath(stop, best);
            solution.AddRange([.. rolls, best]);
            white.ExceptWith(path);
            from = path[^1];
        }
        return solution;

        int Gain(CellSplat stop, string way) => maze.GetPath(stop, way).Count(white.Contains);
    }
}
