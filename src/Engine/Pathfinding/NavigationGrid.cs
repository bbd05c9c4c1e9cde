using System.Numerics;

namespace Engine;

/// <summary>The ground as square cells that are free or not, each with its height, and the ways over it.</summary>
sealed class NavigationGrid
{
    /// <summary>Whoever leans on a wall stands in a cell that is not free: ways begin and end within so many metres.</summary>
    internal const float SearchRadius = 5;

    internal const float SmallestCell = 0.1f;

    /// <summary>Ways may be a few hundredths longer than the best; in return the search looks at a fraction of the cells.</summary>
    const float Haste = 1.2f;

    /// <summary>A search gives up after so many cells: a goal that is shut in would cost the whole map.</summary>
    const int Patience = 4000;

    /// <summary>Neighbours whose heights differ by more than this many cells' sides have a ledge between them.</summary>
    const float Ledge = 1.05f;

    /// <summary>Square metres. A patch no larger than this that leads nowhere is no ground.</summary>
    const float Pocket = 2;

    /// <summary>The share of a cell, from its middle, in which a point is safely that cell's.</summary>
    const float Inside = 0.49f;

    readonly Vector2 corner;
    readonly float cell;
    readonly int width, rows;
    readonly bool[] free;
    readonly float[] height, cost;
    readonly int[] cameFrom, reachedIn, doneIn, steps;
    readonly PriorityQueue<int, float> open = new();
    readonly List<int> way = [];
    int search;

    /// <summary>A rim of cells that are never free lies round the area, so that nothing looks beyond it.</summary>
    /// <param name="heightAt">Nothing where nobody can stand.</param>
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
        for (var at = 0; at < count; at++) height[at] = (IsRim(at) ? null : heightAt(Middle(at))) ?? float.NaN;
        free = new bool[count];
        for (var at = 0; at < count; at++) free[at] = !float.IsNaN(height[at]) && !IsAtLedge(at);
        ClosePockets();
    }

    internal int FindPath(Vector3 from, Vector3 to, Span<Vector3> corners)
    {
        if (NearestFree(from, SearchRadius) is not { } start) return 0;
        var goal = NearestFree(to, SearchRadius) ?? CellAt(Flat(to));
        way.Clear();
        if (Sees(start, goal)) way.AddRange(goal, start);
        else for (var at = Search(start, goal); at >= 0; at = cameFrom[at]) way.Add(at);
        var count = 0;
        corners[count++] = from;
        for (var last = way.Count - 1; last > 0 && count < corners.Length;)
        {
            var next = last - 1;
            while (next > 0 && Sees(way[last], way[next - 1])) next--;
            corners[count++] = next == 0 ? NearestIn(way[0], to) : OnGround(way[next], Middle(way[next]));
            last = next;
        }
        return count;
    }

    internal Vector3? Nearest(Vector3 point, float within) => NearestFree(point, within) is { } at ? NearestIn(at, point) : null;

    /// <returns>The goal, or the cell that came nearest to it.</returns>
    int Search(int start, int goal)
    {
        search++;
        open.Clear();
        Reach(start, -1, 0, goal);
        var nearest = start;
        for (var left = Patience; left > 0 && nearest != goal && open.TryDequeue(out var at, out _);)
        {
            if (doneIn[at] == search) continue;
            doneIn[at] = search;
            left--;
            if (Distance(at, goal) < Distance(nearest, goal)) nearest = at;
            ReachNeighbours(at, goal);
        }
        return nearest;
    }

    /// <summary>A slanting step cuts no corner.</summary>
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

    void Reach(int at, int from, float length, int goal)
    {
        if (reachedIn[at] == search && (doneIn[at] == search || cost[at] <= length)) return;
        reachedIn[at] = search;
        cameFrom[at] = from;
        cost[at] = length;
        open.Enqueue(at, length + Haste * Distance(at, goal));
    }

    /// <summary>In cells, by straight and slanting steps.</summary>
    float Distance(int one, int other)
    {
        var apart = Vector2.Abs(Place(one) - Place(other));
        return MathF.Max(apart.X, apart.Y) + (MathF.Sqrt(2) - 1) * MathF.Min(apart.X, apart.Y);
    }

    /// <summary>Walks every cell that the line between their middles touches.</summary>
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

    /// <summary>Whoever stands near a free cell in a gap between two things would begin his way in it, and never get out.</summary>
    void ClosePockets()
    {
        var isSeen = new bool[free.Length];
        var patch = new List<int>();
        for (var first = 0; first < free.Length; first++)
        {
            patch.Clear();
            Take(first);
            for (var i = 0; i < patch.Count; i++)
                foreach (var step in steps) Take(patch[i] + step);
            if (patch.Count * cell * cell > Pocket) continue;
            foreach (var at in patch) free[at] = false;
        }

        void Take(int at)
        {
            if (free[at] && !isSeen[at]) patch.Add(at);
            isSeen[at] = true;
        }
    }

    bool IsRim(int at) => at % width == 0 || at % width == width - 1 || at < width || at >= height.Length - width;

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
