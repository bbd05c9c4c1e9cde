using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Quads of one frame, grouped by layer and atlas page.</summary>
sealed class QuadList
{
    /// <summary>Vertices that follow each other and share a layer and an atlas page. One draw call shows them.</summary>
    internal record struct Run(int Layer, int Page, int Start, int Count);

    readonly List<Run> runs = [];
    Vertex[] corners = new Vertex[1 << 14];
    int count;

    internal int Count => count / 4;

    /// <summary>Runs in drawing order: lower layers first, and in each layer those added first.</summary>
    internal ReadOnlySpan<Run> Runs
    {
        get
        {
            runs.Sort(static (a, b) => a.Layer != b.Layer ? a.Layer.CompareTo(b.Layer) : a.Start.CompareTo(b.Start));
            return CollectionsMarshal.AsSpan(runs);
        }
    }

    internal ReadOnlySpan<Vertex> VerticesOf(Run run) => corners.AsSpan(run.Start, run.Count);

    internal void Clear()
    {
        runs.Clear();
        count = 0;
    }

    internal void Add(int layer, int page, Vertex a, Vertex b, Vertex c, Vertex d)
    {
        if (count == corners.Length) Array.Resize(ref corners, count * 2);
        var room = corners.AsSpan(count, 4);
        room[0] = a;
        room[1] = b;
        room[2] = c;
        room[3] = d;
        Extend(layer, page);
        count += 4;
    }

    void Extend(int layer, int page)
    {
        var all = CollectionsMarshal.AsSpan(runs);
        if (all.Length > 0 && all[^1].Layer == layer && all[^1].Page == page) all[^1].Count += 4;
        else runs.Add(new(layer, page, count, 4));
    }
}
