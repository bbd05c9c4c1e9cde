using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The quads that one camera sees in a frame, sorted by their order, then from far to near.</summary>
sealed class WorldQuads(Camera camera)
{
    /// <summary>Under perspective nothing has a size on the screen: in a window this high a picture gets its own.</summary>
    const float UsualWindowHeight = 720;

    readonly List<SortedQuad> convexShapes = [];
    readonly List<SortKey> sortKeys = [];
    QuadView drawing = null!;

    readonly record struct SortedQuad(int Page, Vertex A, Vertex B, Vertex C, Vertex D);

    readonly record struct SortKey(int Order, float Depth, long Youth, int Piece) : IComparable<SortKey>
    {
        public int CompareTo(SortKey other) =>
            Order != other.Order ? Order.CompareTo(other.Order)
            : Depth != other.Depth ? other.Depth.CompareTo(Depth)
            : Youth != other.Youth ? Youth.CompareTo(other.Youth)
            : Piece.CompareTo(other.Piece);
    }

    internal Camera Camera => camera;
    internal ViewFrustum Frustum => camera.Frustum;
    internal QuadList Sorted { get; } = new();

    internal void Gather()
    {
        convexShapes.Clear();
        sortKeys.Clear();
        foreach (var view in QuadView.All)
        {
            if (!camera.Sees.Has(view.Object.Layer) || view.Object.IsBeingDestroyedInScene) continue;
            drawing = view;
            view.Draw(this);
        }
        drawing = null!;

        CollectionsMarshal.AsSpan(sortKeys).Sort();
        Sorted.Clear();
        foreach (var sortKey in sortKeys)
        {
            var (page, a, b, c, d) = convexShapes[sortKey.Piece];
            Sorted.Add(0, page, a, b, c, d);
        }
    }

    /// <summary>The picture in the atlas for a thing of that size in metres: one size, whatever the camera does.</summary>
    internal AtlasRegion RegionFor(Picture picture, Vector2 metres, float sharpness = 1) => picture.RegionFor(PixelsFor(picture, metres, sharpness));

    internal Vector2 PixelsFor(Picture picture, Vector2 metres, float sharpness) =>
        sharpness * Display.Size.Y * (camera.HasPerspective ? picture.Size / UsualWindowHeight : metres / (2 * camera.FirstHalfHeight));

    /// <summary>The same for things of many widths up to this one, which share a few sizes, each twice the one before.</summary>
    internal AtlasRegion SharedRegionFor(Picture picture, float width) =>
        RegionFor(picture, picture.Size / picture.Size.X * MathF.Pow(2, MathF.Ceiling(MathF.Log2(width))));

    /// <summary>From one pixel inside the region: the clear gap beside it would show as a seam between tiles.</summary>
    internal static Vector2 TextureAt(AtlasRegion atlasRegion, Vector2 place)
    {
        var inset = Vector2.Min(Vector2.One / new Vector2(atlasRegion.Width, atlasRegion.Height), new(0.5f));
        return atlasRegion.TextureAt(inset + place * (Vector2.One - 2 * inset));
    }

    /// <summary>A whole picture round its middle, unless it is out of sight.</summary>
    /// <param name="right">From the middle to the right edge.</param>
    /// <param name="sortedAt">Its depth counts for all of the picture.</param>
    internal void Add(AtlasRegion atlasRegion, Vector3 middle, Vector3 right, Vector3 up, uint color, Vector3 sortedAt)
    {
        if (color == 0 || !Frustum.Sees(middle, Math.Max((right + up).Length(), (right - up).Length()))) return;
        var (near, far) = (TextureAt(atlasRegion, Vector2.Zero), TextureAt(atlasRegion, Vector2.One));
        Add(atlasRegion.Page, sortedAt,
            new(middle - right - up, near, color), new(middle + right - up, new(far.X, near.Y), color),
            new(middle + right + up, far, color), new(middle - right + up, new(near.X, far.Y), color));
    }

    internal void Add(int page, Vector3 sortedAt, Vertex a, Vertex b, Vertex c, Vertex d)
    {
        sortKeys.Add(new(drawing.Order, Frustum.DepthOf(sortedAt), drawing.CreationOrder, convexShapes.Count));
        convexShapes.Add(new(page, a, b, c, d));
    }
}
