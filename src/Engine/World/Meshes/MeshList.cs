using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The meshes of one pass of a frame, put in order so that neighbours of one kind make one draw call.</summary>
sealed class MeshList
{
    /// <summary>The lowest bits of each rank say whose it is.</summary>
    internal const int IndexBits = 20;

    readonly List<MeshBatchKey> kinds = [];
    readonly List<MeshInstance> added = [], sorted = [];
    readonly List<long> ranks = [];
    readonly List<Run> runs = [];

    internal record struct Run(MeshBatchKey Kind, int Start, int Count);

    internal int Count => added.Count;

    /// <summary>Both as the last <see cref="Sort"/> left them.</summary>
    internal ReadOnlySpan<MeshInstance> Instances => CollectionsMarshal.AsSpan(sorted);
    internal ReadOnlySpan<Run> Runs => CollectionsMarshal.AsSpan(runs);

    internal void Clear()
    {
        kinds.Clear();
        added.Clear();
        ranks.Clear();
        sorted.Clear();
        runs.Clear();
    }

    /// <param name="rank">Lower ones are drawn first.</param>
    internal void Add(MeshBatchKey kind, in MeshInstance instance, long rank)
    {
        ranks.Add(rank << IndexBits | (uint)added.Count);
        kinds.Add(kind);
        added.Add(instance);
    }

    internal void Sort()
    {
        sorted.Clear();
        runs.Clear();
        ranks.Sort();
        foreach (var rank in ranks)
        {
            var index = (int)(rank & (1 << IndexBits) - 1);
            if (runs.Count > 0 && runs[^1].Kind == kinds[index]) CollectionsMarshal.AsSpan(runs)[^1].Count++;
            else runs.Add(new(kinds[index], sorted.Count, 1));
            sorted.Add(added[index]);
        }
    }
}

/// <summary>What all of one draw call have in common.</summary>
/// <param name="IsMirrored">Its triangles run the other way round.</param>
readonly record struct MeshBatchKey(Mesh Mesh, bool IsMirrored = false, Picture? Picture = null, float Tile = 0);

/// <summary>One copy of a mesh, as the graphics device reads it: its axes and origin in the world, phase and swing, and its team's colour.</summary>
[StructLayout(LayoutKind.Sequential)]
readonly record struct MeshInstance(Vector3 X, Vector3 Y, Vector3 Z, Vector3 Origin, Vector2 LimbSwing, uint Color)
{
    internal MeshInstance(in Matrix4x4 placed, Vector2 stride, Color color)
        : this(placed.X.AsVector3(), placed.Y.AsVector3(), placed.Z.AsVector3(), placed.Translation, stride, color.Bytes) { }

    internal float LargestScale => MathF.Sqrt(Math.Max(X.LengthSquared(), Math.Max(Y.LengthSquared(), Z.LengthSquared())));
    internal bool IsMirrored => Vector3.Dot(Vector3.Cross(X, Y), Z) < 0;
}
