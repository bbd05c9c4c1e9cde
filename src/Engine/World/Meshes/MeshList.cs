using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Meshes of one drawing pass, sorted so that equal ones are drawn in a single call.</summary>
sealed class MeshList
{
    /// <summary>Number of low bits of a sort key that hold the index of the mesh instance.</summary>
    internal const int IndexBits = 20;

    readonly List<MeshBatchKey> kinds = [];
    readonly List<MeshInstance> added = [], sorted = [];
    readonly List<long> ranks = [];
    readonly List<Run> runs = [];

    /// <summary>Instances that follow each other in <see cref="Instances"/> and are drawn by one call.</summary>
    internal record struct Run(MeshBatchKey Kind, int Start, int Count);

    internal int Count => added.Count;

    /// <summary>Mesh instances in drawing order. Valid after <see cref="Sort"/>.</summary>
    internal ReadOnlySpan<MeshInstance> Instances => CollectionsMarshal.AsSpan(sorted);

    /// <summary>Draw calls for <see cref="Instances"/>. Valid after <see cref="Sort"/>.</summary>
    internal ReadOnlySpan<Run> Runs => CollectionsMarshal.AsSpan(runs);

    internal void Clear()
    {
        kinds.Clear();
        added.Clear();
        ranks.Clear();
        sorted.Clear();
        runs.Clear();
    }

    /// <summary>Adds a mesh instance.</summary>
    /// <param name="rank">Instances with lower ranks are drawn first.</param>
    internal void Add(MeshBatchKey kind, in MeshInstance instance, long rank)
    {
        ranks.Add(rank << IndexBits | (uint)added.Count);
        kinds.Add(kind);
        added.Add(instance);
    }

    /// <summary>Sorts the instances by rank, and groups successive ones that can share a draw call.</summary>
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

/// <summary>What mesh instances must have in common to share a draw call.</summary>
/// <param name="IsMirrored">Whether the triangles are mirrored, so that their other side faces out.</param>
/// <param name="Tile">Metres after which the picture repeats.</param>
readonly record struct MeshBatchKey(Mesh Mesh, bool IsMirrored = false, Picture? Picture = null, float Tile = 0);

/// <summary>One copy of a mesh, in the layout that the graphics device reads.</summary>
/// <param name="X">World direction and scale of the mesh's x axis.</param>
/// <param name="LimbSwing">Phase in radians, and amount of the swing.</param>
/// <param name="Color">Team colour.</param>
[StructLayout(LayoutKind.Sequential)]
readonly record struct MeshInstance(Vector3 X, Vector3 Y, Vector3 Z, Vector3 Origin, Vector2 LimbSwing, uint Color)
{
    internal MeshInstance(in Matrix4x4 placed, Vector2 limbSwing, Color color)
        : this(placed.X.AsVector3(), placed.Y.AsVector3(), placed.Z.AsVector3(), placed.Translation, limbSwing, color.Bytes) { }

    /// <summary>Largest of the scales along the three axes.</summary>
    internal float LargestScale => MathF.Sqrt(Math.Max(X.LengthSquared(), Math.Max(Y.LengthSquared(), Z.LengthSquared())));

    /// <summary>Whether the scale mirrors the mesh. The triangles' front and back are then exchanged.</summary>
    internal bool IsMirrored => Vector3.Dot(Vector3.Cross(X, Y), Z) < 0;
}
