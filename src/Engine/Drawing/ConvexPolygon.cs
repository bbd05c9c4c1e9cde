using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Convex polygon of up to eight corners, each with its position in the window and in the atlas page.</summary>
struct ConvexPolygon
{
    [InlineArray(8)]
    struct Corners { Vector4 first; }

    Corners corners;

    internal ConvexPolygon(Quad place, Quad part, AtlasRegion atlasRegion)
    {
        Add(place.A, atlasRegion.TextureAt(part.A));
        Add(place.B, atlasRegion.TextureAt(part.B));
        Add(place.C, atlasRegion.TextureAt(part.C));
        Add(place.D, atlasRegion.TextureAt(part.D));
    }

    /// <summary>Number of corners.</summary>
    internal int Count { get; private set; }

    /// <summary>Returns a corner as a vertex with a premultiplied colour.</summary>
    internal readonly Vertex Corner(int index, uint color)
    {
        var corner = corners[index];
        return new(new(corner.X, corner.Y), 0, new(corner.Z, corner.W), color);
    }

    /// <summary>Returns the part of the polygon that lies in a rectangle. Each side of the rectangle adds at most one corner.</summary>
    internal readonly ConvexPolygon Cut(Rectangle rectangle) => this
        .Cut(new(1, 0), rectangle.Min.X).Cut(new(0, 1), rectangle.Min.Y)
        .Cut(new(-1, 0), -rectangle.Max.X).Cut(new(0, -1), -rectangle.Max.Y);

    /// <summary>Returns the part of the polygon that reaches at least a given distance in a direction.</summary>
    readonly ConvexPolygon Cut(Vector2 direction, float least)
    {
        var kept = new ConvexPolygon();
        for (var i = 0; i < Count; i++)
        {
            var (from, to) = (corners[i], corners[(i + 1) % Count]);
            var (fromDepth, toDepth) = (Depth(from, direction) - least, Depth(to, direction) - least);
            if (fromDepth >= 0) kept.Add(from);
            if (fromDepth >= 0 != toDepth >= 0) kept.Add(Vector4.Lerp(from, to, fromDepth / (fromDepth - toDepth)));
        }
        return kept;
    }

    void Add(Vector2 place, Vector2 texture) => Add(new Vector4(place, texture.X, texture.Y));
    void Add(Vector4 corner) => corners[Count++] = corner;

    static float Depth(Vector4 corner, Vector2 direction) => corner.X * direction.X + corner.Y * direction.Y;
}
