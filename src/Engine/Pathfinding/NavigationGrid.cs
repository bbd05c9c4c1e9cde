using System.Numerics;

namespace Engine;

/// <summary>Grid for pathfinding with A*. Its square cells are free or blocked, and each has a height.</summary>
sealed class NavigationGrid
{
    /// <summary>
    /// Distance in metres in which a path's start and end are moved to the nearest free cell. Somebody who leans on a
    /// wall stands in a blocked cell.
    /// </summary>
    internal const float SearchRadius = 5;

    internal const float SmallestCell = 0.1f;

    /// <summary>Factor on the estimated distance to the goal. Above 1 the search visits far fewer cells, and paths may become a few per cent longer.</summary>
    const float HeuristicWeight = 1.2f;

    /// <summary>Most cells that a search visits. Otherwise a goal that can't be reached would cost a search of the whole grid.</summary>
    const int MaxVisitedCells = 4000;

    /// <summary>Height difference, in side lengths of a cell, above which neighbouring cells are not connected.</summary>
    const float Ledge = 1.05f;

    /// <summary>Area in square metres. Isolated patches no larger than this are blocked.</summary>
    const float MinPatchArea = 2;

    /// <summary>Half the width, in cells, of the square around a cell's centre in which a point surely belongs to that cell.</summary>
    const float Inside = 0.49f;

    readonly Vector2 corner;
    readonly float cell;
    readonly int width, rows;
    readonly bool[] free;
    readonly float[] height, cost;
    readonly int[] cameFrom, reachedIn, doneIn, steps;
    readonly PriorityQueue<int, float> open = new();
    readonly List<int> path = [];
    int search;

    /// <summary>Builds the grid. A border of blocked cells around the area saves checks of the range.</summary>
    /// <param name="rectangle">Area in metres, along x and z.</param>
    /// <param name="cell">Side length of a cell in metres.</param>
    /// <param name="heightAt">Returns the height of the ground, or null if nobody can stand there.</param>
    internal NavigationGrid(Rectangle rectangle, float cell, Func<Vector2, float?> heightAt)
    {
        corner = rectangle.Min - new Vector2(cell);
        this.cell = cell;
        (width, rows) = ((int)Math.Max(rectangle.Width / cell, 0) + 2, (int)Math.Max(rectangle.Height / cell, 0) + 2);
        var count = width * rows;
        height = new float[count];
        cost = new float[count];
        cameFrom = new int[count];
        reachedIn = new int[count];
        doneIn = new int[count];
        steps = [1, width, -1, -width];
        for (var at = 0; at < count; at++) height[at] = (IsBorder(at) ? null : heightAt(Middle(at))) ?? float.NaN;
        free = new bool[count];
        for (var at = 0; at < count; at++) free[at] = !float.IsNaN(height[at]) && !IsAtLedge(at);
        BlockSmallPatches();
    }

    /// <summary>Finds a path, writes its corners as far as they fit, and returns their number. Returns 0 if no free cell is near the start.</summary>
    internal int FindPath(Vector3 from, Vector3 to, Span<Vector3> corners)
    {
        if (NearestFree(from, SearchRadius) is not { } start) return 0;
        var goal = NearestFree(to, SearchRadius) ?? CellAt(Flat(to));
        path.Clear();
        if (Sees(start, goal)) path.AddRange(goal, start);
        else for (var at = Search(start, goal); at >= 0; at = cameFrom[at]) path.Add(at);
        var count = 0;
        corners[count++] = from;
        for (var last = path.Count - 1; last > 0 && count < corners.Length;)
        {
            var next = last - 1;
            while (next > 0 && Sees(path[last], path[next - 1])) next--;
            corners[count++] = next == 0 ? NearestIn(path[0], to) : OnGround(path[next], Middle(path[next]));
            last = next;
        }
        return count;
    }

    /// <summary>Returns the nearest position on a free cell, or null if there is none within the distance in metres.</summary>
    internal Vector3? Nearest(Vector3 point, float within) => NearestFree(point, within) is { } at ? NearestIn(at, point) : null;

    /// <summary>Looks for a path from cell to cell with A*. <see cref="cameFrom"/> then leads back to the start.</summary>
    /// <returns>The goal, or the cell nearest to it that was found.</returns>
    int Search(int start, int goal)
    {
        search++;
        open.Clear();
        Reach(start, -1, 0, goal);
        var nearest = start;
        for (var left = MaxVisitedCells; left > 0 && nearest != goal && open.TryDequeue(out var at, out _);)
        {
            if (doneIn[at] == search) continue;
            doneIn[at] = search;
            left--;
            if (Distance(at, goal) < Distance(nearest, goal)) nearest = at;
            ReachNeighbours(at, goal);
        }
        return nearest;
    }

    /// <summary>Visits the neighbours of a cell. A diagonal step is allowed only if it cuts no corner.</summary>
    void ReachNeighbours(int at, int goal)
    {
        for (var side = 0; side < steps.Length; side++)
        {
            var (straight, beside) = (steps[side], steps[(side + 1) % steps.Length]);
            if (!free[at + straight]) continue;
            Reach(at + straight, at, cost[at] + 1, goal);
            if (free[at + beside] && free[at + straight + beside]) Reach(at + straight + beside, at, cost[at] + MathF.Sqrt(2), goal);
        }
    }

    /// <summary>Records a path to a cell if it is the shortest so far.</summary>
    void Reach(int at, int from, float length, int goal)
    {
        if (reachedIn[at] == search && (doneIn[at] == search || cost[at] <= length)) return;
        reachedIn[at] = search;
        cameFrom[at] = from;
        cost[at] = length;
        open.Enqueue(at, length + HeuristicWeight * Distance(at, goal));
    }

    /// <summary>Returns the distance between two cells by straight and diagonal steps, in cells.</summary>
    float Distance(int one, int other)
    {
        var apart = Vector2.Abs(Place(one) - Place(other));
        return MathF.Max(apart.X, apart.Y) + (MathF.Sqrt(2) - 1) * MathF.Min(apart.X, apart.Y);
    }

    /// <summary>Whether the straight line between the centres of two cells touches only free cells.</summary>
    bool Sees(int from, int to)
    {
        var (across, along) = (to % width - from % width, to / width - from / width);
        var (sideways, ahead) = (Math.Sign(across), Math.Sign(along) * width);
        for (var off = Math.Abs(across) - Math.Abs(along); from != to && free[from];)
            if (off == 0 && !free[from + sideways]) return false;
            else if (off > 0) (from, off) = (from + sideways, off - 2 * Math.Abs(along));
            else (from, off) = (from + ahead, off + 2 * Math.Abs(across));
        return free[from];
    }

    int? NearestFree(Vector3 point, float within)
    {
        var own = CellAt(Flat(point));
        if (free[own] && Math.Abs(height[own] - point.Y) <= Math.Min(within, cell)) return own;
        var (first, last) = (CellAt(Flat(point) - new Vector2(within)), CellAt(Flat(point) + new Vector2(within)));
        int? best = null;
        for (var row = first / width; row <= last / width; row++)
            for (var at = row * width + first % width; at <= row * width + last % width; at++)
                if (free[at] && Vector3.Distance(NearestIn(at, point), point) is var distance && distance <= within) (best, within) = (at, distance);
        return best;
    }

    /// <summary>Blocks small isolated patches, such as a gap between two things. A path that starts in one would lead nowhere.</summary>
    void BlockSmallPatches()
    {
        var isSeen = new bool[free.Length];
        var patch = new List<int>();
        for (var first = 0; first < free.Length; first++)
        {
            patch.Clear();
            Take(first);
            for (var i = 0; i < patch.Count; i++)
                foreach (var step in steps) Take(patch[i] + step);
            if (patch.Count * cell * cell > MinPatchArea) continue;
            foreach (var at in patch) free[at] = false;
        }

        void Take(int at)
        {
            if (free[at] && !isSeen[at]) patch.Add(at);
            isSeen[at] = true;
        }
    }

    bool IsBorder(int at) => at % width == 0 || at % width == width - 1 || at < width || at >= height.Length - width;

    bool IsAtLedge(int at)
    {
        foreach (var step in steps)
            if (Math.Abs(height[at + step] - height[at]) > Ledge * cell) return true;
        return false;
    }

    int CellAt(Vector2 point)
    {
        var place = Vector2.Clamp((point - corner) / cell, Vector2.Zero, new(width - 1, rows - 1));
        return (int)place.Y * width + (int)place.X;
    }

    Vector3 NearestIn(int at, Vector3 point) =>
        OnGround(at, CellAt(Flat(point)) == at ? Flat(point) : Vector2.Clamp(Flat(point), Middle(at) - new Vector2(Inside * cell), Middle(at) + new Vector2(Inside * cell)));

    Vector3 OnGround(int at, Vector2 point) => new(point.X, height[at], point.Y);
    Vector2 Place(int at) => new(at % width, at / width);
    Vector2 Middle(int at) => corner + (Place(at) + new Vector2(0.5f)) * cell;
    static Vector2 Flat(Vector3 point) => new(point.X, point.Z);
}
